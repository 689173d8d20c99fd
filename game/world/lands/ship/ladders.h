#pragma once
#include "game/world/lands/ship/ship_part.h"

// The connections between the decks: the gangway, hatches and ladders. Each has a digit on the map, which
// marks both of its ends. If the hero steps on one end, he comes out beside the other. If the connection is
// shut, a message tells why.
class Ladders : public SolePart<Ladders, ShipPart> {
public:
    void shut(char digit, const std::string& why);  // `why`: message for the player
    void open(char digit) { _shut.erase(digit); }
    // Emitted when the hero steps on a shut connection; a listener may open it.
    Signal<char> tried;
    Sprite* end(char digit, Deck deck) const;  // picture of the end on that deck; null if there is none

    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    static constexpr double STEP_R = 16;  // px
    struct End {
        char digit;
        Cell cell, to;
        Sprite* look;
    };
    int _at(Vec2 point) const;  // index in `_ends` of the end at that point; -1: none
    void _lead();
    std::vector<End> _ends;
    std::map<char, std::string> _shut;
    int _inside = -1;  // index of the end on which the hero stands; -1: none
};

#pragma once
#include "game/world/lands/ship/ship_part.h"

// The connections between the decks: the gangway, and ladders with hatches. Each has a digit, which marks both of its
// ends on the map. When the hero steps on one end, he comes out beside the other. If the connection is shut, a message
// tells him why.
class Ladders : public SolePart<Ladders, ShipPart> {
public:
    void shut(char digit, const std::string& why);  // `why`: message for the player
    void open(char digit) { _shut.erase(digit); }
    // Emitted when the hero steps on a shut connection. If a listener opens it, the hero passes at once.
    Signal<char> tried;
    Sprite* end(char digit, Deck deck) const;  // the sprite of this connection's end on that deck; null: none

    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    static constexpr double STEP_R = 16;  // px from an end within which the hero uses it
    struct End {
        char digit;
        Cell cell, to;  // `to`: cell of the other end
        Sprite* sprite;
    };
    int _end_at(Vec2 point) const;  // index in `_ends` of the end at this point; -1: none
    void _update_arrow();
    std::vector<End> _ends;
    std::map<char, std::string> _shut;  // digits of shut connections, with the message for the player
    int _current_end = -1;              // index of the end on which the hero stands; -1: none
};

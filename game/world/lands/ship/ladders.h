#pragma once
#include "game/world/lands/ship/ship_part.h"

// The ways from one deck to the next: the gangway, hatches, ladders. Whoever steps on an end comes out
// beside the other, unless it is shut; then he reads why.
class Ladders : public ShipPart {
public:
    void shut(char digit, const std::string& why);
    void open(char digit) { _shut.erase(digit); }
    Signal<char> tried;                                    // he stands on a shut one: who can open it does so now
    Sprite* end(char digit, Deck deck) const;              // what one sees of it there

    void live(double delta, Player* hero) override;

protected:
    void _set_up() override;

private:
    static constexpr double STEP_R = 16;                   // px
    struct End {
        char digit;
        Cell cell, to;
        Sprite* look;
    };
    int _at(Vec2 point) const;                             // which end; -1: none
    void _lead();
    std::vector<End> _ends;
    std::map<char, std::string> _shut;
    int _inside = -1;                                      // the end on which he stands
};

#pragma once

class Player;

// Who is struck from dry ground into the water has a moment to climb back.
class Foothold {
public:
    bool lost(const Player* hero, bool dry, double delta);

private:
    bool _was_dry = true;
    double _left = 0;                                       // s
};

// The sea takes him, whatever he wears. `cause` is what the death screen tells.
void drown(Player* hero, const char* cause = "被潮水淹没");

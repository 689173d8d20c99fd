#pragma once

class Player;

// The sea takes him, whatever he wears. `cause` is what the death screen tells.
void drown(Player* hero, const char* cause = "被潮水淹没");

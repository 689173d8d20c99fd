#pragma once

// Fills the empty tree with the game, from its very first screen on.
void open_game();

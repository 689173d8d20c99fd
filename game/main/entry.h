#pragma once

// Fills the empty node tree with the game, starting with the title screen.
void open_game();

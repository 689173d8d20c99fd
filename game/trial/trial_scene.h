#pragma once

// Fills the empty node tree with the trial ground instead of the game.
void open_trial();

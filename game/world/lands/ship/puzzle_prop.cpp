#include "game/world/lands/ship/puzzle_prop.h"

static PropEntry entry(const char* image) { return {.path = "assets/act8/" + std::string(image) + ".png"}; }

PuzzleProp::PuzzleProp(const char* whole, const char* struck)
    : BreakableProp("act8_puzzle", entry(whole), entry(struck)) {}

void PuzzleProp::set_open_look() {
    done = true;
    _closed = _open;
    _show(_open);
}

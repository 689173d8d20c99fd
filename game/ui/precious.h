#pragma once
#include "game/items/item.h"

#include <string>

// Before things are gone for good: names those among them that hardly fall twice, as a line that ends
// the question. Empty, if there are none.
std::string warning_of(const ItemList& items);

// Gems or runes are in its sockets, and go with it.
bool holds_stones(const Item& item);

#pragma once
#include "game/items/item.h"

#include <string>

// Returns a warning that is shown before these items are destroyed or sold. It counts the precious ones, such as
// uniques, and is empty if there are none.
std::string loss_warning(const ItemList& items);

// Returns true if the item has gems or runes in its sockets. They are lost if the item is destroyed.
bool holds_stones(const Item& item);

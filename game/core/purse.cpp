#include "game/core/purse.h"

#include "game/core/saves/save_manager.h"

#include <algorithm>
#include <cmath>

double Purse::gold() { return std::clamp(std::floor(SaveManager::get().current.num("gold"_id)), 0.0, MOST); }

bool Purse::pay(double price) {
    if (!can_pay(price))
        return false;
    earn(-price);
    return true;
}

void Purse::earn(double coins) {
    if (SaveManager& saves = SaveManager::get(); saves.playing())
        saves.current["gold"_id] = std::min(gold() + coins, MOST);
}

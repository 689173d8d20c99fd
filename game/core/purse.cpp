#include "game/core/purse.h"

#include "engine/values/text.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"

#include <algorithm>
#include <cmath>

double Purse::gold() { return std::clamp(std::floor(SaveManager::get().current.num("gold"_id)), 0.0, MAX_GOLD); }

bool Purse::pay(double price) {
    if (!can_pay(price))
        return false;
    earn(-price);
    return true;
}

void Purse::earn(double coins) {
    if (SaveManager& saves = SaveManager::get(); saves.playing())
        saves.current["gold"_id] = std::min(gold() + coins, MAX_GOLD);
}

int Purse::price(double units) { return Progression::price(units, SaveManager::get().current.whole("level"_id, 1)); }

std::string Purse::text(double coins) {
    std::string digits = text::format("%d", {std::fabs(coins)});
    for (int at = int(digits.size()) - 3; at > 0; at -= 3)
        digits.insert(size_t(at), 1, ',');
    return (coins <= -1 ? "-" : "") + digits;
}

std::string Purse::why_cannot_pay(double price) {
    return can_pay(price) ? "" : "金币不够，还差 " + text(price - gold());
}

std::string Purse::spend(double price) {
    std::string lacking = why_cannot_pay(price);
    if (lacking.empty()) {
        earn(-price);
        SaveManager::get().mark_dirty();
        Sfx::play("coins"_id, -4);
    }
    return lacking;
}

#pragma once
#include "game/ui/hud/world_labels.h"

#include <string>

class Actor;
class LootLabels;

// Shows the names of elite, champion and unique monsters that have noticed the hero. Bosses are left out, because the
// name of the current boss is on the `BossBar`.
class MonsterLabels : public WorldLabels {
public:
    static constexpr Color COL_UNIQUE{1.0, 0.85, 0.35}, COL_ELITE{0.9, 0.7, 0.3}, COL_CHAMP{0.5, 0.65, 1.0};
    static constexpr Color COL_AFFIX{0.85, 0.82, 0.75}, COL_HIGH{1.0, 0.3, 0.25};
    static constexpr double SIZE_NAME = 10, SIZE_AFFIX = 8;

    MonsterLabels(const CoveredAreas& covered, const LootLabels* loot) : WorldLabels(covered), _loot(loot) {}
    // Says by how many levels a monster is above the hero, for example "（高 12 级）". Empty if the difference is small.
    static std::string high_text(const Actor* actor);

protected:
    void _draw(Canvas& canvas) override;

private:
    void _exit() override;
    void _frame(double delta) override;
    const LootLabels* _loot;  // monster names keep clear of the plates of important loot
    bool _drawn = false;
};

#include "game/actors/elem_ward.h"

#include "game/core/countdown.h"
#include "game/core/stat_block.h"
#include "game/fx/fx_art.h"

#include <algorithm>

namespace {
constexpr double WARD_TIME = 5;               // s after the latest hit with that element
constexpr double BONUS = 12, WEAK_BONUS = 6;  // added to the resistance, percent
}  // namespace

void ElemWard::tick(double delta) {
    for (auto& [elem, left] : _left)
        count_down(left, delta);
}

void ElemWard::on_hit(Actor* wearer, const StatBlock* gear, Id elem) {
    if (!gear || !gear->has("elem_ward"_id))
        return;
    auto ward = std::find_if(_left.begin(), _left.end(), [&](auto& row) { return row.first == elem; });
    if (ward == _left.end())
        ward = _left.insert(ward, {elem, 0});
    if (ward->second <= 0)
        FxArt::proc(wearer, elem);
    ward->second = WARD_TIME;
}

double ElemWard::resist(const StatBlock& gear, Id elem) const {
    double percent = gear.res.num(elem);
    for (auto& [warded, left] : _left)
        if (warded == elem && left > 0) {
            double more = gear.effect_level("elem_ward"_id) >= StatBlock::FULL ? BONUS : WEAK_BONUS;
            return std::min(percent + more * gear.k_of("elem_ward"_id), StatBlock::RES_CAP);
        }
    return percent;
}

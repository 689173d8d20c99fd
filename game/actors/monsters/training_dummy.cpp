#include "game/actors/monsters/training_dummy.h"

#include "engine/tree/tree.h"
#include "game/actors/player/player.h"
#include "game/combat/bone_pile.h"
#include "game/core/progression.h"
#include "game/defs/skill_defs.h"
#include "game/items/items.h"

namespace {
constexpr Vec2 PILE_SPOTS[] = {{-26, 14}, {0, 24}, {26, 14}};  // px from the dummy

const std::map<std::string, std::string> ALLY_NAMES = {
    {"warrior", "骷髅战士"}, {"archer", "骷髅弓手"}, {"golem", "骨魔像"}, {"babe", "腐婴"}, {"merc", "雇佣兵"},
};
const std::map<std::string, std::string> DOT_NAMES = {
    {"fire", "燃烧"}, {"poison", "中毒"}, {"spirit", "尸爆"}, {"light", "感电"}, {"cold", "冰冷"},
};
std::string name_in(const std::map<std::string, std::string>& names, const std::string& id, const char* otherwise) {
    auto found = names.find(id);
    return found == names.end() ? otherwise : found->second;
}
}  // namespace

int TrainingDummy::_hero_level(int otherwise) {
    auto* hero = static_cast<Player*>(Combat::player.get());
    return std::max(hero ? hero->level : otherwise, 1);
}

void TrainingDummy::_enter() {
    Monster::_enter();
    current = this;
}

void TrainingDummy::_exit() {
    Monster::_exit();
    if (current == this)
        current = nullptr;
}

void TrainingDummy::_setup() {
    head_bar = revivable = false;
    knockback_resist = 1;
    level = _hero_level(1);
    life = max_life = LIFE;
}

void TrainingDummy::_tick(double delta) {
    if (dead)
        return;
    _clock += delta;
    if (_any_status())
        _tick_status(delta);
    stun_left = std::max(stun_left - delta, 0.0);
    life = LIFE;
    _refill_in -= delta;
    if (_refill_in <= 0) {
        _refill_in = CORPSE_EVERY;
        _refill_piles();
    }
}

void TrainingDummy::_refill_piles() {
    for (size_t i = 0; i < std::size(_piles); i++) {
        Pile& heap = _piles[i];
        if (heap.pile && heap.pile->has_corpse()) {
            heap.refill = CORPSE_REFILL;
            // `Combat::remains` was cleared when the hero entered the level, so the pile must be added again.
            if (std::none_of(Combat::remains.begin(), Combat::remains.end(),
                             [&](auto& body) { return body == heap.pile.get(); }))
                Combat::add_remains(heap.pile);
            continue;
        }
        heap.refill -= CORPSE_EVERY;
        if (heap.refill > 0 || !parent())
            continue;
        heap.refill = CORPSE_REFILL;
        auto* pile = new BonePile;
        pile->lasting = true;
        pile->life = Progression::monster_life(_hero_level(level));
        pile->set_position(position() + PILE_SPOTS[i]);
        heap.pile = parent()->add_child(pile);
    }
}

double TrainingDummy::take_damage(Hit hit) {
    if (dead)
        return 0;
    life = LIFE;
    double dealt = Monster::take_damage(hit);
    life = LIFE;
    dead = false;
    if (dealt > 0)
        record(hit.src.text(), dealt);
    return dealt;
}

double TrainingDummy::_now() { return double(tree().ticks()) * Tree::TICK; }

void TrainingDummy::record(const std::string& source, double damage) {
    double now = _now();
    if (now - _last > IDLE + Tree::TICK / 2)
        start_measurement();
    _last = now;
    if (!source.starts_with("ally:"))
        _by_hero = now;
    damage_by_source[source] += damage;
    total += damage;
}

void TrainingDummy::start_measurement() {
    damage_by_source.clear();
    total = 0;
    _start = _now();
}

std::vector<DamageShareRow> TrainingDummy::breakdown() const {
    std::vector<DamageShareRow> list;
    for (auto& [source, damage] : damage_by_source) {
        std::string name = source_name(source);
        auto row = std::find_if(list.begin(), list.end(), [&](auto& row) { return row.name == name; });
        if (row == list.end())
            row = list.insert(list.end(), {name});
        row->dmg += damage;
    }
    for (DamageShareRow& row : list)
        row.pct = row.dmg / std::max(total, 0.001);
    std::stable_sort(list.begin(), list.end(), [](auto& a, auto& b) { return a.dmg > b.dmg; });
    return list;
}

std::string TrainingDummy::source_name(const std::string& source) {
    size_t colon = source.find(':');
    std::string kind = source.substr(0, colon), id = colon == std::string::npos ? "" : source.substr(colon + 1);
    if (source.empty())
        return "其他";
    if (kind == "sk") {
        const std::string& name = SkillDefs::info(id).text("name"_id);
        return name.empty() ? "其他" : name;
    }
    if (kind == "fx") {
        std::string owner = Items::worn_effect_owner(id);
        return owner.empty() ? "装备特效" : owner;
    }
    if (kind == "ally")
        return name_in(ALLY_NAMES, id, "召唤物");
    if (kind == "dot")
        return name_in(DOT_NAMES, id, "持续伤害");
    return source;
}

double TrainingDummy::life_for_pct(const Actor* target) {
    auto* dummy = dynamic_cast<const TrainingDummy*>(target);
    return dummy ? Progression::monster_life(_hero_level(dummy->level)) : target->life;
}

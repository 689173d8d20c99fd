#include "game/actors/monsters/monster_affixes.h"

#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/bodies/body_animator.h"
#include "game/combat/delayed_blast.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/fx/fx_lib.h"

namespace {
struct MonsterAffix {
    Id id;
    std::string name;
    Id elem;
    Color glow;  // colour of its part of the ring; one of the game's tips explains the colours
};
const std::vector<MonsterAffix>& list() {
    // clang-format off
    static const std::vector<MonsterAffix> AFFIXES = {
        {"swift",     "迅捷",     {},      {0.55, 0.95, 0.4}},
        {"berserk",   "狂暴",     {},      {1.0, 0.62, 0.2}},
        {"tough",     "坚韧",     {},      {0.66, 0.58, 0.48}},
        {"fire",      "火焰强化", "fire",  {1.0, 0.26, 0.16}},
        {"lightning", "闪电强化", "light", {0.3, 0.55, 1.0}},
        {"cold",      "冰冷光环", "cold",  {0.92, 0.97, 1.0}},
        {"leech",     "吸血",     {},      {0.72, 0.36, 1.0}},
        {"teleport",  "传送",     {},      {0.3, 0.95, 0.85}},
        {"multishot", "多重射击", {},      {1.0, 0.92, 0.45}},
    };
    // clang-format on
    return AFFIXES;
}
const MonsterAffix* find(Id id) {
    for (const MonsterAffix& affix : list())
        if (affix.id == id)
            return &affix;
    return nullptr;
}

// Returns the last part of "ai" in the monster's record: "charger" for "ai/charger".
std::string behaviour(const Monster* monster) {
    const std::string& path = monster->def.text("ai"_id);
    return path.substr(path.rfind('/') + 1);
}

// Returns true if this monster can have this affix.
bool suits(const Monster* monster, Id affix) {
    std::string ai = behaviour(monster);
    if (affix == "multishot"_id)
        return ai == "ranged" || ai == "caster" || ai == "reviver";
    if (affix == "teleport"_id)
        return ai != "charger" && ai != "skirmisher";
    return true;
}

// A flat ring of light that turns slowly under a champion or an elite. It has an arc for each affix, and four studs
// whose colour shows the monster's rank.
class AffixRing : public Node2D {
public:
    AffixRing() {
        name = "AffixRing";
        behind_parent = true;
    }
    Color rank;
    std::vector<Color> affix_colors;

protected:
    void _draw(Canvas& canvas) override {
        double r = static_cast<Monster*>(parent())->radius + 5;
        std::vector<Color> colors = affix_colors.empty() ? std::vector<Color>{rank} : affix_colors;
        double arc = TAU / double(colors.size());
        canvas.set_transform({}, 0, {1, 0.5});
        canvas.circle({}, r, colors[0].with_alpha(0.14), 28);
        for (size_t i = 0; i < colors.size(); i++)
            canvas.arc({}, r, _turn + double(i) * arc, _turn + double(i + 1) * arc, 28 / int(colors.size()) + 1,
                       colors[i].with_alpha(0.85), 2);
        for (int i = 0; i < 4; i++) {
            Vec2 at = Vec2::from_angle(_turn + i * PI / 2) * r;
            canvas.rect({at - Vec2(1.5, 2), {3, 4}}, rank);
        }
    }

private:
    void _frame(double delta) override {
        _turn += delta * 0.9;
        auto* owner = static_cast<Monster*>(parent());
        bool shown = !owner->dead && !owner->hidden;
        if (shown != visible())
            set_visible(shown);
        queue_redraw();
    }
    double _turn = 0;
};

// Effects of the affixes "cold", "teleport", "lightning" and "fire". Times are in seconds, radii in px. A monster only
// teleports if the hero is between TELEPORT_NEAR and TELEPORT_FAR tiles away.
constexpr double COLD_RADIUS = 2.5 * Monster::TILE, COLD_EVERY = 0.5, COLD_SLOW = 0.25;
constexpr double TELEPORT_EVERY = 5, TELEPORT_NEAR = 2, TELEPORT_FAR = 8;
constexpr double SHOCK_EVERY = 1.5, SHOCK_RADIUS = 2 * Monster::TILE, SHOCK_DAMAGE = 0.05;
constexpr double BLAST_RADIUS = 2 * Monster::TILE, BLAST_DELAY = 0.9, BLAST_DAMAGE = 0.18;

// Counts down a timer that is stored in the monster's mark `mark`. When it has run out, restarts it and returns true.
bool due(Monster* monster, Id mark, double delta, double every) {
    double left = monster->mark(mark).num(every * 0.5) - delta;
    bool over = left <= 0;
    monster->set_mark(mark, over ? every : left);
    return over;
}
}  // namespace

bool MonsterAffixes::has(const Monster* monster, Id affix) {
    return std::find(monster->affixes.begin(), monster->affixes.end(), affix) != monster->affixes.end();
}

Id MonsterAffixes::elem_of(Id affix) {
    const MonsterAffix* found = find(affix);
    return found ? found->elem : Id();
}

std::string MonsterAffixes::describe(const Monster* monster) {
    std::vector<std::string> names;
    for (Id id : monster->affixes)
        if (const MonsterAffix* affix = find(id))
            names.push_back(affix->name);
    return text::join(names, " · ");
}

void MonsterAffixes::roll(Monster* monster, Id rank, int tier, Random& rng, int extra) {
    if (rank == "champion"_id) {
        monster->max_life *= CHAMPION_LIFE;
        monster->life = monster->max_life;
        monster->damage_mult *= CHAMPION_DAMAGE;
        monster->bob->set_scale(CHAMPION_SCALE);
        monster->anim->tint = monster->own_tint = monster->own_tint * Color(0.8, 0.88, 1.15);
    }
    std::vector<Id> pool;
    for (const MonsterAffix& affix : list())
        if (!has(monster, affix.id) && suits(monster, affix.id))
            pool.push_back(affix.id);
    int count = Tiers::affix_count(tier, rank) + extra;
    for (; count > 0 && !pool.empty(); count--) {
        size_t pick = size_t(rng.whole(0, int(pool.size()) - 1));
        monster->affixes.push_back(pool[pick]);
        pool.erase(pool.begin() + long(pick));
    }
    apply(monster);
    ensure_ring(monster);
}

void MonsterAffixes::apply(Monster* monster) {
    if (has(monster, "swift"_id)) {
        monster->attack_speed *= SWIFT_SPEED;
        monster->move_speed *= SWIFT_MOVE;
    }
    if (has(monster, "berserk"_id))
        monster->damage_mult *= BERSERK_DAMAGE;
    if (has(monster, "tough"_id)) {
        monster->max_life *= TOUGH_LIFE;
        monster->life = monster->max_life;
    }
}

void MonsterAffixes::ensure_ring(Monster* monster) {
    auto* ring = monster->find<AffixRing>("AffixRing"_id);
    if (!ring)
        ring = monster->add_child(new AffixRing, 0);
    ring->rank = monster->champion ? Color(0.55, 0.7, 1.0) : Color(1.0, 0.82, 0.35);
    ring->affix_colors.clear();
    for (Id id : monster->affixes)
        if (const MonsterAffix* affix = find(id))
            ring->affix_colors.push_back(affix->glow);
}

void MonsterAffixes::tick(Monster* monster, double delta) {
    if (!monster->aware || monster->hidden || monster->is_stunned() || monster->emerge_left > 0)
        return;
    if (has(monster, "cold"_id) && due(monster, "affix_cold_t"_id, delta, COLD_EVERY))
        for (Actor* target : monster->friends_in(monster->global_position(), COLD_RADIUS))
            target->apply_slow(COLD_SLOW, COLD_EVERY + 0.2);
    Actor* hero = Combat::player;
    if (has(monster, "teleport"_id) && hero && !hero->dead && monster->state == "idle"_id) {
        double distance = monster->dist_to(hero) / Monster::TILE;
        if (distance > TELEPORT_NEAR && distance < TELEPORT_FAR &&
            due(monster, "affix_teleport_t"_id, delta, TELEPORT_EVERY)) {
            Vec2 side = Vec2::from_angle(Random::shared().range(0, TAU)) * (1.6 * Monster::TILE);
            Vec2 to = Combat::clamp_walkable(hero->global_position(), hero->global_position() + side);
            FxLib::glow(monster->center(), 14, {0.7, 0.5, 1.0});
            monster->set_position(to);
            FxLib::glow(monster->center(), 18, {0.7, 0.5, 1.0});
            Sfx::play("nun_blink"_id, -4);
        }
    }
}

void MonsterAffixes::on_hurt(Monster* monster) {
    if (!has(monster, "lightning"_id) || monster->mark("affix_shock_at"_id).num(-10) + SHOCK_EVERY > monster->_clock)
        return;
    monster->set_mark("affix_shock_at"_id, monster->_clock);
    Sfx::play("spark_crack"_id, -4);
    FxLib::glow(monster->center(), 20, {1.0, 0.95, 0.5});
    monster->hit_circle(monster->global_position(), SHOCK_RADIUS, SHOCK_DAMAGE, 0, "affix_shock"_id);
}

void MonsterAffixes::on_died(Monster* monster) {
    if (!has(monster, "fire"_id))
        return;
    auto* blast = new DelayedBlast;
    blast->radius = BLAST_RADIUS;
    blast->delay = BLAST_DELAY;
    blast->damage_ratio = BLAST_DAMAGE * monster->damage_mult;
    blast->level = monster->level;
    blast->style = "fire";
    blast->source = monster;
    monster->death_attacks.add(blast);
    Combat::add_ground(blast, monster->global_position());
}

void MonsterAffixes::leech(Monster* monster) {
    // The affix heals only once per tick. Otherwise an attack that hits a crowd of summoned allies would heal the
    // monster fully.
    if (monster->mark("affix_leech_at"_id).num(-1) == monster->_clock)
        return;
    monster->set_mark("affix_leech_at"_id, monster->_clock);
    monster->heal(monster->max_life * LEECH);
    FxLib::glow(monster->center(), 10, {0.9, 0.15, 0.25});
}

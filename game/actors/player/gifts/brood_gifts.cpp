#include "game/actors/player/gifts/brood_gifts.h"

#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/allies/minion.h"
#include "game/actors/anim/body_animator.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/class_defs.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/combat/rot_pool.h"
#include "game/core/sfx.h"
#include "game/fx/brood_colors.h"
#include "game/fx/chance.h"
#include "game/fx/fx_atmos.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_splat.h"
#include "game/fx/prim_draw.h"
#include "game/world/map/map_grid.h"

using brood_colors::BLOOD, brood_colors::FLESH, brood_colors::FLESH_HI;

namespace {
constexpr int BABE_N = 2, BABE_MAX = 6;
constexpr double BABE_LIFE = 0.35, BABE_DMG = 0.5, BABE_TIME = 8;
constexpr double POOL_R = 35.2, POOL_TIME = 4, POOL_DMG = 0.25;
constexpr size_t POOL_MAX = 6, FLESH_MAX = 12;
constexpr int CRIT_GAP = 1500, FEED_DECAY = 4000;           // ms
constexpr double FEED_HEAL = 0.02, FEED_RAGE = 4, FEED_DMG = 0.05;
constexpr int FEED_MAX = 5;
constexpr Color FEED_COLOR{0.95, 0.42, 0.42};

void splat(Vec2 at, int size) {
    FxSplat::spawn(at, size);
    FxLib::blood_mist(at, size * 3);
}

// A piece of flesh that crawls to the hero, ever faster.
class FleshCrawl : public Node2D {
public:
    Ref<Player> player;

protected:
    void _frame(double delta) override {
        if (!player || player->dead)
            return queue_free();
        _age += delta;
        queue_redraw();
        if (_age < 0.25)
            return;
        Vec2 to = player->global_position() - Vec2(0, 4) - global_position();
        if (to.length() < 8) {
            BroodGifts::absorb(player);
            return queue_free();
        }
        _speed = _age > MAX_TIME ? 600 : std::min(_speed + 260 * delta, 260.0);
        _heading = to.normalized();
        double step = _speed * (0.55 + 0.45 * std::abs(_wiggle())) * delta;
        set_global_position(global_position() + _heading * std::min(step, to.length()));
        if ((_drip_in -= delta) > 0)
            return;
        _drip_in = DRIP_EVERY;
        static const ColorRamp TRAIL{BLOOD.lightened(0.15), BLOOD};
        FxAtmos::make(global_position(), false, true).add(FxAtmos::DOT, {}, chance::direction() * chance::from(0, 6), 0.5, 2, 1, TRAIL);
    }
    void _draw(Canvas& canvas) override {
        double r = _thick * std::min(_age / 0.25, 1.0), w = _wiggle();
        if (r < 0.5)
            return;
        Vec2 tail = _heading * (-1.3 * r * (1 + 0.35 * std::abs(w)));
        PrimDraw::disc(canvas, {0, 2}, r * 1.6, {0, 0, 0, 0.35}, {1, 0.45});
        PrimDraw::seg(canvas, _heading * (0.15 * r), tail, BLOOD, 2 * r + 2);
        PrimDraw::seg(canvas, _heading * (0.15 * r), tail, FLESH.darkened(0.2), 2 * r);
        PrimDraw::disc(canvas, tail, r * 0.55, FLESH.darkened(0.2));
        PrimDraw::disc(canvas, {}, r, FLESH, {1 + 0.15 * w, 1 - 0.15 * w});
        PrimDraw::disc(canvas, {-0.3 * r, -0.3 * r}, r * 0.4, FLESH_HI);
        PrimDraw::disc(canvas, {0.3 * r, 0.3 * r}, r * 0.25, BLOOD);
    }

private:
    static constexpr double MAX_TIME = 3;   // s, then it flies
    static constexpr double DRIP_EVERY = 0.12;      // s
    double _wiggle() const { return std::sin(_age * 16); }
    double _age = 0, _speed = 30, _drip_in = 0;
    double _thick = Random::shared().range(4, 5.5);
    Vec2 _heading{1, 0};
};

// For the whole run of the game, whoever the hero is.
int64_t crit_at = 0, feed_at = 0;
int fed = 0;
std::vector<Ref<RotPool>> pools;
std::vector<Ref<FleshCrawl>> crawls;

bool crawl(Player* hero, Vec2 at) {
    std::erase_if(crawls, [](auto& piece) { return !piece || piece->is_freeing(); });
    if (crawls.size() >= FLESH_MAX)
        return false;
    auto* piece = new FleshCrawl;
    piece->player = hero;
    Random& random = Random::shared();
    crawls.push_back(Combat::add_ground(piece, at + Vec2(random.range(-6, 6), random.range(-3, 3))));
    return true;
}
}  // namespace

void BroodGifts::reset() {
    crit_at = feed_at = 0;
    fed = 0;
    pools.clear();
    crawls.clear();
}

int BroodGifts::on_minion_died(Minion* fallen) {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero || hero->dead || ClassDefs::id_of() != "necro"_id || fallen->kind == "babe"_id || !hero->parent())
        return 0;
    int living = 0;
    for (Actor* ally : Combat::friends())
        if (const auto* minion = dynamic_cast<const Minion*>(ally))
            living += minion->kind == "babe"_id;
    int count = std::min(BABE_N, BABE_MAX - living);
    if (count <= 0)
        return 0;
    Vec2 at = fallen->global_position();
    for (int i = 0; i < count; i++) {
        auto* babe = (new Minion)->setup("babe"_id, fallen->skill, std::max(fallen->max_life * BABE_LIFE, 1.0), fallen->dmg * BABE_DMG, BABE_TIME);
        Vec2 spot = at + Vec2::from_angle(TAU * i / count + Random::shared().range(0, 0.6)) * 8;
        babe->set_position(Combat::map ? Combat::map->nearest_walkable(spot) : spot);
        hero->parent()->add_child(babe);
    }
    splat(at, 3);
    Combat::damage_text(at - Vec2(0, 24), "腐婴", brood_colors::ROT_HI);
    Sfx::play("brood_birth"_id, -12, 0.15);
    return count;
}

void BroodGifts::babe_burst(Minion* babe) {
    auto* hero = dynamic_cast<Player*>(Combat::player.get());
    if (!hero || hero->dead)
        return;
    splat(babe->global_position(), 2);
    Sfx::play("brood_splat"_id, -10, 0.2);
    std::erase_if(pools, [](auto& pool) { return !pool || pool->is_freeing(); });
    if (pools.size() >= POOL_MAX) {
        pools.front()->dry();
        pools.erase(pools.begin());
    }
    pools.push_back(RotPool::pour(babe->global_position(), POOL_R, POOL_TIME, [hero = Ref<Player>(hero), bite = hero->spell_avg() * POOL_DMG](Vec2 at, double reach) {
        for (Actor* enemy : Combat::in_circle(at, reach))
            if (hero && !hero->dead && Combat::awake(enemy)) {
                hero->effect_damage(enemy, bite, "fx:brood_babes");
                enemy->apply_slow(RotPool::SLOW, RotPool::SLOWED);
            }
    }));
}

bool BroodGifts::on_kill(Player* hero, Actor* killed) {
    return ClassDefs::id_of() == "berserker"_id && !hero->dead && killed && crawl(hero, killed->global_position());
}

bool BroodGifts::on_crit(Player* hero, Actor* target) {
    const auto* monster = dynamic_cast<const Monster*>(target);
    if (ClassDefs::id_of() != "berserker"_id || hero->dead || !monster || monster->dead || !monster->heavy() || Clock::ms() < crit_at)
        return false;
    crit_at = Clock::ms() + CRIT_GAP;
    return crawl(hero, target->global_position());
}

int BroodGifts::stacks() {
    if (int lost = fed > 0 ? int((Clock::ms() - feed_at) / FEED_DECAY) : 0; lost > 0) {
        fed = std::max(fed - lost, 0);
        feed_at += lost * FEED_DECAY;
    }
    return fed;
}

double BroodGifts::feed_mult() { return 1 + stacks() * FEED_DMG; }

void BroodGifts::absorb(Player* hero) {
    if (hero->dead)
        return;
    if (hero->can_heal())
        hero->life = std::min(hero->life + hero->max_life * FEED_HEAL, hero->max_life);
    hero->gain_resource(FEED_RAGE);
    int before = stacks();
    fed = std::min(before + 1, FEED_MAX);
    feed_at = Clock::ms();
    hero->anim->flash(0.06, FEED_COLOR);
    if (fed > before)
        Combat::damage_text(hero->center() - Vec2(0, 18), "喂养 " + std::to_string(fed), FEED_COLOR);
    if (Random::shared().chance(0.5))
        Sfx::play("brood_absorb"_id, -16, 0.2);
}

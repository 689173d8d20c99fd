// The plague clouds on the stage, and the burst from which they give shelter.
#include "game/actors/monsters/act7/plague/plague_aura.h"
#include "game/actors/monsters/act7/plague/plague_cloud.h"
#include "game/actors/monsters/act7/plague/plague_mage.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/looks/plague_colors.h"

using chance::from;

std::vector<PlagueCloud*> PlagueMage::_clouds() const {
    std::vector<PlagueCloud*> living;
    for (const Ref<PlagueCloud>& cloud : _laid_clouds)
        if (cloud && !cloud->gone())
            living.push_back(cloud);
    return living;
}

// Adds a cloud near the hero from time to time, so that he can reach one before a burst.
void PlagueMage::_add_cloud(double delta) {
    constexpr double NEAR = 6 * TILE;
    if (!due(_next_cloud, delta, prm("cloud_every"_id)))
        return;
    std::erase_if(_laid_clouds, [](const Ref<PlagueCloud>& cloud) { return !cloud || cloud->gone(); });
    Player* hero = _player();
    if (!hero || casting == "spread"_id || _laid_clouds.size() >= size_t(prm("cloud_ambient"_id)))
        return;
    auto near = std::ranges::count_if(
        _laid_clouds, [hero](const Ref<PlagueCloud>& cloud) { return cloud->distance_to(hero) < NEAR; });
    _lay_clouds(1, near < 2 ? Vec2(2.5, 6) : Vec2(3, 10), from(prm("cloud_life_min"_id), prm("cloud_life_max"_id)));
}

void PlagueMage::_lay_clouds(int count, Vec2 far, double life) {
    constexpr double APART = 2.5 * TILE;
    constexpr int TRIES = 120;
    Player* hero = _player();
    Vec2 middle = hero ? hero->global_position() : global_position() + Vec2(0, 4 * TILE);
    for (int i = 0; i < TRIES && count > 0; i++) {
        Vec2 at = middle + chance::direction() * (from(far) * TILE);
        at = Combat::nearest_walkable(at);
        if (at.distance_to(global_position()) < APART || std::ranges::any_of(_clouds(), [at](PlagueCloud* other) {
                return other->position().distance_to(at) < APART;
            }))
            continue;
        count--;
        auto* cloud = new PlagueCloud;
        cloud->radius = tiles("cloud_radius"_id);
        cloud->life = life;
        cloud->slow = prm("cloud_slow"_id);
        cloud->tick = prm("cloud_tick"_id);
        cloud->share = prm("cloud_hurt"_id);
        _laid_clouds.push_back(Combat::add_ground(cloud, at));
    }
}

void PlagueMage::_open_burst() {
    _burst = new PlagueAura;
    _burst->warn = prm("spread_warn"_id);
    _burst->time = prm("spread_time"_id);
    _burst->speed = tiles("spread_speed"_id);
    Combat::add_ground(_burst.get(), global_position());
    _lay_clouds(int(prm("burst_near"_id)), {2.5, 4.5}, 0);
    for (PlagueCloud* cloud : _clouds())
        cloud->held = true;
    Sfx::play("plague_spread"_id);
}

void PlagueMage::_close_burst() {
    if (_burst)
        _burst->queue_free();
    _burst = nullptr;
    for (PlagueCloud* cloud : _clouds())
        if (cloud->held)
            cloud->release(from(2, 4));
}

void PlagueMage::_spread() {
    constexpr double AFTER = 0.6;  // s from the end of the burst to the end of the skill
    if (state == "warn"_id && (!_burst || _burst->spreading())) {
        go("spread"_id);
        anim->kick(0, 10);
        anim->flash(0.2, plague_colors::GREEN_HI);
        FxArt::ring(global_position(), "toxic"_id, 3 * TILE);
        FxLib::glow(center(), 60, plague_colors::GREEN);
        GameFeel::shake(0.6);
        Sfx::play("plague_mage_laugh"_id);
    } else if (state == "spread"_id && !_burst) {
        _close_burst();
        go("spread_end"_id);
    } else if (state == "spread_end"_id && state_t >= AFTER) {
        end_cast();
    }
}

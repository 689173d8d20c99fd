#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/mage/mirror_decoy.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"
#include "game/fx/links/fx_bolt.h"
#include "game/ground/breakable.h"

namespace {

// Lightning that jumps from enemy to enemy, and damages and shocks each of them.
class ChainLightning : public Spell {
public:
    static constexpr size_t DECOYS = 3;  // most images at the same time, with the gear effect "chain_decoy"
    // With the gear effect "more_jumps", the lightning jumps once more for each 20 % by which `Player::spam_speed()`
    // exceeds 1.
    static constexpr double SPEED_PER_JUMP = 20;
    static constexpr double EXTRA_GAP = 0.07;  // s between the chains, if gear adds some to a cast
    static constexpr Vec2 CHEST{0, -12};       // px from the hero's position, where the lightning starts

    using Spell::Spell;
    bool aims_by_drag() const override { return true; }
    AimShape aim_shape(SkillAim aim) const override { return shape_target(_range(), 0, 0.4 * _range(), 6, aim); }
    double price() const override {
        if (player->full_effect("chain_rapid"_id))
            return Spell::price() * 0.7;
        return Spell::price() * (player->has_effect("chain_rapid"_id) ? 0.85 : 1);
    }

    void release(SkillAim aim) override {
        Actor* first = pick_target(aim, _range());
        Sfx::play("chain_lightning"_id, -4, 0.1);
        if (!first)
            return _cast_without_target(aim);
        int extra = int(player->mstat("extra_proj"_id)) + _rapid_extra();
        std::vector<Actor*> others = Combat::in_circle(player->global_position(), _range());
        std::erase_if(others, [&](Actor* enemy) { return enemy == first || enemy->dead || !Combat::awake(enemy); });
        std::stable_sort(others.begin(), others.end(),
                         [this](Actor* a, Actor* b) { return a->distance_to(player) < b->distance_to(player); });
        for (int k = 1; k <= extra; k++) {
            Ref<Actor> start = size_t(k) <= others.size() ? others[size_t(k) - 1] : first;
            player->later(EXTRA_GAP * k, [this, start] {
                if (Actor* target = start && !start->dead ? start.get() : player->target_within(_range()))
                    _chain(target);
            });
        }
        _chain(first);
        GameFeel::flash(FxSpell::main("light"_id), 0.06);
        GameFeel::shake(0.2);
        GameFeel::hit_stop(stop_frames());
    }

private:
    double _range() const { return val("range"_id) * TILE; }
    double _jump() const { return val("jump"_id) * TILE; }
    int _jumps() const {
        // 1e-6 makes up for rounding errors: (1.2 - 1) * 100 / 20 is slightly less than 1.
        int more =
            player->has_effect("more_jumps"_id) ? int((player->spam_speed() - 1) * 100 / SPEED_PER_JUMP + 1e-6) : 0;
        return int(val("jumps"_id)) + more;
    }

    // Returns the number of chains that the gear effect "chain_rapid" adds to this cast: one chain to every
    // eighth cast, or to every fifth with the full version of the effect.
    int _rapid_extra() {
        int every = player->full_effect("chain_rapid"_id) ? 5 : 8;
        if (!player->has_effect("chain_rapid"_id))
            return 0;
        _casts++;
        if (_casts < every)
            return 0;
        _casts = 0;
        return 1;
    }

    static void _bolts(FxLinkEnd from, FxLinkEnd to) {
        FxBolt::link(from, {}, to, 0.22);
        FxBolt::link(from, {}, to, 0.14);
    }

    void _strike(Actor* enemy, double mult = 1) {
        hit(enemy, dmg() * mult);
        if (auto* monster = dynamic_cast<Monster*>(enemy); monster && !monster->dead)
            monster->shock(val("shock"_id));
    }

    void _chain(Actor* target) {
        std::vector<Actor*> struck;
        FxLinkEnd from(player, CHEST);
        int left = _jumps();
        Vec2 at;
        for (; target && left > 0; left--) {
            struck.push_back(target);
            at = target->global_position();
            Vec2 middle = at - Vec2(0, target->body_height / 2);
            _bolts(from, middle);
            FxArt::zaps(middle, "light"_id, 2, 6);
            FxArt::flash(at, "light"_id, 40, 0.7, 0.3);
            from = middle;
            _strike(target);
            target = nullptr;
            for (Actor* enemy : Combat::in_circle(at, _jump())) {
                bool taken = std::find(struck.begin(), struck.end(), enemy) != struck.end();
                if (!taken && Combat::awake(enemy) && enemy->global_position().distance_to(at) <= _jump() &&
                    (!target || enemy->global_position().distance_to(at) <= target->global_position().distance_to(at)))
                    target = enemy;
            }
        }
        _hit_objects(at, from, _jump(), left);
        if (player->has_effect("chain_decoy"_id))
            _leave_decoy(at);
    }

    // The lightning jumps on to breakable objects such as pots, at most `left` times. Returns the number of objects
    // hit. `at`, `from`: where the first jump starts; `reach`: most px to the first object.
    int _hit_objects(Vec2 at, FxLinkEnd from, double reach, int left) {
        std::vector<Breakable*> struck;
        for (; left > 0; left--) {
            std::vector<Breakable*> near = Combat::breakables_touching(at, reach);
            std::erase_if(
                near, [&](Breakable* thing) { return std::find(struck.begin(), struck.end(), thing) != struck.end(); });
            if (near.empty())
                break;
            Breakable* next = *std::min_element(near.begin(), near.end(), [&](Breakable* a, Breakable* b) {
                return a->global_position().distance_to(at) < b->global_position().distance_to(at);
            });
            struck.push_back(next);
            Vec2 there = next->global_position();
            _bolts(from, there - Vec2(0, 6));
            FxArt::zaps(there - Vec2(0, 6), "light"_id, 1, 4);
            next->hit(at.direction_to(there));
            from = there - Vec2(0, 6);
            at = there;
            reach = _jump();
        }
        return int(struck.size());
    }

    void _cast_without_target(SkillAim aim) {
        Vec2 here = player->global_position();
        if (_hit_objects(here, {player, CHEST}, _range(), _jumps()) > 0)
            return;
        Vec2 end = here + CHEST + aim_direction(aim) * (0.4 * _range());
        FxBolt::link(FxLinkEnd(player, CHEST), {}, end, 0.14);
        FxArt::zaps(end, "light"_id, 2, 6);
    }

    void _leave_decoy(Vec2 at) {
        std::erase_if(_decoys, [](auto& decoy) { return !decoy || decoy->is_freeing(); });
        for (; _decoys.size() >= DECOYS; _decoys.erase(_decoys.begin()))
            _decoys.front()->queue_free();
        auto* decoy = new MirrorDecoy;
        decoy->skill = this;
        decoy->zap = [this](Actor* enemy, double mult) { _strike(enemy, mult); };
        decoy->texture = player->body->texture;
        decoy->offset = player->body->offset;
        decoy->flip = player->facing < 0;
        _decoys.push_back(Combat::add_ground(decoy, at));
    }

    std::vector<Ref<MirrorDecoy>> _decoys;
    int _casts = 0;
};

}  // namespace

std::unique_ptr<Skill> make_chain_lightning(Player* player, Id id) {
    return std::make_unique<ChainLightning>(player, id);
}

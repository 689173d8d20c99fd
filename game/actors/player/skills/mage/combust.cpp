#include "game/actors/monsters/monster.h"
#include "game/actors/player/skills/spell.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

#include <deque>

namespace {

// Ends the burning of all enemies around the hero. Each stack of burning deals damage at once, part of which also hits
// the enemies next to the burning one. Enemies that die of this can explode, too.
class Combust : public Spell {
public:
    static constexpr double SPLASH = 1.5 * TILE;  // px around a burning enemy or an explosion, in which others are hit
    static constexpr int CHAIN_MAX = 8;           // most explosions of dead enemies in one cast
    static constexpr int SHOWN = 4;               // most large visual effects in one cast
    static constexpr double CHAIN_DELAY = 0.12;   // s between two explosions
    // Mana that the hero gets back for each stack of burning, and at most; shares of his maximum mana.
    static constexpr double MANA_PER_STACK = 0.01, MANA_MAX = 0.2;

    using Spell::Spell;
    AimShape aim_shape(SkillAim) const override { return shape_self(radius_px()); }

    void release(SkillAim) override {
        Vec2 here = player->global_position();
        double r = radius_px();
        FxArt::ring(here, "fire"_id, r);
        FxArt::flash(here, "fire"_id, r);
        FxArt::sigil(here, "fire"_id, 24, 0.5);
        Sfx::play("combust"_id, -2, 0.08);
        Combat::smash_circle(here, r);
        std::vector<Monster*> burning;
        for (Actor* enemy : Combat::in_circle(here, r))
            if (auto* monster = dynamic_cast<Monster*>(enemy); monster && monster->burn_stacks > 0)
                burning.push_back(monster);
        if (burning.empty())
            return Combat::damage_text(here - Vec2(0, player->body_height + 8), "没有燃烧的敌人", {1, 0.7, 0.4});

        struct Splash {
            Actor* enemy;
            double amount;
        };
        std::vector<Splash> beside;
        std::vector<Actor*> touched;
        auto touch = [&](Actor* enemy) {
            if (std::find(touched.begin(), touched.end(), enemy) == touched.end())
                touched.push_back(enemy);
        };
        int all_stacks = 0, shown = 0;
        for (Monster* monster : burning) {
            if (monster->dead)
                continue;
            auto [stacks, rest] = monster->consume_burn();
            all_stacks += stacks;
            double amount = stacks * dmg();
            Vec2 at = monster->global_position();
            FxArt::explode(at, 0.9 * SPLASH, "fire"_id, stacks >= 3 && shown++ < SHOWN ? 1 : 0);
            _hit_burning(monster, amount, rest, 10);
            touch(monster);
            for (Actor* enemy : Combat::in_circle(at, SPLASH)) {
                if (enemy == monster)
                    continue;
                auto had = std::find_if(beside.begin(), beside.end(), [&](Splash& s) { return s.enemy == enemy; });
                if (had == beside.end())
                    had = beside.insert(beside.end(), {enemy, 0});
                had->amount = std::max(had->amount, amount * val("splash"_id) / 100);
                touch(enemy);
            }
        }
        for (const Splash& splash : beside)
            if (!splash.enemy->dead)
                hit(splash.enemy, splash.amount, 6);
        auto dead = std::make_shared<std::deque<Vec2>>();
        for (Actor* enemy : touched)
            if (enemy->dead)
                dead->push_back(enemy->global_position());
            else if (player->has_effect("combust_reignite"_id))
                player->ignite(enemy, 1);
        player->gain_resource(player->resource_cap() * std::min(all_stacks * MANA_PER_STACK, MANA_MAX));
        FxSpell::feel(burning.size() >= 4 ? 2 : 1, {}, "fire"_id);
        _explode_dead(dead, CHAIN_MAX);
    }

private:
    void _hit_burning(Monster* monster, double amount, double rest, double knock) {
        hit(monster, amount, knock);
        if (rest > 0 && !monster->dead)
            player->dot_hit(monster, rest, "fire"_id);
    }

    // Lets the enemies that have died at the positions in `dead` explode, one after the other. If more enemies die of
    // this, their positions are added. `left`: how many explosions may still follow.
    void _explode_dead(std::shared_ptr<std::deque<Vec2>> dead, int left) {
        if (dead->empty() || left <= 0)
            return;
        player->later(CHAIN_DELAY, [this, dead, left] {
            Vec2 at = dead->front();
            dead->pop_front();
            FxArt::explode(at, SPLASH, "fire"_id);
            Sfx::play("combust"_id, -9, 0.15);
            Combat::smash_circle(at, SPLASH);
            for (Actor* enemy : Combat::in_circle(at, SPLASH)) {
                auto* monster = dynamic_cast<Monster*>(enemy);
                if (!monster || monster->dead)
                    continue;
                player->ignite(monster, 1);
                auto [stacks, rest] = monster->consume_burn();
                _hit_burning(monster, stacks * dmg(), rest, 8);
                if (monster->dead)
                    dead->push_back(monster->global_position());
            }
            _explode_dead(dead, left - 1);
        });
    }
};

}  // namespace

std::unique_ptr<Skill> make_combust(Player* player, Id id) { return std::make_unique<Combust>(player, id); }

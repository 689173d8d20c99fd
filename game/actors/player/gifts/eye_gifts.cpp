#include "game/actors/player/gifts/eye_gifts.h"

#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/eye_colors.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_tentacle.h"

namespace {
constexpr double PAIN_RANGE = 256, PAIN_LEN = 224, PAIN_TIME = 0.7, PAIN_ARC = 1.2, PAIN_HALF = 8, PAIN_DMG = 2.5;
constexpr int WHISPER_STACKS = 5, WHISPER_GAP = 250;        // ms
constexpr double WHISPER_R = 38.4, WHISPER_DMG = 2;

int64_t whisper_at = 0;

// A ray from an eye over the hero, that sweeps across his target.
class PainGaze : public Node2D {
public:
    Ref<Player> player;
    double center = 0;                      // rad
    int sweep = 1;

protected:
    void _ready() override { _ray = Combat::add_air(new FxRay(eye_colors::GAZE, 0.8), {}); }
    void _exit() override {
        if (_ray)
            _ray->close();
    }
    void _frame(double delta) override {
        _age += delta;
        if (!player || player->dead || !_ray || _age >= PAIN_TIME)
            return queue_free();
        Vec2 here = player->global_position(), dir = Vec2::from_angle(center + sweep * PAIN_ARC * (_age / PAIN_TIME - 0.5));
        _ray->from = here - Vec2(0, 18) + dir * 10;
        _ray->to = here + dir * PAIN_LEN;
        for (Actor* enemy : Combat::enemies()) {
            Vec2 to = enemy->global_position() - here;
            double along = to.dot(dir);
            if (along < 0 || along > PAIN_LEN + enemy->radius || std::abs(to.cross(dir)) > PAIN_HALF + enemy->radius || !_struck.add(enemy))
                continue;
            player->spell_hit(enemy, player->spell_avg() * PAIN_DMG, {}, {"范围"});
        }
    }

private:
    Ref<FxRay> _ray;
    RefSet<Actor> _struck;
    double _age = 0;
};
}  // namespace

void EyeGifts::reset() { whisper_at = 0; }

bool EyeGifts::pain_gaze(Player* hero) {
    Actor* target = Combat::nearest(hero->global_position(), PAIN_RANGE);
    if (!target || target->dead || !Combat::awake(target))
        return false;
    auto* gaze = new PainGaze;
    gaze->player = hero;
    gaze->center = hero->global_position().direction_to(target->global_position()).angle();
    gaze->sweep = Random::shared().chance(0.5) ? 1 : -1;
    Combat::add_air(gaze, hero->global_position());
    FxArt::proc(hero, "magic"_id);
    Sfx::play("eye_gaze"_id, -8, 0.1);
    return true;
}

bool EyeGifts::whisper(Player* hero, Actor* enemy, double minion_pct) {
    Monster* monster = dynamic_cast<Monster*>(enemy);
    if (!monster || monster->dead || hero->dead)
        return false;
    int heard = monster->mark("eye_whisper"_id).whole() + 1;
    if (heard < WHISPER_STACKS || Clock::ms() < whisper_at) {
        monster->set_mark("eye_whisper"_id, std::min(heard, WHISPER_STACKS));
        return false;
    }
    monster->set_mark("eye_whisper"_id, 0);
    whisper_at = Clock::ms() + WHISPER_GAP;
    double damage = hero->spell_avg() * WHISPER_DMG * (1 + minion_pct / 100);
    Vec2 at = monster->global_position();
    auto* arm = new FxTentacle;
    arm->z = 1;
    arm->side = Random::shared().chance(0.5) ? 1 : -1;
    arm->on_slap = [at, damage, hero = Ref<Player>(hero)] {
        FxLib::dust_ring(at, 10, WHISPER_R / 2, 70);
        FxLib::glow(at - Vec2(0, 8), 20, eye_colors::VIOLET);
        if (!hero || hero->dead)
            return;
        for (Actor* struck : Combat::in_circle(at, WHISPER_R))
            Combat::hit_as("fx:demon_whisper", struck, damage, false, at);
    };
    Combat::add_ground(arm, at);
    return true;
}

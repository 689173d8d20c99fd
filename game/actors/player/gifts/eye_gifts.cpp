#include "game/actors/player/gifts/eye_gifts.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/clock.h"
#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/prim_draw.h"
#include "game/fx/soft_glow.h"

namespace {
constexpr double PAIN_RANGE = 256, PAIN_LEN = 224, PAIN_TIME = 0.7, PAIN_ARC = 1.2, PAIN_HALF = 8, PAIN_DMG = 2.5;
constexpr int WHISPER_STACKS = 5, WHISPER_GAP = 250;        // ms
constexpr double WHISPER_R = 38.4, WHISPER_DMG = 2;
constexpr const char* TENT_TEX = "assets/placeholder/monsters/eye_tentacle.png";
constexpr Color PURPLE{0.7, 0.35, 1};

int64_t whisper_at = 0;

// A beam from an eye over the hero that sweeps across his target.
class PainGaze : public Node2D {
public:
    PainGaze() { material = FxLib::add_mat(); }
    Ref<Player> player;
    double center = 0;                      // rad
    int sweep = 1;

protected:
    void _ready() override {
        _eye = new SoftGlow;
        _eye->color = PURPLE;
        _eye->radius = 14;
        _eye->strength = 0.8;
        add_child(_eye);
    }
    void _frame(double delta) override {
        _age += delta;
        if (!player || player->dead || _age >= PAIN_TIME + FADE)
            return queue_free();
        queue_redraw();
        if (_age >= PAIN_TIME)
            return;
        set_global_position(player->global_position());
        _dir = Vec2::from_angle(center + sweep * PAIN_ARC * (_age / PAIN_TIME - 0.5));
        _eye->set_position(_from());
        for (Actor* enemy : Combat::enemies()) {
            Vec2 to = enemy->global_position() - global_position();
            double along = to.dot(_dir);
            if (along < 0 || along > PAIN_LEN + enemy->radius || std::abs(to.cross(_dir)) > PAIN_HALF + enemy->radius || !_struck.add(enemy))
                continue;
            player->spell_hit(enemy, player->spell_avg() * PAIN_DMG, {}, {"范围"});
        }
    }
    void _draw(Canvas& canvas) override {
        double left = std::clamp((PAIN_TIME + FADE - _age) / FADE, 0.0, 1.0);
        Vec2 to = _dir * PAIN_LEN;
        PrimDraw::seg(canvas, _from(), to, PURPLE.with_alpha(0.35 * left), 10 * left);
        PrimDraw::seg(canvas, _from(), to, PURPLE.with_alpha(0.7 * left), 5 * left);
        PrimDraw::seg(canvas, _from(), to, Color(1, 0.9, 1, left), 2);
    }

private:
    static constexpr double FADE = 0.15;
    Vec2 _from() const { return Vec2(0, -18) + _dir * 10; }
    SoftGlow* _eye = nullptr;
    RefSet<Actor> _struck;
    Vec2 _dir{1, 0};
    double _age = 0;
};

// An arm that grows out of the ground and slaps down.
void tentacle(Vec2 at, std::function<void()> on_slap) {
    auto* holder = new Node2D;
    holder->z = 1;
    Combat::add_ground(holder, at);
    auto* arm = holder->add_child(new Sprite(TENT_TEX));
    arm->centered = false;
    arm->offset = {-9, -48};
    double side = Random::shared().chance(0.5) ? 1 : -1;
    arm->set_scale({side, 0});
    FxArt::cracks(at, "stone"_id, 16, 4);
    FxLib::dust_ring(at, 8, 10, 60);
    Sfx::play("tentacle_rise"_id, -8, 0.1);
    holder->tween()
        .to(0.25, [=](double t) { arm->set_scale({side, t}); }, Ease::OUT_BACK)
        .to(0.08, [=](double t) { arm->set_rotation(side * t); })
        .call([=] {
            Sfx::play("tentacle_slap"_id, -6, 0.1);
            FxLib::dust_ring(at, 10, 19.2, 70);
            FxLib::glow(at - Vec2(0, 8), 20, PURPLE);
            on_slap();
        })
        .wait(0.2)
        .to(0.25, [=](double t) { arm->set_scale({side, 1 - t}); })
        .call([=] { holder->queue_free(); });
}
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
    tentacle(at, [at, damage, hero = Ref<Player>(hero)] {
        if (!hero || hero->dead)
            return;
        for (Actor* struck : Combat::in_circle(at, WHISPER_R))
            Combat::hit_as("fx:demon_whisper", struck, damage, false, at);
    });
    return true;
}

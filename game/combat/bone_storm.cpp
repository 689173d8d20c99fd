#include "game/combat/bone_storm.h"

#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx.h"
#include "game/fx/fx_art.h"
#include "game/fx/prim_draw.h"
#include "game/ground/ground.h"

using chance::from;

static constexpr double START = 18;           // px from the centre of a wave at which its bones start
static constexpr double HIT_GAP = 0.6;        // s until the same body can be hit again
static constexpr Vec2 CHIPS_DRAWN{340, 200};  // px from the hero; chips of bone that are farther away aren't drawn

class BoneStorm::Shadow : public Node2D {
public:
    explicit Shadow(BoneStorm* storm) : _storm(storm) {}

protected:
    void _draw(Canvas& canvas) override {
        if (!_storm)
            return;
        for (const Bone& bone : _storm->_bones)
            canvas.rect({bone.at.round() - Vec2(4, 1), {8, 2}}, Color(BLACK, 0.35));
        if (_storm->swirl.finite())
            PrimDraw::disc(canvas, _storm->swirl, 30 + 16 * _storm->gathered, Color(SOUL_DARK, 0.4), {1, 0.5});
    }

private:
    Ref<BoneStorm> _storm;
};

void BoneStorm::_enter() { _shadow = Combat::add_ground(new Shadow(this), {}); }

void BoneStorm::_exit() {
    if (_shadow)
        _shadow->queue_free();
}

void BoneStorm::wave(Vec2 center, int count, double speed, double phase) {
    for (int i = 0; i < count; i++) {
        Vec2 out = Vec2::from_angle(phase + TAU * i / count);
        _bones.push_back(
            {center + out * START, out * (speed * from(0.94, 1.06)), from(-14, 14), 0, int(chance::coin())});
    }
}

void BoneStorm::aim_at(Vec2 center, double reach) {
    for (Actor* enemy : Combat::in_circle(center, reach))
        if (Combat::awake(enemy))
            _targets.push_back(enemy);
}

void BoneStorm::_throw_chips(const Bone& bone, int count) const {
    const Actor* hero = Combat::player;
    if (Vec2 away = hero ? (bone.at - hero->global_position()).abs() : Vec2();
        away.x < CHIPS_DRAWN.x && away.y < CHIPS_DRAWN.y)
        FxArt::chunks(bone.at - Vec2(0, height), "bone"_id, count, {20, 70}, {20, 70}, {0.3, 0.5});
}

void BoneStorm::_tick(double delta) {
    constexpr double CLATTERS = 0.09;  // s, shortest time between two sounds
    _clock += delta;
    _clatter_in -= delta;
    bool bounded = bounds.size.x > 0 && bounds.size.y > 0;
    std::erase_if(_bones, [&](Bone& bone) {
        bone.at += bone.velocity * delta;
        bone.age += delta;
        bool stopped = (bounded && !bounds.has(bone.at)) || Ground::here().blocked(bone.at);
        if (stopped || (on_enemy && bone.age > life)) {
            _throw_chips(bone, 2);
            if (_clatter_in <= 0) {
                _clatter_in = CLATTERS;
                Sfx::play("bone_clatter"_id, -8);
            }
        }
        return stopped || bone.age > life;
    });
    if (on_hit)
        _hit_friends();
    if (on_enemy)
        _hit_enemies();
    if (_all_thrown && _bones.empty())
        return queue_free();
    queue_redraw();
    if (_shadow)
        _shadow->queue_redraw();
}

void BoneStorm::_hit_friends() {
    std::erase_if(_recently_hit, [this](const RecentHit& one) { return !one.who || one.until <= _clock; });
    for (Actor* target : Combat::friends()) {
        auto touches = [target](const Bone& bone) {
            return target->global_position().distance_to(bone.at) <= target->radius + HIT_R;
        };
        auto bone = std::ranges::find_if(_bones, touches);
        if (bone == _bones.end() ||
            std::ranges::any_of(_recently_hit, [target](const RecentHit& one) { return one.who == target; }))
            continue;
        Bone hit = *bone;
        _bones.erase(bone);
        _throw_chips(hit, 5);
        _recently_hit.push_back({target, _clock + HIT_GAP});
        target->knockback(hit.velocity, 10);
        on_hit(target);
    }
}

void BoneStorm::_hit_enemies() {
    for (Ref<Actor>& enemy : _targets)
        for (const Bone& bone : _bones)
            if (enemy && !enemy->dead && enemy->global_position().distance_to(bone.at) <= enemy->radius + HIT_R) {
                _throw_chips(bone, 3);
                Actor* struck = enemy;
                enemy = nullptr;
                on_enemy(struck, bone.velocity.normalized());
                break;
            }
}

void BoneStorm::_draw(Canvas& canvas) {
    static const std::string PICTURE = "assets/placeholder/monsters/act7/king_bones.png";
    Texture strip = Texture::load(PICTURE);
    auto draw = [&](Vec2 at, double angle, int frame) {
        canvas.set_transform(at.round(), angle);
        Fx::draw_cell(canvas, strip, 2, frame);
    };
    for (const Bone& bone : _bones)
        draw(bone.at - Vec2(0, height), bone.age * bone.spin + bone.velocity.angle(), bone.frame);
    constexpr int CIRCLING = 12;
    for (int i = 0; i < CIRCLING && swirl.finite(); i++) {
        double turn = TAU * i / CIRCLING + _clock * (2 + 7 * gathered),
               r = 22 + 16 * gathered + 4 * std::sin(3 * _clock + i);
        double high = 4 + 46 * gathered * (0.6 + 0.4 * (i * 5 % CIRCLING) / CIRCLING);
        draw(swirl + on_ground(turn) * r - Vec2(0, high), turn * 2, i % 2);
    }
}

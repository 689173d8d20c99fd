#pragma once
#include "engine/canvas/material.h"
#include "game/actors/monsters/stage_boss.h"

class EyeHeart;
class EyeShield;
class EyeTentacle;
class FxRay;
class FxTentacle;

// A boss of act 7: a giant eye that stands still. It has two kinds of rays, which turn around it. The first kind kills
// the hero and his allies, unless they are invulnerable. The dark ray only does damage, and the eye's own arms
// (`EyeTentacle`) stop it. At the end of its stare, a hero who faces the eye can go mad. The eye also swallows the
// hero, who must then destroy two hearts in its belly before it digests him.
//
// elder_eye.cpp has its body, its shell, its entrance and its death; elder_eye_gaze.cpp its rays,
// its arms and the stare; elder_eye_belly.cpp what happens inside.
class ElderEye : public StageBoss {
public:
    // Does nothing while its shell stands and for a moment after the shell has broken.
    void cast(Id skill) override;
    double damage_taken_mult() const override;  // higher while it is dazed, because the hero has destroyed its hearts
    double take_damage(Hit hit) override;
    void knockback(Vec2, double) override {}
    void yank(Vec2, double) override {}

    double ray_angle() const { return _angle; }
    int ray_side() const { return _side; }  // 1: the ray turns clockwise

protected:
    void _setup() override;
    std::vector<Id> _skill_order() const override;
    void _begin(Id skill) override;
    Vec2 _cast(double delta, Actor* target) override;
    void _clean_up() override;
    void _reset_ai() override;
    Vec2 _close_in(double delta, Actor* target) override;
    void _after_move(double delta) override;
    void _omen(double seconds) override;
    void _entrance() override;
    void _death_show() override;
    bool _soreness_fades_slowly() const override { return !_dark_ray_used; }  // true until it has used its dark ray
    // Also true while the hero is mad, because he then aims the wrong way.
    bool _is_unharmable() const override { return StageBoss::_is_unharmable() || _mad; }

private:
    Vec2 _iris() const;
    void _move_iris(double delta);
    void _close_lids(bool lids) { _lid_goal = lids; }
    void _gather_sparks(double delta, bool red);  // draws sparks that run into the eye
    void _slap(const Actor* target);
    void _shoot_tears(const Actor* target);

    void _raise_shell();
    void _hold_shell(double delta);
    void _drop_shell(bool broken);

    void _open_ray(bool dark);
    void _aim_ray();
    void _turn_ray(double by);
    void _gaze(double delta);
    void _dark_gaze(double delta);
    void _choose_spots(int count);
    void _choose_cover(int count);
    void _erupt();
    void _stare(double delta);
    void _end_stare();
    void _kill(Actor* body, Id cause);

    void _devour(double delta);
    void _swallow();
    void _digest(double delta);
    void _rain_acid(double delta, const Actor* hero);
    void _free_hero();
    Vec2 _mouth() const;  // where it spits the hero out

    Material::Shared _eye;
    Vec2 _look;  // px, position of the iris relative to the middle of the eye
    // For `eye_body`: position of the lids and where they move to, redness, and px by which the iris trembles.
    double _lid = 0, _lid_goal = 0, _red = 0, _shiver = 0;
    double _mote = 0, _beat = 0, _hint = 0;  // timers for `due`, s
    Ref<FxTentacle> _arm;                    // arm that it uses to slap; not an `EyeTentacle`

    Ref<EyeShield> _shell;
    double _shell_rest = 0;  // s until the next hit on the shell counts
    bool _mad = false;       // the hero is mad because of the eye's stare
    bool _dark_ray_used = false;

    Ref<FxRay> _ray;
    double _angle = 0, _turned = 0;       // rad: direction of the ray; how far the ray has turned so far
    int _side = 1;                        // see `ray_side`
    RefSet<Actor> _ray_hits;              // actors that the ray has hit and doesn't hit again for now
    std::vector<Vec2> _spots;             // where arms will rise
    std::vector<Ref<EyeTentacle>> _arms;  // the oldest first

    struct Drop {  // of acid, in its belly
        Vec2 at;
        double left;  // s until it lands
    };
    Ref<FxTelegraph> _swallow_warning;  // on the ground under the hero
    bool _swallowed = false;            // the hero is in its belly
    std::vector<Ref<EyeHeart>> _hearts;
    std::vector<Drop> _drops;
    double _next_acid = 0;  // s until the next drop
    int _acid_drops = 0;    // number of drops so far
};

#include "game/actors/player/demon_kit.h"

#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/damage_source.h"
#include "game/actors/player/demon_decoy.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/soft_cap.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/body_animator.h"
#include "game/bodies/status_entry.h"
#include "game/bodies/weapon_rig.h"
#include "game/combat/combat.h"
#include "game/core/countdown.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/in_air/fx_light.h"
#include "game/fx/on_body/fx_afterimage.h"
#include "game/fx/prim_draw.h"

namespace {
constexpr double BLINK_CRIT_TIME = 1.5;  // s after a blink in which the next hit is critical with "blink_crit"
constexpr double BLINK_DODGE = 30, BLINK_DODGE_TIME = 2;
constexpr double ECHO_DELAY = 0.5, ECHO_MULT = 0.5, LANE = 14;
constexpr int SCAR_BASE = 4;
constexpr double SCAR_KEEP = 6, SCAR_REFUND = 0.2, SCAR_MULT = 0.8;
constexpr double RIFT_TIME = 3, RIFT_R = 64, RIFT_TICK = 0.5, RIFT_MULT = 0.5, RIFT_RAMP = 0.25, RIFT_PULL = 0.35;
constexpr int RIFT_RAMP_MAX = 5;
constexpr size_t RIFT_MAX = 2;
constexpr double FORM_EXTEND = 1, FORM_EXTEND_MAX = 10;
constexpr int CROSS_EVERY = 4;
constexpr double CROSS_MULT = 2.5;

Vec2 dir_or_right(Vec2 from, Vec2 to) { return from.distance_to(to) > 1 ? from.direction_to(to) : Vec2(1, 0); }
}  // namespace

// A rift in the air that damages the enemies around it every RIFT_TICK. The damage to an enemy grows with each hit, up
// to a limit. The rift also pulls enemies towards its centre, except heavy ones.
class VoidRift : public Node2D {
public:
    explicit VoidRift(DemonKit* kit) : _kit(kit) {}

private:
    void _frame(double delta) override {
        _left -= delta;
        _clock += delta;
        if (_left <= 0 || !_kit)
            return queue_free();
        queue_redraw();
        if ((_next -= delta) > 0)
            return;
        _next = RIFT_TICK;
        Player* hero = _kit->hero;
        double base = _kit->_rift_amount() * hero->effect_k("void_rift"_id);
        for (Actor* enemy : Combat::in_circle(global_position(), RIFT_R)) {
            if (!Combat::awake(enemy))
                continue;
            Vec2 in = global_position() - enemy->global_position();
            if (in.length() > 6 && !enemy->heavy())
                enemy->yank(in, in.length() * RIFT_PULL);
            auto struck =
                std::find_if(_struck.begin(), _struck.end(), [&](auto& row) { return row.first.get() == enemy; });
            if (struck == _struck.end())
                struck = _struck.insert(struck, {enemy, 0});
            double amount = base * (1 + RIFT_RAMP * std::min(struck->second++, RIFT_RAMP_MAX));
            bool crit = Random::shared().chance(hero->weapon.crit);
            enemy->take_damage({amount * (crit ? hero->crit_mult : 1), crit, global_position(), "fx:void_rift"_id});
        }
        FxAtmos::swirl(global_position(), RIFT_R * 0.7, 10, "magic"_id);
    }
    void _draw(Canvas& canvas) override {
        double a = std::min(_clock / 0.15, 1.0) * std::clamp(_left / 0.4, 0.0, 1.0);
        double half = 4 + 2 * std::sin(12 * _clock), h = 30 * a;
        Vec2 top{0, -8 - h}, bottom{0, -8}, left{-half, -8 - h / 2}, right{half, -8 - h / 2};
        PrimDraw::fill(canvas, std::vector<Vec2>{top, right, bottom, left}, {0.12, 0.04, 0.2, 0.9 * a});
        PrimDraw::line(canvas, std::vector<Vec2>{top, left, bottom}, {0.75, 0.55, 1, a});
        PrimDraw::line(canvas, std::vector<Vec2>{top, right, bottom}, {0.75, 0.55, 1, a});
        for (int i = 0; i < 3; i++) {
            double from = -4 * _clock + TAU * i / 3;
            PrimDraw::arc(canvas, {}, RIFT_R * 0.8, from, from + 1.2, 10, {0.6, 0.4, 1, 0.6 * a}, 1.5, {1, 0.5});
        }
    }
    Ref<DemonKit> _kit;
    std::vector<std::pair<Ref<Actor>, int>> _struck;  // enemies and how often each was hit
    double _left = RIFT_TIME, _next = 0, _clock = 0;
};

DemonKit::DemonKit(Player* hero) : ClassKit(hero) { hero->demon = this; }
DemonKit::~DemonKit() = default;

double DemonKit::pv(Id passive, Id key) const { return hero->passive(passive) > 0 ? hero->pval(passive, key) : 0; }

void DemonKit::tick(double delta) {
    count_down(blink_left, delta);
    count_down(_swift_left, delta);
    if (count_down(form_left, delta))
        end_form(true);
    if (immolate_on)
        _tick_aura(delta);
}

void DemonKit::reset() {
    set_immolate(false);
    _soul_stacks = 0;
    _swift_left = blink_left = 0;
    if (_decoy)
        _decoy->vanish();
    if (form_on()) {
        form_left = 0;
        end_form();
    }
}

// --- blinks

void DemonKit::on_blink(Vec2 from, Vec2 to) {
    if (hero->has_effect("void_rift"_id))
        _open_rift(to.finite() ? to : from);
    if (hero->has_effect("blink_crit"_id))
        _crit_until = tree().game_time() + BLINK_CRIT_TIME;
    if (hero->has_effect("blink_dodge"_id))
        _dodge_until = tree().game_time() + BLINK_DODGE_TIME * hero->effect_k("blink_dodge"_id);
    if (hero->passive("swift_shadow"_id) > 0)
        _swift_left = pv("swift_shadow"_id, "time"_id);
    if (hero->passive("shadow_image"_id) > 0) {
        if (_decoy)
            _decoy->vanish();
        auto* decoy = (new DemonDecoy)->setup(hero, pv("shadow_image"_id, "time"_id), pv("shadow_image"_id, "life"_id));
        _decoy = Combat::add_air(decoy, from);
    }
}

double DemonKit::dodge_pct() const {
    double percent =
        pv("evasion"_id, "dodge"_id) + hero->mstat("dodge"_id) + (tree().game_time() < _dodge_until ? BLINK_DODGE : 0);
    return std::min(percent, StatBlock::DODGE_CAP);
}

bool DemonKit::evade(Vec2 from, bool pierce) {
    if (pierce)
        return false;
    if (blink_left > 0)
        return true;
    if (Random::shared().real() * 100 >= dodge_pct())
        return false;
    Combat::damage_text(hero->center() - Vec2(0, 16), "闪避", BLINK_COLOR);
    Vec2 side = hero->global_position().distance_to(from) > 1 ? hero->global_position().direction_to(from)
                                                              : -hero->facing_dir();
    if (FxAfterimage* ghost = FxAfterimage::snapshot(hero, BLINK_COLOR))
        ghost->set_position(ghost->position() + side * 10);
    hero->anim->flash(0.08, BLINK_COLOR);
    Sfx::play("whirl_whoosh"_id, -10, 0.15);
    return true;
}

bool DemonKit::take_crit() {
    if (_crit_next)
        return true;
    if (_crit_until <= 0 || tree().game_time() > _crit_until)
        return false;
    _crit_until = 0;
    return true;
}

double DemonKit::gear_mult() const {
    return _damage_bonus > 0 && tree().game_time() < _damage_bonus_until ? 1 + _damage_bonus : 1;
}

void DemonKit::gain_steal(double share, double seconds) {
    if (tree().game_time() >= _damage_bonus_until)
        _damage_bonus = 0;
    _damage_bonus = std::max(_damage_bonus, share);
    _damage_bonus_until = tree().game_time() + seconds;
}

double DemonKit::move_mult() const { return _swift_left > 0 ? 1 + pv("swift_shadow"_id, "move"_id) / 100 : 1; }

int DemonKit::extra_charges() const { return hero->effect_level("void_charge"_id); }

std::vector<Actor*> DemonKit::in_lane(Vec2 a, Vec2 b, double width) {
    Vec2 way = b - a;
    double length = std::max(way.length_squared(), 1e-6);
    std::vector<Actor*> found = Combat::enemies();
    std::erase_if(found, [&](Actor* enemy) {
        Vec2 at = enemy->global_position();
        Vec2 near = a + way * std::clamp((at - a).dot(way) / length, 0.0, 1.0);
        return near.distance_to(at) > width + enemy->radius;
    });
    return found;
}

void DemonKit::blink_echo(Vec2 a, Vec2 b, double mult) {
    if (!hero->in_tree() || !hero->has_effect("blink_echo"_id))
        return;
    mult *= ECHO_MULT * hero->effect_k("blink_echo"_id);
    hero->later(ECHO_DELAY, [this, a, b, mult] {
        Vec2 dir = dir_or_right(a, b);
        int puffs = std::clamp(int(a.distance_to(b) / 18), 2, 10);
        for (int i = 0; i < puffs; i++)
            FxAtmos::motes(a.lerp(b, (i + 0.5) / puffs), 8, 3, "toxic"_id);
        FxAtmos::streaks(a, 4, "toxic"_id, {200, 320}, dir.angle(), 0.2);
        DamageSource now(hero, "fx:blink_echo"_id);
        for (Actor* enemy : in_lane(a, b, LANE))
            if (!enemy->dead && Combat::awake(enemy)) {
                hero->deal_damage(enemy, mult, 0, dir);
                FxArt::spark_hit(enemy->center(), "toxic"_id, dir, 3);
            }
    });
}

// --- scars

int DemonKit::_scar_max() const { return SCAR_BASE + int(pv("scar_mastery"_id, "max"_id)); }

std::pair<int, double> DemonKit::scar_status(const Actor* target) const {
    if (!target || !target->has_mark("dh_scars"_id))
        return {0, 0};
    double left = SCAR_KEEP - (tree().game_time() - target->mark("dh_scar_at"_id).num(-999));
    return left < 0 ? std::pair{0, 0.0} : std::pair{target->mark("dh_scars"_id).whole(), left};
}

void DemonKit::add_scar(Actor* target, double per) {
    if (!target || target->dead || per <= 0)
        return;
    int layers = scar_status(target).first + 1;
    target->set_mark("dh_scars"_id, layers);
    target->set_mark("dh_scar_at"_id, tree().game_time());
    target->set_mark("dh_scar_mult"_id, per);
    FxArt::follow(target, "toxic"_id, 18 + 4 * layers, 0.4 + 0.08 * layers, 0.3, {0, -target->body_height / 2}, 0.6);
    if (layers >= _scar_max())
        detonate(target);
}

int DemonKit::detonate(Actor* target, double mult) {
    int layers = scar_status(target).first;
    if (layers == 0 || target->dead)
        return 0;
    double per = target->mark("dh_scar_mult"_id).num(SCAR_MULT);
    target->clear_mark("dh_scars"_id);
    double more = pv("scar_mastery"_id, "dmg"_id) + hero->mstat("scar_dmg"_id);
    Vec2 dir = dir_or_right(hero->global_position(), target->global_position());
    {
        DamageSource now(hero, "sk:void_step"_id);
        _crit_next = true;
        hero->deal_damage(target, layers * per * mult * (1 + more / 100), 10, dir);
        _crit_next = false;
    }
    FxArt::explode(target->center(), 14 + 4 * layers, "toxic"_id, layers < SCAR_BASE ? 1 : 2);
    FxArt::spark_hit(target->center(), "toxic"_id, dir, 4 + layers);
    Combat::damage_text(target->center() - Vec2(0, 14), text::format("引爆 ×%d", {layers}), BLINK_COLOR);
    Sfx::play("hit_heavy"_id, -4, 0.15);
    GameFeel::shake(0.1 + 0.03 * layers);
    if (hero->has_effect("scar_refund"_id) && Random::shared().chance(SCAR_REFUND * hero->effect_k("scar_refund"_id)))
        if (Skill* step = hero->skill("void_step"_id); step && step->refund())
            Combat::damage_text(hero->center() - Vec2(0, 18), "+1 虚空步", BLINK_COLOR);
    return layers;
}

// --- rifts

void DemonKit::_open_rift(Vec2 at) {
    std::erase_if(_rifts, [](auto& rift) { return !rift || rift->is_freeing(); });
    while (_rifts.size() >= RIFT_MAX) {
        _rifts.front()->queue_free();
        _rifts.erase(_rifts.begin());
    }
    _rifts.push_back(Combat::add_ground(new VoidRift(this), at));
    FxArt::flash(at, "magic"_id, 40);
    FxAtmos::swirl(at, 24, 14, "magic"_id);
    Sfx::play("shadow_inhale"_id, -6, 0.1);
}

double DemonKit::_rift_amount() const {
    return hero->hand_avg() * RIFT_MULT * SetFx::soften(hero->power_raw()) * form_mult();
}

// --- kills, changes of the hand, status icons

void DemonKit::on_kill() {
    if (form_on() && _form_extension < FORM_EXTEND_MAX && hero->has_effect("form_extend"_id)) {
        double more = std::min(FORM_EXTEND * hero->effect_k("form_extend"_id), FORM_EXTEND_MAX - _form_extension);
        _form_extension += more;
        form_left += more;
        if (Skill* form = hero->skill("metamorph"_id))
            form->cd_left += more;  // the skill's cooldown includes the duration of the form
    }
}

// With the gear effect "cross_slash" and two weapons, every CROSS_EVERY-th skill that the hero uses has more weapon
// damage, and he swings both weapons. Basic attacks count, too.
void DemonKit::on_hand_change() {
    if (!hero->has_effect("cross_slash"_id) || ++_hand_changes < CROSS_EVERY)
        return;
    _hand_changes = 0;
    hero->weapon.dmg *= hero->effect_mult("cross_slash"_id, CROSS_MULT);
    hero->rig->swing_off();
    Combat::damage_text(hero->center() - Vec2(0, 22), "交叉斩", FEL_COLOR);
    Sfx::play("shadow_claw"_id, -4);
}

void DemonKit::status(std::vector<StatusEntry>& list) const {
    double stolen = _damage_bonus_until - tree().game_time();
    if (_damage_bonus > 0 && stolen > 0)
        list.push_back({.left = stolen, .letter = "夺", .color = {0.45, 0.1, 0.25}});
    if (double left = _soul_left(); left > 0)
        list.push_back({.left = left, .letter = "灼", .color = {0.5, 0.18, 0.06}, .count = _soul_stacks});
}

void DemonKit::monster_status(const Monster* monster, std::vector<StatusEntry>& list) const {
    if (auto [layers, left] = scar_status(monster); layers > 0)
        list.push_back({.key = "scar", .left = left, .letter = "痕", .color = {0.2, 0.5, 0.12}, .count = layers});
    if (double weak = monster->mark("dh_stolen_until"_id).num(-1) - tree().game_time(); weak > 0)
        list.push_back({.key = "stolen", .left = weak, .letter = "弱", .color = {0.4, 0.12, 0.3}});
}

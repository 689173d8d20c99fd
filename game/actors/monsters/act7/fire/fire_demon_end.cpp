// Death of the fire demon: he cools down to coal, cracks, and falls into a heap that keeps smoking.
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "game/actors/monsters/act7/fire/fire_demon.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/flying/fx_particles.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/fx_parts.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/looks/demon_fx.h"

using chance::from;

static const std::string PICTURES = "assets/placeholder/monsters/act7/fire_demon_";

// Returns the pieces into which his body breaks, with their positions in the standing body and in the heap. It is empty
// if the file is missing.
static const Dict& layout() {
    static const auto* read = new Dict(json::parse(files::read_or(PICTURES + "pieces.json")).value.dict());
    return *read;
}

void FireDemon::_death_show() {
    Sfx::play("demon_death"_id);
    GameFeel::shake(0.6);
    GameFeel::flash(DemonFx::PALE, 0.35);
    anim->flash(0.12);
    anim->jitter(3, 0.6);
    anim->pose_stretch = 3;
    _rage(true);
    FxLib::glow(center(), 40, FxLib::GLOW_RAGE);
    auto* embers = parts::particles(global_position(), {.gravity = 200, .drag = 1, .additive = true, .air = true});
    for (int i = 0, n = FxLib::n(30); i < n; i++)
        embers->emit({from(-20, 20), -from(20, 80)}, {from(-80, 80), -from(20, 90)}, from(0.5, 1), FxLib::EMBER,
                     FxLib::EMBER_DARK, i % 3 ? 1 : 2, from(20, 80));
    tween("end"_id)
        .wait(0.3)
        .call([this] {
            Sfx::play("fire_extinguish"_id);
            _rage(false);
            _smoking = BODY;
        })
        .to(1, [this](double t) { _heat(1 - t); })
        .call([this] {
            anim->set_base(Texture::load(PICTURES + "charred.png"));
            anim->tint = WHITE;
        })
        .to(0.25, [this](double t) { anim->pose_stretch = std::round(lerp(3, -3, t)); })
        .wait(0.1)
        .call([this] { _crack(); })
        .wait(0.15)
        .call([this] { _crumble(); });
}

void FireDemon::_crack() {
    body->hide();
    Sfx::play("kill_shatter"_id, -2);
    GameFeel::shake(0.35);
    FxLib::glow(center(), 30, FxLib::GLOW_RAGE);
    FxArt::bits(center(), "hell"_id, "spark"_id, 8, {40, 120}, {0.3, 0.5}, 0, 1.4, -PI / 2);
    _pieces = visual->add_child(new Node2D);
    Texture sheet = Texture::load(PICTURES + "pieces.png");
    for (const Value& piece : layout().list("pieces"_id)) {
        List cut = piece.dict().list("r"_id);
        auto* sprite = _pieces->add_child(new Sprite(sheet));
        sprite->region = {cut.get(0).num(), cut.get(1).num(), cut.get(2).num(), cut.get(3).num()};
        sprite->set_position(to_vec(piece.dict()["from"_id]));
    }
    auto& shudder = _pieces->tween("shudder"_id);
    for (int side : {1, -1, 1, -1, 0})
        shudder.call([pieces = _pieces.get(), side] { pieces->set_position({side, 0}); }).wait(0.035);
}

void FireDemon::_crumble() {
    constexpr double GRAVITY = 900, BOUNCE = 0.05;  // px/s²; s that a piece bounces up, and the same time down
    double last = 0;
    List pieces = layout().list("pieces"_id);
    for (int i = 0; i < pieces.size(); i++) {
        Dict piece = pieces[i].dict();
        auto* sprite = static_cast<Sprite*>(_pieces->child(i));
        Vec2 start = sprite->position(), to = to_vec(piece["to"_id]);
        double turn = piece.num("rot"_id) * PI / 2, delay = from(0, 0.12) + (piece.flag("head"_id) ? 0.1 : 0);
        double seconds = std::clamp(std::sqrt(2 * std::max<double>(to.y - start.y, 4) / GRAVITY), 0.18, 0.5);
        sprite->tween("fall"_id)
            .wait(delay)
            .to(seconds,
                [=](double t) {
                    sprite->set_position(Vec2(lerp(start.x, to.x, t), lerp(start.y, to.y, t * t)).round());
                    sprite->set_rotation(turn * t);
                })
            .call([this, to] {
                Sfx::play("body_thud"_id, -6);
                GameFeel::shake(0.12);
                FxLib::dust(global_position() + to * Vec2(facing, 0), 3, 4);
            })
            .to(BOUNCE, [=](double t) { sprite->set_position(to - Vec2(0, std::round(2 * t))); })
            .to(BOUNCE, [=](double t) { sprite->set_position(to - Vec2(0, std::round(2 - 2 * t))); });
        last = std::max(last, delay + seconds);
    }
    after(last + 0.12, [this] {
        if (_pieces)
            _pieces->queue_free();
        shadow->hide();
        auto* heap = visual->add_child(new Sprite(PICTURES + "rubble.png"));
        heap->centered = false;
        heap->set_position(-to_vec(layout()["pivot"_id]));
        _smoking = HEAP;
        Sfx::play("slam_quake"_id, -6);
        GameFeel::shake(0.3);
        FxLib::dust_ring(global_position(), 22, 30, 90);
        auto* grit = parts::particles(global_position(), {.gravity = 260, .drag = 1.2});
        for (int i = 0, n = FxLib::n(24); i < n; i++)
            grit->emit({from(-50, 50), from(-6, 6)}, {from(-40, 40), from(-20, 10)}, from(0.4, 0.8),
                       i % 2 ? FxLib::ROCK : Color(0.3, 0.27, 0.25), FxLib::ROCK_DARK, i % 3 ? 1 : 2, from(40, 120));
    });
}

void FireDemon::_tick_dead(double delta) {
    if (_smoking == NO_SMOKE || !due(_next, delta, _smoking == BODY ? 0.05 : 0.22) || !on_screen() || FxAtmos::n(1) < 1)
        return;
    Vec2 at = _smoking == BODY ? Vec2(from(-22, 22), 0) : Vec2(facing * from(-45, 45), 0);
    double high = _smoking == BODY ? from(20, 80) : from(2, 18);
    FxAtmos::make(global_position(), false)
        .add(FxAtmos::PUFF, at, {from(-6, 6), 0}, from(0.8, 1.6), 2, from(4, 7), FxAtmos::FIRE_SMOKE, 0, high,
             from(14, 30), 0, 0.8);
    if (chance::of(0.1))
        FxAtmos::make(global_position(), true)
            .add(FxAtmos::DOT, at, {from(-20, 20), 0}, from(0.2, 0.4), 1, 1, FxAtmos::EMBER, 0, high, from(30, 60));
}

#include "game/core/game_feel.h"

#include "engine/canvas/layer.h"
#include "engine/controls/color_box.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/core/tuning.h"

namespace {
double freeze_left = 0, trauma = 0;
Vec2 kick_offset;
int64_t last_us = 0;
Color flash_color = WHITE, vignette_color{1, 0, 0};
double flash_alpha = 0, vignette_alpha = 0, dark_alpha = 0;
Ref<ColorBox> darkness;

constexpr int WIDE = 320, HIGH = 180, BAND = 10, CORNER = 20;  // px in the vignette texture

// Returns a border with round corners for the edges of the screen. It is thin and transparent, so that enemies at the
// edge and warnings on the ground stay visible.
Texture vignette_texture() {
    Image picture(WIDE, HIGH);
    for (int y = 0; y < HIGH; y++)
        for (int x = 0; x < WIDE; x++) {
            Vec2 side{std::min(x, WIDE - 1 - x) + 0.5, std::min(y, HIGH - 1 - y) + 0.5};
            Vec2 in{std::max<double>(CORNER - side.x, 0), std::max<double>(CORNER - side.y, 0)};
            double depth = std::clamp(1 - (CORNER - in.length()) / BAND, 0.0, 1.0);
            picture.set(x, y, Color(1, 1, 1, depth * depth * 0.8));
        }
    return Texture::make(picture, true);
}

// Draws the coloured edges of the screen. It leaves out the transparent middle of the texture, because blending such a
// large area is slow on a phone.
class Vignette : public Control {
    void _draw(Canvas& canvas) override {
        constexpr int SIDE = BAND + 1, REST = HIGH - 2 * CORNER;
        Vec2 scale = size() / _picture.size();
        for (Rect part : {Rect(0, 0, WIDE, CORNER), Rect(0, HIGH - CORNER, WIDE, CORNER), Rect(0, CORNER, SIDE, REST),
                          Rect(WIDE - SIDE, CORNER, SIDE, REST)})
            canvas.region(_picture, {part.position * scale, part.size * scale}, part);
    }
    Texture _picture = vignette_texture();
};

// Updates the effects each frame and draws them above the world and below the interface.
class FeelLayer : public Layer {
public:
    FeelLayer() : Layer(0) {
        name = "GameFeel";
        set_mode(ALWAYS);
    }

protected:
    void _ready() override {
        _edges = new Vignette;
        _flash = new ColorBox(WHITE);
        darkness = new ColorBox(BLACK);
        for (Control* control : std::initializer_list<Control*>{_edges, _flash, darkness.get()}) {
            control->filter = Control::IGNORE;
            control->fill_parent();
            control->hide();
            add_child(control);
        }
    }

private:
    void _frame(double) override {
        int64_t now = Clock::us();
        GameFeel::real_dt = std::clamp((now - last_us) / 1e6, 0.0, 0.1);
        last_us = now;
        double dt = GameFeel::real_dt;

        if (GameFeel::frozen) {
            freeze_left -= dt;
            if (freeze_left <= 0 || !GameFeel::hit_stop_enabled) {
                freeze_left = 0;
                GameFeel::frozen = false;
                tree().set_time_scale("hit_stop"_id, 1);
            }
        }
        trauma = std::max(trauma - GameFeel::TRAUMA_DECAY * dt, 0.0);
        kick_offset *= std::exp(-GameFeel::KICK_RETURN * dt);
        double s = trauma * trauma * GameFeel::MAX_SHAKE_PX;
        Random& random = Random::shared();
        GameFeel::shake_offset = (Vec2(random.range(-s, s), random.range(-s, s)) + kick_offset).round();

        flash_alpha = std::max(flash_alpha - 2.5 * dt, 0.0);
        vignette_alpha = std::max(vignette_alpha - 1.2 * dt, 0.0);
        _flash->set_visible(flash_alpha > 0);
        _flash->modulate = flash_color.with_alpha(flash_alpha);
        dark_alpha = std::max(dark_alpha - dt / GameFeel::OPENING, 0.0);
        darkness->set_visible(dark_alpha > 0);
        darkness->modulate = Color(WHITE, dark_alpha * dark_alpha);
        _edges->set_visible(vignette_alpha > 0);
        _edges->modulate = vignette_color.with_alpha(vignette_alpha);
    }

    Vignette* _edges = nullptr;
    ColorBox* _flash = nullptr;
};
}  // namespace

void GameFeel::hit_stop(int frames) {
    if (!hit_stop_enabled || frames <= 0)
        return;
    freeze_left = std::max(freeze_left, frames * FRAME);
    frozen = true;
    tree().set_time_scale("hit_stop"_id, 0);
}

void GameFeel::shake(double amount) { trauma = std::clamp(trauma + amount * Tuning::f("shake_mult"_id), 0.0, 1.0); }

void GameFeel::kick(Vec2 direction, double px) {
    if (direction == Vec2())
        return;
    kick_offset = (kick_offset - direction.normalized() * (px * Tuning::f("camera_kick"_id))).limit_length(MAX_KICK_PX);
}

void GameFeel::flash(Color color, double strength) {
    if (!Tuning::b("screen_flash"_id))
        return;
    flash_color = color;
    flash_alpha = std::max(flash_alpha, strength);
}

void GameFeel::vignette(Color color, double strength) {
    vignette_color = color;
    vignette_alpha = std::max(vignette_alpha, strength);
}

void GameFeel::fade_from_black() {
    dark_alpha = 1;
    // A frame may be drawn before the next call of _frame(), so the screen has to be dark already.
    if (darkness) {
        darkness->show();
        darkness->modulate = WHITE;
    }
}

void GameFeel::start() {
    if (!tree().root()->find("GameFeel"_id))
        tree().root()->add_child(new FeelLayer);
    last_us = Clock::us();
}

void GameFeel::reset() {
    hit_stop_enabled = frozen = false;
    night = night_town = 0.76;
    freeze_left = trauma = flash_alpha = vignette_alpha = dark_alpha = real_dt = 0;
    kick_offset = shake_offset = {};
}

#include "game/ui/hud/virtual_button.h"

#include "game/actors/player/skills/skill.h"
#include "game/ui/ui_kit.h"

namespace {

struct Ring {
    double from;  // smallest button radius that uses this ring
    const char* name;
    double width;  // width of the ring in its texture, px
};
constexpr Ring RINGS[] = {{33, "ring_attack", 8}, {24, "ring_skill", 6}, {0, "ring_small", 5}};

const Ring& ring_for(double radius) {
    return *std::ranges::find_if(RINGS, [radius](const Ring& ring) { return radius >= ring.from; });
}

void centered(Canvas& canvas, Vec2 at, const std::string& text, double size, Color color) {
    if (!text.empty())
        canvas.text(at + Vec2(-40, Font::ascent(size) - Font::height(size) / 2), 80, Align::CENTER, text, size, color,
                    1, Color(0, 0, 0, 0.7 * color.a));
}

// Draws the remaining part of a cooldown as a sector, clockwise from the top.
void pie(Canvas& canvas, Vec2 c, double r, double share, Color color) {
    constexpr int PARTS = 32;
    double angle = TAU * std::min(share, 0.995);
    std::vector<Vec2> points{c};
    for (int i = 0; i <= PARTS; i++)
        points.push_back(c + Vec2::from_angle(-PI / 2 + angle * i / PARTS) * r);
    canvas.polygon(points, color);
}

}  // namespace

VirtualButton::VirtualButton() { filter = IGNORE; }

void VirtualButton::place(Vec2 center, double r) {
    radius = r;
    set_position(center - Vec2(r, r));
    set_size({2 * r, 2 * r});
}

Vec2 VirtualButton::center_global() const { return screen_rect().center(); }

bool VirtualButton::hit(Vec2 screen) const {
    return square ? screen_rect().grow(3).has(screen) : screen.distance_to(center_global()) <= radius + 5;
}

void VirtualButton::set_skill(Skill* skill) {
    if (_skill.get() == skill)
        return;
    _skill = skill;
    _glow = 0;
    _affordable = true;
    _update_skill(0);
    queue_redraw();
}

void VirtualButton::_frame(double delta) {
    if (held)
        held_time += delta;
    else
        held_time = 0;
    if (notify != _notified) {
        _notified = notify;
        _clock = 0;
    }
    if (notify > 0) {
        _clock += delta;
        if (_slow_clock.step() > 0 || (square && _shine() < 1))
            queue_redraw();
    }
    if (_skill)
        _update_skill(delta);
}

void VirtualButton::_update_skill(double delta) {
    bool affordable = !_skill || _skill->affordable();
    double ratio = _skill && _skill->cd_left > 0 ? _skill->cooldown_ratio() : 0;
    if (ratio <= 0.02)
        ratio = 0;
    int seconds = ratio > 0 ? int(std::ceil(_skill->cd_left)) : 0;
    double glow = glow_when_affordable && affordable && !_affordable ? 1 : std::max(0.0, _glow - 1.6 * delta);
    if (affordable != _affordable || std::abs(ratio - _ratio) > 0.002 || (ratio == 0) != (_ratio == 0) ||
        seconds != _seconds || glow != _glow)
        queue_redraw();
    else
        ratio = _ratio;  // keep the old value until the change is large enough to redraw
    _affordable = affordable;
    _ratio = ratio;
    _seconds = seconds;
    _glow = glow;
}

void VirtualButton::_draw(Canvas& canvas) {
    constexpr double EMPTY = 0.22;  // opacity of an empty skill button, relative to the normal one
    bool empty = !square && !_skill && label->empty();
    double r = radius, a = empty ? alpha * EMPTY : alpha;
    Vec2 c = size() * 0.5;
    bool down = is_down();
    const Ring& ring = ring_for(r);
    Texture picture = square ? Texture() : UiKit::tex(std::string(ring.name) + (down ? "_down" : ""));
    double inner = square ? r - 1 : r - (picture ? ring.width * 2 * r / picture.width() : ring.width / 2) + 1;
    if (square) {
        Box box = UiKit::nine_cached(down ? "button_pressed" : "button", 6);
        box.tint = Color(1, 1, 1, a);
        box.draw(canvas, {Vec2(), size()});
    } else {
        canvas.circle(c, inner, {0.1, 0.07, 0.06, (down ? 0.78 : 0.5) * a});
    }

    double ratio = _ratio;
    if (!_skill)
        ratio = cooldown_total > 0 ? cooldown_left / cooldown_total : 0;
    bool disabled = count == 0 || (_skill && !_affordable);
    double face = disabled ? 0.45 * a : a, pulse = 0.5 + 0.5 * std::sin(4 * _clock);
    if (Texture icon = _skill ? _skill->icon() : Texture()) {
        Vec2 drawn = icon.size() * std::max(0.5, std::floor((2 * r - 8) / icon.width()));
        canvas.texture(icon, Rect((c - drawn * 0.5).floor(), drawn), Color(1, 1, 1, face));
    } else {
        std::string words = label->empty() && _skill ? _skill->short_name : label.get();
        Color color = notify > 0 ? TEXT_COLOR.lerp({1, 0.86, 0.4}, pulse) : label_color.get();
        centered(canvas, c, words, label_size, color.with_alpha(face * color.a));
    }
    if (disabled && !square)
        canvas.circle(c, inner, {0.3, 0.3, 0.3, 0.45 * a});
    if (ratio > 0.02)
        pie(canvas, c, inner, ratio, {0, 0, 0, 0.55 * a});
    if (picture)
        canvas.texture(picture, Rect(Vec2(), size()), Color(1, 1, 1, a));
    else if (!square)
        canvas.ring(c, r - 1, {0.6, 0.5, 0.36, a}, 2);
    if (ratio > 0.02 && _skill)
        centered(canvas, c, std::to_string(_seconds), 14, WHITE);
    centered(canvas, c + (square ? Vec2(0, size().y / 2 - 5) : Vec2(0.55 * r, 0.6 * r)), key_hint, 9,
             TEXT_COLOR.with_alpha(a));
    if (count >= 0)
        centered(canvas, c + Vec2(0, 0.62 * r), std::to_string(count), 10, TEXT_COLOR.with_alpha(a));
    if (_glow > 0)
        canvas.ring(c, r + 2, {1, 0.6, 0.2, _glow}, 3);
    if (lit)
        canvas.ring(c, r + 1.5, {0.55, 1, 0.3, 0.9 * a}, 3);
    if (notify > 0)
        _draw_notice(canvas, c, r);
    if (held && drag_vec->length() > 4)
        canvas.circle(c + drag_vec->limit_length(r), 6, accent->with_alpha(0.9));
}

void VirtualButton::_draw_notice(Canvas& canvas, Vec2 c, double r) {
    constexpr Color GOLD{1, 0.82, 0.35};
    double k = 0.5 + 0.5 * std::sin(4 * _clock), w = size().x, h = size().y;
    for (int i = 0; i < 4; i++) {
        double strength = (1 - 0.24 * i) * (0.55 + 0.45 * k) * alpha;
        if (square)
            canvas.frame(Rect(Vec2(), size()).grow(i), GOLD.lightened(0.3 * (1 - k)).with_alpha(strength), 1);
        else
            canvas.ring(c, r + 1.5 + i, GOLD.with_alpha(strength), 1);
    }
    if (square && _shine() < 1) {  // a slanted light streak that runs across the button
        double x = lerp(-h / 2, w, _shine());
        auto kept = [&](double at) { return std::clamp(at, 2.0, w - 2); };
        std::vector<Vec2> band{{kept(x + h / 2), 2}, {kept(x + h / 2 + 6), 2}, {kept(x + 6), h - 2}, {kept(x), h - 2}};
        canvas.polygon(band, std::vector<Color>(4, Color(1, 1, 0.9, 0.25 * alpha)));
    }
    double hop = std::fmod(_clock, 1.6);
    Vec2 at{w - 2, 2 - (hop < 0.3 ? std::sin(hop / 0.3 * PI) * 2 : 0)};
    canvas.circle(at, 6, {0.2, 0.03, 0.02});
    canvas.circle(at, 5, {0.86, 0.12, 0.1});
    canvas.circle(at + Vec2(-1.5, -2), 1.2, {1, 0.6, 0.55, 0.8});
    centered(canvas, at, notify > 9 ? "9+" : std::to_string(notify), 8, WHITE);
}

#include "game/actors/monsters/status_overlay.h"

#include "engine/tree/clock.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/skills/skill.h"
#include "game/bodies/ailment.h"
#include "game/bodies/body_animator.h"
#include "game/ground/ground.h"

StatusOverlay::StatusOverlay(Monster* monster) : _monster(monster) {}

// The overlay is usually drawn in front of all bodies. In two cases it is drawn behind the bodies that are in front
// of the monster: in a crowd, so that life bars don't hide the hero; and while the monster stands in a heap of earth.
void StatusOverlay::_frame(double) {
    Player* hero = _monster->_player();
    z = (hero && hero->in_crowd) || _monster->_in_heap() ? 0 : 1;
    queue_redraw();
}

void StatusOverlay::_draw(Canvas& canvas) {
    if (_monster->dead)
        return;
    _monster->_draw_overlay(canvas);
    if (_monster->hidden)
        return;
    _monster->_draw_heap(canvas);
    _monster->_draw_status(canvas);
}

// Most monsters that come out of the ground, or dig themselves in, stand in a heap of earth or snow. Bosses don't.
bool Monster::_in_heap() const { return anim->pose_stretch < -4 && !is_boss() && body->input("wade"_id) < 1; }

void Monster::_draw_heap(Canvas& canvas) {
    if (!_in_heap())
        return;
    constexpr Color SNOW[] = {{0.86, 0.91, 0.98}, {0.64, 0.72, 0.86}, {0.36, 0.44, 0.62}},
                    EARTH[] = {{0.5, 0.4, 0.3}, {0.36, 0.28, 0.21}, {0.22, 0.17, 0.14}};
    const Color* tones = Ground::here().snowy() ? SNOW : EARTH;
    // The heap consists of three clods. `at` and `wide`: a clod's centre and half its width, as shares of half the
    // heap's width; `high`: px.
    constexpr struct { double at, wide, high; } CLODS[] = {{-0.62, 0.38, 4}, {-0.1, 0.46, 7}, {0.52, 0.48, 5}};
    int half = int(std::max(radius, def.num("shadow"_id) / 2)) + 4;
    double out = std::min(-2 * anim->pose_stretch / body_height, 1.0);
    for (int x = -half; x <= half; x++) {
        double high = 0;
        bool lit = false;  // this column belongs to the left, lit side of a clod
        for (const auto& clod : CLODS) {
            double aside = (double(x) / half - clod.at) / clod.wide,
                   rise = clod.high * out * std::sqrt(std::max(1 - aside * aside, 0.0));
            if (rise > high) {
                high = rise;
                lit = aside < 0.3;
            }
        }
        double top = -std::round(high), foot = std::round(3 * std::sqrt(1 - double(x * x) / (half * half + 1)));
        canvas.rect({double(x), top, 1, foot - top}, tones[1]);
        canvas.rect({double(x), top, 1, lit ? 3.0 : 1.0}, tones[0]);
        canvas.rect({double(x), foot - 1, 1, 1}, tones[2]);
    }
}

static void zigzag(Canvas& canvas, Vec2 at, int steps, Color color) {
    for (int i = 0; i < steps; i++)
        canvas.rect({at.x + (i % 2 ? 1 : 0), at.y + i, 1, 1}, color);
}

// Draws a shield around a body: only the lit part of its outline and the part opposite, so that the shields of a crowd
// don't become a tangle. `half`: half its size, px.
static void bubble(Canvas& canvas, Vec2 center, Vec2 half) {
    constexpr int PARTS = 28;
    constexpr double LIGHT = -TAU / 3, WIDTH = 0.08;  // rad, direction of the light; share of `half`
    canvas.set_transform(center, 0, half);
    for (int i = 0; i < PARTS; i++) {
        double from = TAU * i / PARTS, shine = std::pow(std::cos(from - LIGHT), 6);
        if (shine > 0.05)
            canvas.arc({}, 1, from, from + TAU / PARTS, 2, {1.0, 0.3, 0.3, 0.7 * shine}, WIDTH);
    }
    canvas.set_transform(Vec2());
}

// Draws broken ice round a body that stands at `foot`. `size` is half the width and the full height of the ice.
static void ice(Canvas& canvas, Vec2 foot, Vec2 size) {
    constexpr Vec2 RIM[] = {{-0.95, -0.1}, {-1.05, -0.5}, {-0.75, -0.95}, {-0.4, -0.8}, {-0.05, -1.12}, {0.3, -0.86},
                            {0.65, -1},    {1.05, -0.45}, {0.95, -0.05},  {0.35, 0.06}, {-0.45, 0.08}};
    constexpr Vec2 LIT[] = {{-1.05, -0.5}, {-0.75, -0.95}, {-0.4, -0.8}, {-0.5, -0.1}, {-0.95, -0.1}};
    auto scaled = [=](std::span<const Vec2> shape) {
        std::vector<Vec2> points;
        for (Vec2 point : shape)
            points.push_back((foot + point * size).round());
        return points;
    };
    std::vector<Vec2> rim = scaled(RIM);
    canvas.polygon(rim, {0.6, 0.88, 1.0, 0.35});
    canvas.polygon(scaled(LIT), {0.9, 0.98, 1.0, 0.25});
    canvas.polyline(std::span(rim).subspan(1, 6), {0.9, 0.98, 1.0, 0.8});  // the lit edge
}

void Monster::_draw_status(Canvas& canvas) {
    double lift = std::round(air_height() + hover), top = -body_height - lift, wide = radius + 1;
    int64_t now = Clock::ms();
    if (is_frozen())
        ice(canvas, {0, -lift}, {std::max(wide, def.num("shadow"_id) / 2 + 2), body_height});
    if (burn_stacks > 0 && burn_left > 0)
        for (int i = 0; i < burn_stacks; i++) {
            double x = std::round(-wide + (i + 0.5) * wide * 2 / burn_stacks), h = 2 + (now / 70 + i * 3) % 3;
            canvas.rect({x, -lift - body_height * 0.3 - h, 1, h},
                        (now / 90 + i) % 2 ? Color(1, 0.85, 0.3) : Color(1, 0.5, 0.12));
        }
    if (shock_left > 0 && now / 33 % 3 != 0)
        zigzag(canvas, {std::round(std::sin(now * 0.011) * wide), top + body_height * 0.4}, 5, {0.78, 0.62, 1.0});
    double beside = -4 * (curse_count() - 1);
    for (const Curse& curse : curses)
        if (curse.id) {
            Vec2 p(beside, top - 8);
            Color color = curse_color(curse.id);
            beside += 8;
            canvas.rect({p.x - 1, p.y, 3, 1}, color);
            canvas.rect({p.x, p.y - 1, 1, 3}, color);
            canvas.rect({p.x, p.y, 1, 1}, color.lightened(0.6));
        }
    if (shield_hp > 0)
        bubble(canvas, {0, -lift - body_height * 0.5}, {radius + 4, body_height * 0.5 + 2});
    if (is_stunned() && !is_frozen() && prison_left <= 0)
        for (int i = 0; i < 3; i++) {
            double a = now * 0.005 + i * TAU / 3;
            canvas.rect({std::round(std::cos(a) * 6), std::round(top - 4 + std::sin(a) * 2), 1, 1}, {1, 0.95, 0.4});
        }
    if (is_feared()) {
        canvas.rect({0, top - 9, 2, 4}, {0.75, 0.45, 1.0});
        canvas.rect({0, top - 4, 2, 1}, {0.75, 0.45, 1.0});
    }
    if (is_vulnerable() && now / 200 % 2)
        zigzag(canvas, {0, top + body_height * 0.3}, 7, {1.0, 0.25, 0.2});
    if (is_slowed())
        for (int i = -1; i <= 1; i++)
            canvas.rect({i * (radius - 1), i ? -1 : 1, 1, 1},
                        chill_left > 0 ? Color(0.85, 0.97, 1.0) : Color(0.7, 0.75, 0.8));
    if (life < max_life && head_bar) {
        double w = body_height > 40 ? 24 : 12;
        Color frame = champion ? Color(0.4, 0.55, 1.0) : Color(0, 0, 0, 0.55);
        if (elite) {
            w = 22;
            frame = {0.85, 0.65, 0.2};
        }
        canvas.rect({-w / 2 - 1, top - 5, w + 2, 3}, frame);
        canvas.rect({-w / 2, top - 4, w, 1}, {0.2, 0.05, 0.05});
        canvas.rect({-w / 2, top - 4, std::round(w * life / max_life), 1}, {0.9, 0.15, 0.1});
    }
}

std::vector<StatusEntry> Monster::status_list() const {
    std::vector<StatusEntry> list;
    auto add = [&](Id key, double left, const char* word, Color color, int count = 0, Texture icon = {}) {
        list.push_back({key, left, word, color, icon, count});
    };
    for (const Curse& curse : curses)
        if (curse.id)
            add("curse_" + curse.id.text(), curse.left, "咒", {0.32, 0.14, 0.38}, 0, Skill::icon_for(curse.id));
    if (burn_stacks > 0 && burn_left > 0)
        add("burn"_id, burn_left, "燃", {0.62, 0.16, 0.05}, burn_stacks);
    for (const Node* child : children())
        if (auto* ailment = dynamic_cast<const Ailment*>(child))
            list.push_back(ailment->status());
    if (is_frozen())
        add("freeze"_id, freeze_left, "冻", {0.22, 0.48, 0.72});
    else if (prison_left > 0)
        add("prison"_id, prison_left, "牢", {0.22, 0.48, 0.72}, 0, Skill::icon_for("ice_prison"_id));
    else if (is_stunned())
        add("stun"_id, stun_left, "晕", {0.52, 0.42, 0.1});
    if (chill_left > 0)
        add("chill"_id, chill_left, "寒", {0.16, 0.36, 0.58});
    else if (is_slowed())
        add("slow"_id, slow_left(), "缓", {0.24, 0.3, 0.4});
    if (shock_left > 0)
        add("shock"_id, shock_left, "电", {0.55, 0.5, 0.08});
    if (is_feared() && !cursed("terror"_id))
        add("fear"_id, fear_left, "惧", {0.36, 0.14, 0.42});
    if (is_vulnerable())
        add("vuln"_id, vulnerable_left(), "破", {0.5, 0.2, 0.1});
    if (_taunt_left > 0 && _taunt_by)
        add("taunt"_id, _taunt_left, "挑", {0.45, 0.32, 0.12});
    if (Player* hero = _player())
        hero->monster_status(this, list);
    return list;
}

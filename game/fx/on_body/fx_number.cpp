#include "game/fx/on_body/fx_number.h"

#include "game/fx/chance.h"
#include "game/fx/fx_layers.h"
#include "game/fx/pixel_font.h"

void FxNumber::show(Vec2 at, const std::string& text, bool crit, Color color) {
    auto* number = new FxNumber;
    number->text = text;
    number->crit = crit;
    number->color = color;
    FxLayers::add_air(number, at.round());
}

// Free space around a number, px. Without it, the numbers 41 and 37 side by side would look like 4137.
static constexpr double SPACE_X = 3.5, SPACE_Y = 1.5;
static constexpr float FAINT = 0.25;         // opacity of a number that is on the hero, on a name, or below the HUD
static constexpr double JUST_STARTED = 0.1;  // age up to which a number can jump off the hero or a name, s

Rect FxNumber::_area() const { return {position() - Vec2(_size.x / 2, _size.y - SPACE_Y), _size}; }

bool FxNumber::_is_ascii() const {
    return std::all_of(text.begin(), text.end(), [](char c) { return c > 0; });
}

// If the number has just started on the hero or on the name of a monster, it moves off. Returns true if it came there
// later: it then stays, but must be faint.
bool FxNumber::_avoid_hero_and_names() {
    bool can_move = _clock < JUST_STARTED, is_on_something = false;
    if (Rect area = _area(); hero_area.overlaps(area)) {
        bool right = area.center().x >= hero_area.center().x;
        float aside = right ? hero_area.end().x - area.position.x : hero_area.position.x - area.end().x,
              up = area.end().y - hero_area.position.y;
        is_on_something = !can_move;
        if (can_move && up > std::abs(aside)) {
            set_position(position() + Vec2(aside, 0));
            _velocity.x = std::copysign(_velocity.x, aside);
        } else if (can_move) {
            set_position(position() - Vec2(0, up));
        }
    }
    for (Rect name : name_areas) {
        Rect area = _area();
        if (!name.overlaps(area))
            continue;
        is_on_something = !can_move;
        if (can_move)
            set_position(position() - Vec2(0, area.end().y - name.position.y));
    }
    return is_on_something;
}

// Two numbers that overlap would look like a single, wrong one. So the older of them moves up. If both appeared almost
// at the same time, the upper one does. A number fades when several younger ones have appeared over the same body, and
// when it has moved so far that nobody could tell to whom it belongs.
void FxNumber::_avoid_overlaps() {
    // Two numbers are taken to be over the same body if they started within this distance, horizontally and vertically.
    constexpr double SAME_BODY_X = 18, SAME_BODY_Y = 24;  // px
    // A number fades if there are more than YOUNGER_FADE younger ones over the same body. With YOUNGER_HIDE of them, it
    // is invisible.
    constexpr int YOUNGER_FADE = 2, YOUNGER_HIDE = 5;
    // A number fades if it is farther than FAR_FADE from where it started. At FAR_HIDE, it is invisible. Both distances
    // are doubled for a critical hit.
    constexpr double FAR_FADE = 70, FAR_HIDE = 110;  // px
    bool is_on_something = _avoid_hero_and_names();
    Rect area = _area();
    int younger = 0;
    for (auto next = _live.rbegin(); *next != this; ++next) {
        FxNumber* other = *next;
        if (other->is_freeing())
            continue;
        Rect theirs = other->_area();
        if (theirs.overlaps(area)) {
            bool other_moves = theirs.position.y < area.position.y && _clock - other->_clock < JUST_STARTED;
            if (other_moves) {
                other->set_position(other->position() - Vec2(0, theirs.end().y - area.position.y));
            } else {
                double up = area.end().y - theirs.position.y;
                set_position(position() - Vec2(0, up));
                area.position.y -= float(up);
            }
        }
        Vec2 away = other->_start - _start;
        younger += std::abs(away.x) < SAME_BODY_X && std::abs(away.y) < SAME_BODY_Y;
    }
    double moved = position().distance_to(_start) / (crit ? 2 : 1);
    double crowded = std::clamp(double(younger - YOUNGER_FADE) / (YOUNGER_HIDE - YOUNGER_FADE), 0.0, 1.0);
    double strayed = std::clamp((moved - FAR_FADE) / (FAR_HIDE - FAR_FADE), 0.0, 1.0);
    modulate.a = float((1 - crowded) * (1 - strayed)) * (is_on_something ? FAINT : opacity_in(area));
}

float FxNumber::opacity_in(Rect area) {
    bool is_covered = std::ranges::any_of(covered_areas, [area](Rect covered) { return covered.overlaps(area); });
    return is_covered ? FAINT : 1;
}

FxNumber::~FxNumber() { std::erase(_live, this); }

void FxNumber::_ready() {
    z = FxLayers::OVER_HERO;
    double scale = crit ? 3 : 2;
    double width = _is_ascii() ? PixelFont::text_width(text, scale) : Font::width(text, scale * 5);
    _size = {width + 2 * SPACE_X, 5 * scale + 2 * SPACE_Y};
    _live.push_back(this);
    _velocity = {chance::from(-14, 14), crit ? -64 : -54};
    if (crit)
        life = 1;
    _start = position();
    // Numbers that were created in the same frame are moved apart once, before they are first drawn.
    defer([this] {
        if (_clock == 0 && _live.back() == this)
            _avoid_all_overlaps();
    });
}

bool FxNumber::_is_enlarged() const {
    constexpr float FREE = 8;  // px; if another number is within this distance, this one keeps its normal size
    if (_clock >= (crit ? 0.1 : 0.06))
        return false;
    Rect around = _area().grow(FREE);
    return std::ranges::none_of(_live, [&](FxNumber* other) {
        return other != this && !other->is_freeing() && other->_area().overlaps(around);
    });
}

void FxNumber::_avoid_all_overlaps() {
    for (auto number = _live.rbegin(); number != _live.rend(); ++number)
        (*number)->_avoid_overlaps();
}

void FxNumber::_frame(double delta) {
    _clock += delta;
    if (_clock >= life)
        return queue_free();
    _velocity.y += float(80 * delta);
    set_position(position() + _velocity * delta);
    if (_live.back() == this)  // the youngest number is the last to move, so it does this for all
        _avoid_all_overlaps();
    queue_redraw();
}

void FxNumber::_draw(Canvas& canvas) {
    if (_clock > life - 0.2 && int(_clock * 30) % 2 == 0)
        return;
    int scale = (crit ? 3 : 2) + _is_enlarged();
    double shake = 0;
    if (crit && _clock < 0.2)
        shake = int(_clock * 40) % 2 == 0 ? 1 : -1;
    Color shown = crit && _clock < 0.06 ? WHITE : color;
    if (_is_ascii()) {
        Vec2 corner(-PixelFont::text_width(text, scale) / 2 + shake, -5 * scale);
        PixelFont::draw(canvas, text, corner.round(), scale, shown);
    } else {
        double size = scale * 5;
        canvas.text({-60 + shake, 0}, 120, Align::CENTER, text, size, shown, 1, PixelFont::OUTLINE);
    }
}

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
static constexpr double BESIDE = 3.5, ABOVE = 1.5;
static constexpr float POPS = 8;       // a number is drawn larger at first if no other one is within this distance, px
static constexpr float BEHIND = 0.25;  // opacity of a number that is on the hero, on a name, or below the HUD

Rect FxNumber::_area() const { return {position() - Vec2(_room.x / 2, _room.y - ABOVE), _room}; }

bool FxNumber::_plain() const {
    return std::all_of(text.begin(), text.end(), [](char c) { return c > 0; });
}

// Two numbers that overlap would look like a single, wrong one. So the older of them moves up. If both appeared almost
// at the same time, the upper one does. A number fades when several younger ones have appeared over the same body, and
// when it has moved so far that nobody could tell to whom it belongs.
void FxNumber::_make_room() {
    // Numbers are taken to be over the same body if they started within this distance of each other, horizontally and
    // vertically.
    constexpr double NEAR = 18, ABOUT = 24;  // px
    // If there are more than READ younger numbers over the same body, this one fades. With GONE of them, it is
    // invisible.
    constexpr int READ = 2, GONE = 5;
    // If the number is farther than HIS from where it started, it fades. At the distance NOBODYS it is invisible. Both
    // are doubled for a critical hit.
    constexpr double HIS = 70, NOBODYS = 110;  // px
    constexpr double BEGINS = 0.1;             // a number of at most this age has just started, s
    Rect area = _area();
    bool behind = false;
    if (hero.overlaps(area)) {
        bool right = area.center().x >= hero.center().x;
        float aside = right ? hero.end().x - area.position.x : hero.position.x - area.end().x,
              up = area.end().y - hero.position.y;
        behind = _clock >= BEGINS;
        if (!behind && up > std::abs(aside)) {
            set_position(position() + Vec2(aside, 0));
            _velocity.x = std::copysign(_velocity.x, aside);
        } else if (!behind) {
            set_position(position() - Vec2(0, up));
        }
        area = _area();
    }
    for (Rect name : names) {
        if (!name.overlaps(area))
            continue;
        behind = _clock >= BEGINS;
        if (!behind)
            set_position(position() - Vec2(0, area.end().y - name.position.y));
        area = _area();
    }
    int younger = 0;
    for (auto other = _live.rbegin(); *other != this; ++other) {
        if ((*other)->is_freeing())
            continue;
        Rect beside = (*other)->_area();
        if (beside.overlaps(area) && beside.position.y < area.position.y && _clock - (*other)->_clock < BEGINS) {
            (*other)->set_position((*other)->position() - Vec2(0, beside.end().y - area.position.y));
        } else if (beside.overlaps(area)) {
            double up = area.end().y - beside.position.y;
            set_position(position() - Vec2(0, up));
            area.position.y -= float(up);
        }
        Vec2 away = (*other)->_began - _began;
        younger += std::abs(away.x) < NEAR && std::abs(away.y) < ABOUT;
    }
    double crowded = std::clamp(double(younger - READ) / (GONE - READ), 0.0, 1.0);
    double strayed = std::clamp((position().distance_to(_began) / (crit ? 2 : 1) - HIS) / (NOBODYS - HIS), 0.0, 1.0);
    modulate.a = float((1 - crowded) * (1 - strayed)) * (behind ? BEHIND : seen(area));
}

float FxNumber::seen(Rect area) {
    return std::any_of(words.begin(), words.end(), [area](Rect told) { return told.overlaps(area); }) ? BEHIND : 1;
}

FxNumber::~FxNumber() { std::erase(_live, this); }

void FxNumber::_ready() {
    z = FxLayers::OVER_HERO;
    double scale = crit ? 3 : 2, width = _plain() ? PixelFont::text_width(text, scale) : Font::width(text, scale * 5);
    _room = {width + 2 * BESIDE, 5 * scale + 2 * ABOVE};
    _live.push_back(this);
    _velocity = {chance::from(-14, 14), crit ? -64 : -54};
    if (crit)
        life = 1;
    _began = position();
    // Numbers that were created in the same frame are moved apart once, before they are first drawn.
    defer([this] {
        if (_clock == 0 && _live.back() == this)
            _make_all_room();
    });
}

bool FxNumber::_pops() const {
    Rect large = _area().grow(POPS);
    return _clock < (crit ? 0.1 : 0.06) && std::none_of(_live.begin(), _live.end(), [&](FxNumber* other) {
               return other != this && !other->is_freeing() && other->_area().overlaps(large);
           });
}

void FxNumber::_make_all_room() {
    for (auto number = _live.rbegin(); number != _live.rend(); ++number)
        (*number)->_make_room();
}

void FxNumber::_frame(double delta) {
    _clock += delta;
    if (_clock >= life)
        return queue_free();
    _velocity.y += float(80 * delta);
    set_position(position() + _velocity * delta);
    if (_live.back() == this)  // the youngest number is the last to move, so it does this for all
        _make_all_room();
    queue_redraw();
}

void FxNumber::_draw(Canvas& canvas) {
    if (_clock > life - 0.2 && int(_clock * 30) % 2 == 0)
        return;
    int scale = (crit ? 3 : 2) + _pops();
    double shake = crit && _clock < 0.2 ? (int(_clock * 40) % 2 == 0 ? 1 : -1) : 0;
    Color shown = crit && _clock < 0.06 ? WHITE : color;
    if (_plain()) {
        Vec2 corner(-PixelFont::text_width(text, scale) / 2 + shake, -5 * scale);
        PixelFont::draw(canvas, text, corner.round(), scale, shown);
    } else {
        double size = scale * 5;
        canvas.text({-60 + shake, 0}, 120, Align::CENTER, text, size, shown, 1, PixelFont::OUTLINE);
    }
}

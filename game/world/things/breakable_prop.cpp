#include "game/world/things/breakable_prop.h"

#include "game/core/land.h"
#include "game/core/sfx.h"
#include "game/defs/breakable_defs.h"
#include "game/fx/flying/fx_shards.h"
#include "game/fx/fx_lib.h"
#include "game/ground/map_grid.h"
#include "game/world/things/prop_sprite.h"

namespace {
constexpr float FLASH = 2.2f;      // factor for the brightness of an object that has just been hit
constexpr double RUBBLE_TIME = 1;  // s until the node of a shattered prop is freed
}  // namespace

BreakableProp::BreakableProp(Id kind, const PropEntry& look, const PropEntry& open)
    : Breakable(kind, 9 + 14.0 * (look.base.x - 1)),
      def(BreakableDefs::get_def(kind)) {
    if (look)
        _closed = Texture::load(look.path);
    if (open)
        _open = Texture::load(open.path);
    if (def)
        _hits_left = def->hits;
}

bool BreakableProp::special() const { return def && def->special; }

Vec2 BreakableProp::_origin(const Texture& image) { return {-std::round(image.width() / 2.0), -image.height()}; }

void BreakableProp::_show(const Texture& image) {
    Sprite* sprite = _sprite.get();
    if (!sprite)
        return;
    Vec2 origin = _origin(image);
    sprite->texture = image;
    sprite->flip_h = flip;
    sprite->offset = flip ? Vec2(-image.width() - origin.x, origin.y) : origin;
}

void BreakableProp::_ready() {
    auto sprite = new PropSprite;
    sprite->fade = fade;
    sprite->half_w = _closed.width() / 2.0;
    sprite->height = _closed.height();
    _sprite = add_child(sprite);
    _show(_closed);
}

bool BreakableProp::hit(Vec2 dir) {
    if (done)
        return false;
    _hits_left--;
    _shake = SHAKE_TIME;
    if (Sprite* sprite = _sprite.get())
        sprite->self_modulate = Color(FLASH, FLASH, FLASH);
    Sfx::play("hit_light", -6, 0.15);
    FxLib::dust(position() + Vec2(0, -4), 3, 6, dir * 20);
    if (_hits_left > 0)
        return false;

    done = true;
    if (MapGrid* grid = Land::here().grid.get())
        grid->remove_breakable(this);
    if (special()) {
        _show(_open ? _open : _closed);
        Sfx::play("body_thud", -2, 0.1);
        FxLib::dust_ring(position(), 8, radius + 6, 40);
    } else {
        Sfx::play("kill_shatter", -4, 0.15);
        FxShards::burst_texture(_closed, position(), _origin(_closed), flip ? -1 : 1, 0, dir, 0.8);
        if (Sprite* sprite = _sprite.get())
            sprite->hide();
        after(RUBBLE_TIME, [this] { queue_free(); });
    }
    opened.emit(this, dir);
    return true;
}

void BreakableProp::_frame(double delta) {
    if (_shake <= 0)
        return;
    _shake = std::max(_shake - delta, 0.0);
    double k = _shake / SHAKE_TIME, shine = 1 + (FLASH - 1) * k * k;
    if (Sprite* sprite = _sprite.get()) {
        sprite->set_position({std::round(std::sin(_shake * 90) * 2 * k), 0});
        sprite->self_modulate = Color(shine, shine, shine);
    }
}

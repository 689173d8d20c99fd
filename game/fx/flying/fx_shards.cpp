#include "game/fx/flying/fx_shards.h"

#include "game/bodies/actor.h"
#include "game/core/tuning.h"
#include "game/fx/chance.h"
#include "game/fx/fx_layers.h"

static Vec2 corner(const Actor* actor) { return actor->body->position() + actor->body->rect().position; }

std::vector<Vec2> FxShards::_cells(const Texture& texture, int size) {
    const Image& image = image_of(texture);
    std::vector<Vec2> cells;
    for (int y = 0; y < image.height(); y += size)
        for (int x = 0; x < image.width(); x += size)
            if (image.alpha(std::min(x + size / 2, image.width() - 1), std::min(y + size / 2, image.height() - 1)) >
                0.5)
                cells.push_back({x, y});
    return cells;
}

void FxShards::burst(Actor* actor, Vec2 dir, double power, Color tint) {
    if (!actor->body)
        return;
    double facing = actor->visual->scale().x < 0 ? -1 : 1;
    burst_texture(actor->body->texture, actor->global_position(), corner(actor), facing, actor->visual->position().y,
                  dir.length() > 0.1 ? dir : Vec2(-facing, 0), power, tint);
}

void FxShards::burst_texture(const Texture& texture, Vec2 at, Vec2 origin, double flip, double lift, Vec2 dir,
                             double power, Color tint) {
    auto* shards = new FxShards;
    shards->texture = texture;
    shards->tint = tint;
    shards->flip = flip;
    shards->_size = (texture.height() > 32 ? 5 : 4) + std::min(_live / CROWD, 4);
    dir = dir.length() > 0.1 ? dir.normalized() : Vec2(-1, 0);
    std::vector<Vec2> cells = _cells(texture, shards->_size);
    Random::shared().shuffle(cells);
    cells.resize(std::min(cells.size(), size_t(60 * Tuning::f("fx_intensity"_id))));
    for (Vec2 cell : cells) {
        Vec2 local = origin + cell;
        Shard shard;
        shard.cell = cell;
        shard.at = {local.x * flip, 0};
        shard.z = -local.y - lift;
        double high = shard.z / std::max(texture.height(), 1);
        shard.velocity =
            (Vec2::from_angle(dir.angle() + chance::from(-1.1, 1.1)) * chance::from(50, 130) + dir * 40) * power;
        shard.vz = chance::from(60, 150) * (0.6 + high) * power;
        shards->_shards.push_back(shard);
    }
    FxLayers::add_air(shards, at);
}

void FxShards::assemble(Actor* actor, double seconds, Color tint) {
    if (!actor->body)
        return;
    auto* shards = new FxShards;
    shards->texture = actor->body->texture;
    shards->tint = tint;
    shards->flip = actor->visual->scale().x < 0 ? -1 : 1;
    shards->assemble_time = seconds;
    shards->_size = shards->texture.height() > 32 ? 5 : 4;
    for (Vec2 cell : _cells(shards->texture, shards->_size)) {
        Vec2 local = corner(actor) + cell;
        Shard shard;
        shard.cell = cell;
        shard.target = {local.x * shards->flip, 0};
        shard.target_z = -local.y;
        shard.at = shard.start = on_ground(chance::angle()) * chance::from(4, actor->radius + 12);
        shards->_shards.push_back(shard);
    }
    FxLayers::add_air(shards, actor->global_position());
}

void FxShards::_enter() { _live++; }
void FxShards::_exit() { _live--; }

void FxShards::_frame(double delta) {
    if (delta <= 0)
        return;
    _clock += delta;
    if (_clock >= (assemble_time > 0 ? assemble_time : LIFE))
        return queue_free();
    double u = assemble_time > 0 ? std::pow(_clock / assemble_time, 2) : 0;
    for (Shard& shard : _shards) {
        if (assemble_time > 0) {
            shard.at = shard.start.lerp(shard.target, u);
            shard.z = shard.target_z * u + std::sin(u * PI) * 10;
            continue;
        }
        shard.vz -= GRAVITY * delta;
        shard.z += shard.vz * delta;
        if (shard.z <= 0) {
            shard.z = 0;
            if (!shard.bounced && shard.vz < -40) {
                shard.bounced = true;
                shard.vz *= -0.35;
                shard.velocity *= 0.5;
            } else {
                shard.vz = 0;
                shard.velocity *= std::exp(-10 * delta);
            }
        }
        shard.at += shard.velocity * delta;
    }
    queue_redraw();
}

void FxShards::_draw(Canvas& canvas) {
    bool bursting = assemble_time <= 0;
    if (bursting && _clock > 0.8 * LIFE && int(_clock * 30) % 2 == 0)
        return;
    bool dark = bursting ? _clock > 0.55 * LIFE : _clock < 0.4 * assemble_time;
    Color color = dark ? Color(tint.r * 0.55, tint.g * 0.55, tint.b * 0.55, tint.a) : tint;
    for (const Shard& shard : _shards) {
        Vec2 at = (shard.at - Vec2(0, shard.z)).round();
        // Pieces from the right and lower edges of the texture may be smaller than a whole square.
        double w = std::min(double(_size), texture.width() - double(shard.cell.x)),
               h = std::min(double(_size), texture.height() - double(shard.cell.y));
        canvas.region(texture, flip < 0 ? Rect(at.x - w, at.y, -w, h) : Rect(at.x, at.y, w, h), {shard.cell, {w, h}},
                      color);
    }
}

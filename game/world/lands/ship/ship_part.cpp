#include "game/world/lands/ship/ship_part.h"

#include "game/actors/player/player.h"
#include "game/combat/combat.h"
#include "game/combat/kill_instantly.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/ui/hud/hud.h"
#include "game/world/lands/land_host.h"
#include "game/world/lands/ship/curse_ground.h"
#include "game/world/lands/ship/ship_things.h"
#include "game/world/level.h"
#include "game/world/map/map_spawner.h"
#include "game/world/things/quest_item.h"

void ShipPart::build(Level& level) {
    _level = &level;
    _ship = ShipCurse::current;
    _ground = level.drawn_ground;
    _set_up();
}

bool ShipPart::_hero_near(Vec2 point, double reach) const {
    return host->player->position().distance_to(point) < reach;
}
void ShipPart::_say(const std::string& text, double seconds) const { host->hud->show_toast(text, seconds); }

Sprite* ShipPart::_put(char mark, Cell cell) {
    const ShipThing* thing = ShipThing::find(mark);
    if (thing->place == ShipThing::BLOCKS)
        _level->grid->block(cell);
    return ShipThing::put(*thing, cell, _level->actors);
}

void ShipPart::_set_image(Sprite* thing, const char* image) {
    double lift = -thing->offset.y - thing->texture.height();
    thing->texture = Texture::load("assets/act8/" + std::string(image) + ".png");
    thing->offset = {-std::round(thing->texture.width() / 2.0), -thing->texture.height() - lift};
}

SoftGlow* ShipPart::_add_goal_glow(Vec2 at) {
    auto* glow = new SoftGlow;
    glow->color = QuestItem::COLOR;
    glow->radius = 18;
    glow->squash = 0.45;
    glow->strength = 0.4;
    glow->flicker = 0.1;
    glow->z = -1;
    glow->set_position(at);
    glow->add_to_group("ship_goals");
    // Without this light, the glow is hardly visible in the dark.
    LightSource::attach(glow, QuestItem::COLOR, 48, 0.6, 0, {0, -6});
    return _level->actors->add_child(glow);
}

void ShipPart::_lower(Sprite* thing, double by, double seconds, std::function<void()> then) {
    double rests = thing->offset.y;
    thing->tween("lower"_id)
        .value(
            -by, 0.0, seconds, [thing, rests](double above) { thing->offset.y = float(rests + above); }, Ease::IN_QUAD)
        .call(std::move(then));
}

void ShipPart::_flood_cells(const std::vector<Cell>& cells, Id cause, bool deep) {
    _ground->flood(cells, deep);
    auto under = [&](Vec2 at) { return std::ranges::count(cells, MapGrid::cell_of(at)) > 0; };
    for (auto& group : _level->grid->pending)
        if (under(group->at))
            group->spawned = true;
    if (!host->playing(_level))
        return;
    for (Actor* body : Combat::everybody())
        if (under(body->position())) {
            FxLib::splash(body->position(), 1.4);
            deep ? _kill_or_move(body, cause) : kill_instantly(body, cause);
        }
}

void ShipPart::_kill_or_move(Actor* body, Id cause) {
    kill_instantly(body, cause);
    if (!body->dead)
        body->set_position(_level->grid->nearest_walkable(body->position()));
}

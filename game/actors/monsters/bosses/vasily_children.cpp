#include "game/actors/monsters/bosses/vasily.h"
#include "game/bodies/body_animator.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/ground/light_source.h"
#include "game/world/lands/cold/campfire.h"
#include "game/world/lands/cold/frost.h"
#include "game/world/things/standing_sprite.h"

// --- people in the room

// Adds the image of a person who faces the hearth. `solid`: the cell becomes an obstacle.
StandingSprite* Vasily::_add_figure(const std::string& name, Cell cell, bool solid) {
    auto* figure = new StandingSprite("assets/tiles/shared/" + name + ".png", MapGrid::center(cell));
    figure->flip_h = cell.x > _hearth.x;
    figure->add_to_group("shelter_frozen");
    if (solid)
        _grid->block(cell);
    return _actors->add_child(figure);
}

void Vasily::_furnish_shelter() {
    if (_hearth.x >= 0) {
        auto* hearth = new Campfire;  // `Frost` doesn't know this fire, so the hero can't light it
        hearth->set_position(MapGrid::center(_hearth));
        hearth->add_to_group("shelter_hearth");
        _actors->add_child(hearth);
        _grid->block(_hearth);
    }
    for (const MapMarker& marker : std::vector(_grid->markers))
        if (marker.type == "Sitter"_id || marker.type == "Mother"_id)
            _add_figure(marker.type == "Mother"_id ? "act6_mother" : "act6_sitter", marker.cell, true);
    for (Child& child : _children)
        child.sitting = _add_figure("act6_kid_sit", child.cell, false);

    _carried_image = visual->add_child(new Sprite("assets/tiles/shared/act6_kid_sit.png"));
    _carried_image->behind_parent = true;
    _carried_image->set_position({-9, -body_height * 0.55});
    _carried_image->hide();
    _lamp = LightSource::attach(this, {1.0, 0.68, 0.32}, tiles("lamp_r"_id), 1, 0.15, {9, -26});
    _lamp->always_drawn = true;
    if (Frost::current)
        Frost::current->lamp = _lamp;
}

bool Vasily::_all_saved_or_taken() const {
    return std::ranges::all_of(
        _children, [](const Child& child) { return child.state == Child::SAVED || child.state == Child::TAKEN; });
}

// --- the boss carries a child out into the storm

bool Vasily::_begin_fetch() {
    _child_to_fetch = -1;
    for (size_t i = 0; i < _children.size(); i++) {
        if (_children[i].state == Child::ICE)
            return false;
        auto far = [this](size_t child) {
            return MapGrid::center(_children[child].cell).distance_to(global_position());
        };
        if (_children[i].state == Child::SITS && (_child_to_fetch < 0 || far(i) < far(size_t(_child_to_fetch))))
            _child_to_fetch = int(i);
    }
    if (_child_to_fetch < 0)
        return false;
    go("fetch"_id);
    return true;
}

// Returns the direction in which the boss walks to `there` on his errands. Inside the shelter he goes in a straight
// line, through people and over fires, and he leaves and enters it through the door.
Vec2 Vasily::_errand_direction(Vec2 there) {
    Vec2 here = global_position(), door = MapGrid::center(_door);
    Cell cell = MapGrid::cell_of(here);
    bool inside = _room.has(Vec2(cell.x, cell.y)), goes_out = there.y > _room.end().y * TILE;
    if (!inside && here.distance_to(door) > 2 * TILE)
        return dir_to(goes_out ? there : door);
    if (inside && goes_out && std::fabs(here.x - door.x) > 8)
        there = door - Vec2(0, 2 * TILE);
    return here.direction_to(there);
}

Vec2 Vasily::_fetch() {
    Child& child = _children[size_t(_child_to_fetch)];
    Vec2 there = MapGrid::center(child.cell);
    if (child.state != Child::SITS) {
        go("idle"_id);
        return {};
    }
    if (global_position().distance_to(there) > PICK_UP_DISTANCE)
        return _errand_direction(there) * move_speed;
    _carried_child = _child_to_fetch;
    _damage_while_carrying = 0;
    child.state = Child::CARRIED;
    child.sitting->hide();
    _carried_image->show();
    Sfx::play("body_thud"_id, -8);
    go("carry"_id);
    return {};
}

Vec2 Vasily::_carry() {
    Vec2 threshold = MapGrid::center(_door) + Vec2(0, TILE / 2);
    anim->pose_lean = 2;
    // The boss doesn't have to come closer than this, because the hero may stand on the threshold.
    if (global_position().distance_to(threshold) > radius + 16)
        return _errand_direction(threshold) * tiles("carry_speed"_id);
    _carry_out();
    return {};
}

double Vasily::take_damage(Hit hit) {
    if (_carried_child >= 0 && !invulnerable) {
        _damage_while_carrying += std::min(hit.amount * damage_taken_mult(), max_life * HIT_CAP);
        if (_damage_while_carrying >= prm("drop_hits"_id) * max_life)
            defer([this] { _drop_child(); });
    }
    return Boss::take_damage(hit);
}

// The boss's life can't fall below the limit of the next phase (PHASE_LIMITS) before that phase has begun.
void Vasily::_lose_life(double damage) {
    Boss::_lose_life(damage);
    if (phase == 3)
        return;
    double limit = max_life * PHASE_LIMITS[phase - 1];
    if (life > limit)
        return;
    life = limit;
    if (take_turn("vasily_holds_out"_id, 500))
        Combat::damage_text(global_position() - Vec2(0, body_height + 14), "撑着", WARM);
    // The boss fetches no other child while one is frozen, so the fight only continues when the hero has thawed it.
    if (is_ready("ice"_id) && std::ranges::count(_children, Child::ICE, &Child::state))
        _point_to_ice("孩子还冻在冰里 · 在旁边点着火");
}

void Vasily::_carry_out() {
    _children[size_t(std::exchange(_carried_child, -1))].state = Child::TAKEN;
    _carried_image->hide();
    hide_away(true);
    invulnerable = true;
    _lamp->hide();
    _lamp->radius *= 0.85;
    anim->pose_lean = 0;
    Sfx::play("coffin_open"_id);
    FxLib::dust(global_position(), 8);
    if (Frost* frost = Frost::current)
        frost->light_scale = std::max(frost->light_scale - prm("taken_dark"_id), 0.15);
    _say("他背着孩子走进了风雪 · 屋里又暗了一截", {0.75, 0.82, 0.95});
    announce("gone"_id, prm("out_time"_id), {}, [this] { _come_back(); });
}

void Vasily::_come_back() {
    set_position(MapGrid::center(_door) - Vec2(0, TILE / 2));
    hide_away(false);
    invulnerable = false;
    _lamp->show();
    Sfx::play("coffin_open"_id);
    FxLib::dust(global_position(), 8);
    set_cooldown("fetch"_id, FETCH_GAP);
    _say("「天亮就回来。坐好，别睡。」", WARM);
}

// --- a child that the boss has dropped

void Vasily::_drop_child() {
    if (_carried_child < 0 || dead)
        return;
    Child& child = _children[size_t(std::exchange(_carried_child, -1))];
    _carried_image->hide();
    child.state = Child::ICE;
    Cell cell = MapGrid::cell_of(_grid->nearest_walkable(global_position() + Vec2(facing * 0.6 * TILE, 0)));
    Vec2 at = MapGrid::center(cell);
    child.standing = _add_figure("act6_kid_ice", cell, false);
    FxLib::glow(at - Vec2(0, 10), 18, WINTRY);
    FxLib::dust(at, 8);
    Sfx::play("freeze"_id);
    set_cooldown("fetch"_id, FETCH_GAP);
    child.fire = Frost::current ? Frost::current->add_fire(at + Vec2(TILE, 0)) : nullptr;
    if (!child.fire)
        return _save_child(child);
    child.fire->quiet = true;
    big_warning("drop"_id);
    _point_to_ice("孩子掉下来冻成了冰 · 在旁边点着火");
    if (!is_stunned())
        announce("recover"_id, RECOVER, {}, nullptr);
}

void Vasily::_point_to_ice(const std::string& text) {
    set_cooldown("ice"_id, 12);
    _say(text, {0.75, 0.9, 1.0});
}

void Vasily::_save_child(Child& child) {
    child.state = Child::SAVED;
    child.standing->set_image("assets/tiles/shared/act6_kid.png");
    FxLib::ice_shatter(child.standing->position() - Vec2(0, 10), true, 6);
    set_cooldown("fetch"_id, FETCH_GAP);
    if (hidden || dead)
        return;
    _say("冰化开了，孩子站了起来 · 他跪下了", {1.0, 0.8, 0.5});
    stun(prm("kneel"_id));
    apply_vulnerable(prm("kneel_take"_id) - 1, stun_left);
}

void Vasily::_remove_fire(Child& child) {
    if (!child.fire)
        return;
    FxLib::dust(child.fire->position() - Vec2(0, 12), 6, 8, {0, -0.5});
    Frost::current->remove_fire(child.fire);
    child.fire = nullptr;
}

// Lets the saved children walk in a row behind the boss.
void Vasily::_lead_saved_children(double delta) {
    int n = 0;
    for (Child& child : _children) {
        if (child.state != Child::SAVED || !child.standing)
            continue;
        Vec2 place = global_position() + Vec2(-facing * (20 + 14 * n), 6 + 4 * n), before = child.standing->position();
        child.standing->set_position(before.move_toward(place, 70 * delta));
        if (std::fabs(place.x - before.x) > 2)
            child.standing->flip_h = place.x < before.x;
        n++;
    }
}

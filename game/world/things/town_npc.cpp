#include "game/world/things/town_npc.h"

#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/bodies/body_animator.h"

TownNpc::TownNpc(Id id, Vec2 home, MapGrid* grid)
    : id(id),
      home(home),
      base_home(home),
      _grid(grid),
      _random(hash_of({id, "npc"})) {
    set_position(home);
    add_to_group("npcs");
    _wait = _random.range(0, IDLE_MAX);
    _visual = add_child(new Node2D);
    auto* bob = _visual->add_child(new Node2D);
    _body = bob->add_child(new Sprite);
    _body->centered = false;
    _body->offset = {-16, -32};
    _anim = add_child(new BodyAnimator);
    _anim->setup(_body, bob, SIZE.y - 4);
}

TownNpc* TownNpc::foremost(const std::function<bool(const TownNpc&)>& hit) {
    TownNpc* found = nullptr;
    for (Node* node : tree().group_ref("npcs"_id))
        if (auto* npc = dynamic_cast<TownNpc*>(node); npc && !npc->is_freeing() && npc->visible_in_tree() &&
                                                      hit(*npc) && (!found || npc->position().y > found->position().y))
            found = npc;
    return found;
}

void TownNpc::_ready() {
    std::string art = "assets/placeholder/characters/npc_" + id.text();
    _body->texture = Texture::load(art + ".png");
    if (Texture::exists(art + "_back.png"))
        _anim->back = Texture::load(art + "_back.png");
    if (face_left)
        _turn(-1);
}

static constexpr double AWAY = -0.75;  // the person's back is shown if the y of the walking direction is less than this

void TownNpc::say(const std::string& text) {
    bubble = last_bark = text;
    bubble_left = std::clamp(1.6 + 0.08 * text::length(text), 2.0, 3.5);
}

void TownNpc::greet(Vec2 from) {
    _goal = NOWHERE;
    _wait = TALK_HOLD;
    _turn(from.x - position().x);
}

void TownNpc::go_to(Vec2 point, std::function<void()> on_arrive) {
    _path = _grid ? _grid->find_path(position(), point) : std::vector<Vec2>();
    if (!_path.empty() && _grid->walkable_at(point))
        _path.back() = point;
    _on_arrive = std::move(on_arrive);
    _goal = NOWHERE;
    if (_path.empty())
        _arrive();
}

void TownNpc::move_home(Vec2 point, bool stay) {
    home = point;
    still = stay;
    go_to(point);
}

void TownNpc::_stand() {
    _anim->move_ratio = 0;
    _anim->show_back(false);
}

void TownNpc::_arrive() {
    _path.clear();
    _stand();
    if (auto then = std::exchange(_on_arrive, nullptr))
        then();
}

void TownNpc::_turn(double way) {
    if (std::abs(way) > 0.5)
        _visual->set_scale(Vec2(way < 0 ? -1 : 1, 1));
}

bool TownNpc::_step_to(Vec2 point, double speed, double delta) {
    if (position().distance_to(point) <= speed * delta) {
        set_position(point);
        return true;
    }
    Vec2 way = position().direction_to(point);
    _turn(point.x - position().x);
    set_position(position().move_toward(point, speed * delta));
    _anim->move_ratio = speed / RUN_SPEED;
    _anim->heading = std::abs(way.x);
    _anim->show_back(way.y < AWAY);
    return false;
}

void TownNpc::_frame(double delta) {
    _anim->calm = _path.empty();
    if (_anim->calm)  // strolling is so slow that the steps of the slow clock look smooth
        delta = _clock.step();
    if (delta <= 0)
        return;
    if (bubble_left > 0)
        bubble_left -= delta;
    if (!_path.empty()) {
        if (_step_to(_path.front(), walk_speed, delta)) {
            _path.erase(_path.begin());
            if (_path.empty())
                _arrive();
        }
    } else if (still) {
        _goal = NOWHERE;
        _stand();
    } else {
        _stroll(delta);
    }
}

void TownNpc::_stroll(double delta) {
    if (_goal.finite()) {
        if (_step_to(_goal, SPEED, delta)) {
            _goal = NOWHERE;
            _stand();
            _wait = _random.range(IDLE_MIN, IDLE_MAX);
        }
        return;
    }
    _wait -= delta;
    if (_wait > 0) {
        if (_random.chance(0.15 * delta))
            _turn(-_visual->scale().x);
    } else if (position().distance_to(home) > 1.5 * WANDER) {
        go_to(home);
        _wait = IDLE_MIN;
    } else {
        _goal = _new_stroll();
        if (!_goal.finite())
            _wait = IDLE_MIN;
    }
}

Vec2 TownNpc::_new_stroll() {
    for (int i = 0; i < 8 && _grid; i++) {
        double angle = _random.range(0, TAU);
        double distance = _random.range(0.3, 1) * WANDER;
        Vec2 point = home + Vec2(std::cos(angle), 0.6 * std::sin(angle)) * distance;
        int steps = int(position().distance_to(point) / 16) + 1;
        bool clear = true;
        for (int k = 0; k <= steps && clear; k++)
            clear = _grid->walkable_at(position().lerp(point, double(k) / steps));
        if (clear)
            return point.round();
    }
    return NOWHERE;
}

void TownNpc::_draw(Canvas& canvas) {
    canvas.set_transform({}, 0, {1, 0.4});
    canvas.circle({}, 8, Color(0, 0, 0, 0.3));
}

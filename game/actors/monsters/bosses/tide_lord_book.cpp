// The part of `TideLord` with the moves of his register, the stakes, and the great tide.
#include "game/actors/monsters/bosses/altar_stake.h"
#include "game/actors/monsters/bosses/lot_mark.h"
#include "game/actors/monsters/bosses/tide_lord.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ground/map_grid.h"
#include "game/world/lands/coast/water_patch.h"

namespace {
const std::vector<std::string> REGISTER = {"小海",         "罗安",       "埃里克的儿子",
                                           "老萨格的女儿", "娜妲的丈夫", "第一个被腌的人"};

// Shows a name from the register on the platform that this name floods.
class NameInWater : public Node2D {
public:
    explicit NameInWater(std::string name) : _name(std::move(name)) {}

protected:
    void _draw(Canvas& canvas) override {
        canvas.text({-40, 2}, 80, Align::CENTER, _name, 12, {0.85, 0.95, 1.0}, 4, {0.05, 0.1, 0.18});
    }

private:
    std::string _name;
};

// Marks the edge of the dry centre until the hit of the last page. It ends with the boss's state "page", not after a
// fixed time, because a curse on the boss can delay the hit.
class CentreEdge : public Node2D {
public:
    CentreEdge(Monster* boss, const std::unordered_set<Cell>& cells) : _boss(boss), _cells(cells) {}

protected:
    void _frame(double delta) override {
        if (!_boss || _boss->state != "page"_id)
            return queue_free();
        _clock += delta;
        queue_redraw();
    }
    void _draw(Canvas& canvas) override {
        const Actor* hero = Combat::player;
        bool reached = hero && _cells.contains(MapGrid::cell_of(hero->global_position()));
        Color rim = reached ? FxTelegraph::REACHED : Color(FxTelegraph::REFUGE, 0.75 + 0.25 * std::sin(10 * _clock));
        for (Cell cell : _cells)
            for (Cell side : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}})
                if (!_cells.contains(cell + side)) {
                    Vec2 out = Vec2(side.x, side.y) * (Monster::TILE / 2), edge = MapGrid::center(cell) + out;
                    canvas.line(edge + out.orthogonal(), edge - out.orthogonal(), rim, 2);
                }
    }

private:
    Ref<Monster> _boss;
    const std::unordered_set<Cell> _cells;
    double _clock = 0;
};
}  // namespace

void TideLord::_say_name(const std::string& name) {
    Combat::damage_text(global_position() - Vec2(0, body_height + 12), "……" + name + "。", {0.85, 0.95, 1.0});
}

// --- names

void TideLord::_call_name(Vec2 hero) {
    int named = -1;
    std::vector<int> dry;
    for (int pad = 0; pad < int(_pad_water.size()); pad++)
        if (_pad_water[size_t(pad)]->idle()) {
            dry.push_back(pad);
            if (hero.distance_to(_pads[pad]) <= PAD_RADIUS * TILE)
                named = pad;
        }
    if (dry.empty())
        return;
    if (named < 0)
        named = Random::shared().pick(dry);
    big_warning("name"_id);
    const std::string& name = Random::shared().pick(REGISTER);
    double warn = prm("name_warn"_id), flood = prm("name_flood"_id);
    auto* label = new NameInWater(name);
    label->after(warn + flood, [label] { label->queue_free(); });
    _marks.add(Combat::add_ground(label, _pads[named]));
    _say_name(name);
    _pad_water[size_t(named)]->flood_time = flood;
    _pad_water[size_t(named)]->warn(warn);
}

// --- lots

void TideLord::_throw_lot(Actor* target) {
    Vec2 toward = global_position().direction_to(target->global_position());
    double warn = prm("lot_warn"_id);
    face(global_position() + toward);
    big_warning("lot"_id);
    telegraph_line(toward, LOT_LENGTH, 0.9 * TILE, warn);
    announce("lot_warn"_id, warn, {.lean = -4}, [this, toward, target = Ref<Actor>(target)] {
        anim->kick(6);
        Sfx::play("brute_swing"_id);
        shoot("arrow"_id, toward, 14, 8, 0.01, 18, "lot"_id);
        _give_lot(target, toward);
        breathe();
    });
}

void TideLord::_give_lot(Actor* target, Vec2 toward) {
    if (!target || target->dead)
        return;
    Vec2 way = target->global_position() - global_position();
    double along = way.dot(toward);
    if (along < 0 || along > LOT_LENGTH || std::fabs(way.dot(toward.orthogonal())) > 0.7 * TILE)
        return;
    auto* mark = new LotMark;
    mark->lord = this;
    mark->holder = target;
    mark->left = prm("lot_time"_id);
    mark->damage_ratio = prm("lot_damage"_id) * damage_mult;
    _marks.add(Combat::add_air(mark, target->global_position()));
    Combat::damage_text(target->global_position() - Vec2(0, target->body_height + 10), "被抽中了！碰一下随潮者能转给它",
                        {1.0, 0.75, 0.4});
    // The lot can only be passed on to one of the boss's drowned monsters. So once a second until the countdown ends,
    // the boss calls a new one if none is alive.
    for (int second = 0; second < mark->left; second++)
        after(second, [this, mark = Ref<LotMark>(mark)] {
            if (mark && !dead && living_minions() == 0)
                _call_drowned(1);
        });
}

// --- the drowned

void TideLord::_call_drowned(int count) {
    Sfx::play("water_splash"_id);
    for (; count > 0; count--) {
        Vec2 at = global_position() + Vec2::from_angle(between(0, TAU)) * (2 * TILE);
        FxLib::splash(at, 1.2);
        call_minion("tide_drowned"_id, at, int(prm("wave_cap"_id)));
    }
}

void TideLord::_throw_drowned(Vec2 at) {
    double warn = prm("throw_warn"_id);
    FxLib::splash(global_position());
    Sfx::play("water_jet"_id);
    blast(at, tiles("throw_radius"_id), warn, prm("throw_damage"_id), "geyser"_id, std::make_shared<RefSet<Actor>>());
    after(warn, [this, at] {
        if (!dead && aware && in_tree())
            call_minion("tide_drowned"_id, at, int(prm("wave_cap"_id)));
    });
}

// --- stakes against the undertow

void TideLord::_raise_stakes() {
    for (Vec2 pad : _pads) {
        auto* stake = new AltarStake(int(prm("stake_hits"_id)));
        stake->set_position(pad + Vec2(0, 8));
        stake->opened.connect(this, &TideLord::_on_stake_opened);
        parent()->add_child(stake);
        Land::here().grid->add_breakable(stake);
        _stakes.push_back(stake);
        FxLib::splash(pad);
    }
    _update_rings();
}

void TideLord::_sink_stakes() {
    for (AltarStake* stake : _stakes)
        if (stake) {
            if (!stake->done)
                Land::here().grid->remove_breakable(stake);
            stake->queue_free();
        }
    _stakes.clear();
}

void TideLord::_on_stake_opened(Breakable*, Vec2) { _update_rings(); }

int TideLord::_stake_count() const {
    return int(std::ranges::count_if(_stakes, [](const Ref<AltarStake>& stake) { return stake && !stake->done; }));
}

// Floods two rings while four or more stakes still have a person bound to them, one ring while there are one to three,
// and otherwise none. The outermost ring comes first.
void TideLord::_update_rings() {
    int stakes = _stake_count(), flooded = int(stakes > 0) + int(stakes >= 4);
    for (int ring = 0; ring < int(_ring_water.size()); ring++) {
        WaterPatch* water = _ring_water[size_t(ring)];
        bool under = ring < flooded;
        if (under != water->idle())
            continue;
        water->flood_time = under ? WaterPatch::FOR_EVER : 5;
        under ? water->warn(1.5) : water->drain();
    }
}

// --- the great tide

void TideLord::_begin_great_tide() {
    _sink_stakes();
    for (WaterPatch* ring : _ring_water) {
        ring->flood_time = 5;
        ring->drain();
    }
    big_warning("great_tide"_id);
    std::vector<int> order{0, 1, 2, 3, 4, 5};
    if (Player* hero = _player())
        std::ranges::stable_sort(order, std::greater(),
                                 [&](int pad) { return hero->global_position().distance_to(_pads[pad]); });
    _flood_queue.clear();
    for (auto* waters : {&_pad_water, &_way_water})
        for (int pad : waters->empty() ? std::vector<int>() : order)
            _flood_queue.push_back((*waters)[size_t(pad)]);
    _flood_queue.insert(_flood_queue.end(), _ring_water.begin(), _ring_water.end());
    set_cooldown("flood"_id, 3);
}

void TideLord::_read_last_page() {
    _last_page_read = true;
    big_warning("last_page"_id);
    _say_name("米拉");
    FxLib::rally(this, 4 * TILE, {1.0, 0.85, 0.6});
    for (Cell cell : _centre)
        FxLib::glow(MapGrid::center(cell), 18, {1.0, 0.85, 0.55}, true);
    _marks.add(Combat::add_ground(new CentreEdge(this, _centre), {}));
    announce("page"_id, prm("page_warn"_id), {.stretch = 4, .shivers = true}, [this] { _hit_with_last_page(); });
}

void TideLord::_hit_with_last_page() {
    GameFeel::shake(0.9);
    Sfx::play("sluice_open"_id);
    for (int i = 0; i < 10; i++)
        FxLib::splash(arena_center + Vec2::from_angle(TAU * i / 10) * (4 * TILE), 1.5);
    auto outside = [this](const Actor* actor) { return !_centre.contains(MapGrid::cell_of(actor->global_position())); };
    if (Player* hero = _player(); hero && outside(hero))
        hit_player(hero, prm("page_damage"_id), 30, hero->global_position().direction_to(arena_center), "page"_id);
    for (Monster* minion : minions.all())
        if (!minion->dead && outside(minion))
            minion->die();
}

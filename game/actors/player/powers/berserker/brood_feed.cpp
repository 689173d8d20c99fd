#include "engine/values/random.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/fx/chance.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/looks/brood_colors.h"
#include "game/fx/prim_draw.h"

using brood_colors::BLOOD, brood_colors::FLESH, brood_colors::FLESH_HI;

namespace {

// A piece of flesh that crawls to the hero, faster and faster, and disappears when it reaches him.
class FleshCrawl : public Node2D {
public:
    Ref<Player> player;
    std::function<void()> on_arrive;

protected:
    void _frame(double delta) override {
        if (!player || player->dead)
            return queue_free();
        _age += delta;
        queue_redraw();
        if (_age < 0.25)
            return;
        Vec2 to = player->global_position() - Vec2(0, 4) - global_position();
        if (to.length() < 8) {
            on_arrive();
            return queue_free();
        }
        _speed = _age > MAX_TIME ? 600 : std::min(_speed + 260 * delta, 260.0);
        _heading = to.normalized();
        double step = _speed * (0.55 + 0.45 * std::abs(_wiggle())) * delta;
        set_global_position(global_position() + _heading * std::min(step, to.length()));
        if ((_drip_in -= delta) > 0)
            return;
        _drip_in = DRIP_EVERY;
        static const ColorRamp TRAIL{BLOOD.lightened(0.15), BLOOD};
        FxAtmos::make(global_position(), false, true)
            .add(FxAtmos::DOT, {}, chance::direction() * chance::from(0, 6), 0.5, 2, 1, TRAIL);
    }
    void _draw(Canvas& canvas) override {
        double r = _thick * std::min(_age / 0.25, 1.0), w = _wiggle();
        if (r < 0.5)
            return;
        Vec2 tail = _heading * (-1.3 * r * (1 + 0.35 * std::abs(w)));
        PrimDraw::disc(canvas, {0, 2}, r * 1.6, {0, 0, 0, 0.35}, {1, 0.45});
        PrimDraw::seg(canvas, _heading * (0.15 * r), tail, BLOOD, 2 * r + 2);
        PrimDraw::seg(canvas, _heading * (0.15 * r), tail, FLESH.darkened(0.2), 2 * r);
        PrimDraw::disc(canvas, tail, r * 0.55, FLESH.darkened(0.2));
        PrimDraw::disc(canvas, {}, r, FLESH, {1 + 0.15 * w, 1 - 0.15 * w});
        PrimDraw::disc(canvas, {-0.3 * r, -0.3 * r}, r * 0.4, FLESH_HI);
        PrimDraw::disc(canvas, {0.3 * r, 0.3 * r}, r * 0.25, BLOOD);
    }

private:
    static constexpr double MAX_TIME = 3;       // s after which the piece moves much faster
    static constexpr double DRIP_EVERY = 0.12;  // s between two drops that it leaves on the ground
    double _wiggle() const { return std::sin(_age * 16); }
    double _age = 0, _speed = 30, _drip_in = 0;
    double _thick = Random::shared().range(4, 5.5);
    Vec2 _heading{1, 0};
};

// Enemies that a berserker kills can leave a piece of flesh that crawls to him. It heals him, gives him rage, and for a
// while his weapon hits deal more damage. Critical weapon hits on elites and bosses can also produce such a piece.
class BroodFeed : public Power {
public:
    using Power::Power;
    double hit_factor(const HeroHit& hit) override {
        _remove_old_stacks();
        return hit.spell ? 1 : 1 + _stacks * val("step"_id);
    }
    void on_hit(const HeroHit& hit) override {
        const Monster* monster = hit.crit && !hit.spell ? dynamic_cast<const Monster*>(hit.target) : nullptr;
        if (monster && !monster->dead && monster->heavy() && now() >= _crit_ready) {
            _crit_ready = time_after(val("crit_rest"_id));
            _create_piece(monster->global_position());
        }
    }
    void on_kill(Actor* killed) override { _create_piece(killed->global_position()); }

private:
    static constexpr size_t PIECES = 12;
    static constexpr Color FED{0.95, 0.42, 0.42};

    void _create_piece(Vec2 at) {
        std::erase_if(_pieces, [](auto& piece) { return !piece || piece->is_freeing(); });
        if (_pieces.size() >= PIECES || hero->dead || hero->cdef->id != "berserker"_id)
            return;
        auto* piece = new FleshCrawl;
        piece->player = hero;
        piece->on_arrive = [this] { _on_arrival(); };
        Random& random = Random::shared();
        _pieces.push_back(Combat::add_ground(piece, at + Vec2(random.range(-6, 6), random.range(-3, 3))));
    }
    void _on_arrival() {
        hero->heal(hero->max_life * val("heal"_id));
        hero->gain_resource(val("rage"_id));
        _remove_old_stacks();
        hero->anim->flash(0.06, FED);
        if (_stacks < val("most"_id))
            Combat::damage_text(hero->center() - Vec2(0, 18), "喂养 " + std::to_string(++_stacks), FED);
        _last_arrival = now();
        if (Random::shared().chance(0.5))
            Sfx::play("brood_absorb"_id, -16, 0.2);
    }
    void _remove_old_stacks() {  // removes a stack for every few seconds since the last piece arrived
        int lost = _stacks > 0 ? int(seconds_since(_last_arrival) / val("time"_id)) : 0;
        _stacks = std::max(_stacks - lost, 0);
        _last_arrival += lost * val("time"_id);
    }
    int _stacks = 0;  // stacks of the damage bonus
    double _last_arrival = 0, _crit_ready = 0;
    std::vector<Ref<FleshCrawl>> _pieces;
};

}  // namespace

std::unique_ptr<Power> make_brood_feed(Player* hero, Id id) { return std::make_unique<BroodFeed>(hero, id); }

#include "game/world/lands/stages/spike_trap.h"

#include "game/bodies/actor.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"

static const std::string FOLDER = "assets/tiles/bone_palace/";
// px: height of the spikes; s in which they rise; s in which they sink.
static constexpr double HIGH = 15, RISES = 0.07, SINKS = 0.35;
static constexpr double BESIDE = 4;  // px beside the plate that are drawn as dangerous, too

// One row of spikes.
class SpikeTrap::Row : public Node2D {
public:
    std::vector<double> holes;  // px from the plate's left edge to each spike
    void set_height(double height) {
        if (_height == height)
            return;
        _height = height;
        queue_redraw();
    }

protected:
    void _draw(Canvas& canvas) override {
        Texture spike = Texture::load(FOLDER + "spike.png");
        for (double x : holes)
            if (_height > 0)
                canvas.region(spike, Rect(Vec2(x - 3, -2 - _height), {spike.width(), _height}),
                              Rect(0, 0, spike.width(), _height));
    }

private:
    double _height = 0;  // px: visible length of the spikes
};

SpikeTrap::SpikeTrap(Node2D* actors, Vec2 at, const std::vector<Vec2>& holes) {
    set_position(at);
    for (size_t i = 0; i < holes.size(); i++) {
        if (i == 0 || holes[i].y != holes[i - 1].y) {
            auto* row = new Row;
            row->set_position(at + Vec2(0, holes[i].y + 2));
            _rows.push_back(actors->add_child(row));
        }
        _rows.back()->holes.push_back(holes[i].x);
    }
}

void SpikeTrap::_go(State state) {
    _state = state;
    _t = 0;
    queue_redraw();
}

bool SpikeTrap::run(double delta, const Actor* walks) {
    _t += delta;
    _clock += delta;
    if (_state == IDLE && armed && _t >= rest && walks && !walks->dead && plate().grow(-4).has(walks->position())) {
        _go(PRIMED);
        Sfx::play("spike_click"_id);
    } else if (_state == PRIMED && !armed) {
        _go(IDLE);
    } else if (_state == PRIMED && _t >= delay) {
        _go(UP);
        Sfx::play("spike_thrust"_id);
        FxLib::dust_ring(plate().center(), 12, 20, 60);
        GameFeel::shake(0.25);
        return true;
    } else if (_state == UP && _t >= up_time) {
        _go(DOWN);
        Sfx::play("spike_retract"_id);
    } else if (_state == DOWN && _t >= SINKS) {
        _go(IDLE);
    }
    double out = 0;
    if (_state == UP)
        out = std::min(_t / RISES, 1.0);
    else if (_state == DOWN)
        out = std::max(1 - _t / SINKS, 0.0);
    for (const Ref<Row>& row : _rows)
        if (row)
            row->set_height(std::round(HIGH * out));
    if (_state == PRIMED || (_state == IDLE && armed))
        queue_redraw();
    return false;
}

// Draws the plate. When it is primed, a frame closes in on it until the spikes come out.
void SpikeTrap::_draw(Canvas& canvas) {
    bool hot = _state == PRIMED || _state == UP;
    double beat = 0.5 + 0.5 * std::sin(2.4 * _clock);
    Color tint = WHITE;
    if (_state == PRIMED && int(_t * 12) % 2)
        tint = Color(1.5, 0.75, 0.65);
    else if (_state == IDLE && armed)
        tint = WHITE.lerp({0.85, 1.05, 1.3}, beat);
    canvas.texture(Texture::load(FOLDER + (hot ? "plate_armed.png" : "plate.png")), Vec2(), tint);
    if (_state != PRIMED)
        return;
    double left = 1 - std::min(_t / delay, 1.0);
    canvas.rect(Rect(0, 0, SIZE, SIZE).grow(BESIDE), {0.9, 0.1, 0.05, 0.12 + 0.25 * (1 - left)});
    canvas.frame(Rect(0, 0, SIZE, SIZE).grow(std::round(14 * left)), {1, 0.25, 0.15, 0.9}, left < 0.25 ? 3 : 2);
}

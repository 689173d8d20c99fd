#include "game/main/title_picture.h"

#include "engine/canvas/sprite.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/core/slow_clock.h"
#include "game/fx/breath.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/ground/light_source.h"
#include "game/ground/map_grid.h"
#include "game/world/map/map_generator.h"
#include "game/world/map/map_painter.h"

namespace {

constexpr Color VOID = Color::hex(0x05040b);  // background colour
constexpr Color NIGHT{0.13, 0.17, 0.33};      // where no light shines, the town is multiplied with this colour
constexpr Color VILLAGE{0.41, 0.58, 0.95};    // light that is added in the middle of the town
constexpr Color LAMPS{2.1, 2.2, 1.9};         // factor on the light of lamps, which would be too weak at this size
constexpr Color LAMPLIGHT{1, 0.66, 0.3};

// Returns a material that adds only bright, warm pixels, such as those of windows, lamps and fires.
Material::Shared own_light() {
    static const auto* material = new Material::Shared(Material::make({.name = "own_light", .source = R"(
void fragment(inout vec4 color) {
    float warm = smoothstep(0.56, 0.66, color.r - color.b) * smoothstep(0.7, 0.85, color.r);
    color = vec4(color.rgb * warm, 1.0);
}
)"},
                                                                      Blend::ADD));
    return *material;
}

// Draws what `shown` has rendered, scaled to the size of the view that contains this node.
class ViewImage : public Node2D {
public:
    explicit ViewImage(View* shown, const Material::Shared& look = {}) : _shown(shown) { material = look; }

private:
    void _draw(Canvas& canvas) override { canvas.texture(_shown->texture(), Rect({}, view()->size)); }
    View* _shown;
};

// Base class for the animated parts of the image. They move in the steps of `SlowClock`.
class AnimatedPart : public Node2D {
protected:
    double _clock = 0;  // s

private:
    virtual void _animate(double delta) {}
    void _frame(double) override {
        double delta = _steps.step();
        if (delta <= 0)
            return;
        _clock += delta;
        _animate(delta);
        queue_redraw();
    }
    SlowClock _steps;
};

// The town at half its size. It is rendered only once, so only the light of its fires moves.
class Village : public AnimatedPart {
public:
    static constexpr double SCALE = 0.5;
    std::vector<Vec2> chimneys;  // relative to the centre of the image

    explicit Village(MapGrid* grid)
        : _middle((grid->waypoint_pos.finite() ? grid->waypoint_pos : grid->start) + Vec2(80, 40)) {
        View* land = _land = _add_still_view(grid->size_px());
        land->smooth = true;
        auto* painter = land->add_child(new MapPainter);
        auto* standing = land->add_child(new Node2D);
        standing->y_sort = true;
        painter->paint(grid, standing, land->add_child(new Node2D));
        land->set_mode(DISABLED);

        std::vector<Vec2> doors;
        for (Node* node : standing->children())
            if (auto* prop = dynamic_cast<Sprite*>(node);
                prop && prop->texture.path().find("/prop_house") != std::string::npos) {
                doors.push_back((prop->position() + Vec2(14, 6)) * SCALE);
                chimneys.push_back((prop->position() + prop->texture.size() * Vec2(0.22, -0.97) - _middle) * SCALE);
            }
        View* lights = _add_still_view(land->size * SCALE);
        lights->clear = NIGHT;
        lights->add_child(new Lights(land, doors));

        _picture = _add_still_view(lights->size);
        _picture->add_child(new ViewImage(land));
        _picture->add_child(new ViewImage(lights, Material::blend_only(Blend::MULTIPLY)));
        _picture->add_child(new ViewImage(land, own_light()));
        _picture->add_child(new Sides);
    }

private:
    // The town is narrower than a wide screen, so it fades into the dark at its left and right edge.
    class Sides : public Node2D {
        void _draw(Canvas& canvas) override {
            constexpr int FADES = 72;  // px, width of the fading edge
            Vec2 size = view()->size;
            for (int i = 0; i < FADES; i++)
                for (int x : {i, int(size.x) - 1 - i})
                    canvas.rect({double(x), 0, 1, size.y}, Color(VOID, 1 - double(i) / FADES));
        }
    };

    // The light that falls on the town: a wide glow in its middle, and the light of its lamps, fires and house doors.
    class Lights : public Node2D {
    public:
        Lights(View* land, std::vector<Vec2> doors) : _land(land), _doors(std::move(doors)) {}

    private:
        void _draw(Canvas& canvas) override {
            Vec2 size = view()->size;
            canvas.set_blend(Blend::ADD);
            SoftGlow::paint(canvas, size * 0.5 + Vec2(0, 10), size.x * 0.68, 0.92, VILLAGE, 1);
            for (Node* node : tree().group_ref("lights"_id))
                if (auto* light = static_cast<LightSource*>(node); light->view() == _land)
                    SoftGlow::paint(canvas, light->global_position() * SCALE, light->radius * SCALE * 1.8, 0.75,
                                    light->color * LAMPS, light->energy);
            for (Vec2 door : _doors)
                SoftGlow::paint(canvas, door, 50, 0.56, LAMPLIGHT, 0.6);
        }
        View* _land;
        std::vector<Vec2> _doors;
    };

    View* _add_still_view(Vec2 size) {
        View* view = add_child(new View);
        view->size = size;
        view->update = View::ONCE;
        return view;
    }
    void _draw(Canvas& canvas) override {
        canvas.texture(_picture->texture(), Rect(-_middle * SCALE, _picture->size));
        canvas.set_blend(Blend::ADD);
        for (Node* node : tree().group_ref("lights"_id))
            if (auto* light = static_cast<LightSource*>(node); light->flicker > 0 && light->view() == _land)
                SoftGlow::paint(canvas, (light->global_position() - _middle) * SCALE, 22, 0.8, light->color * LAMPS,
                                4 * breath::flame(_clock, light->position().x) - 3.7);
    }

    Vec2 _middle;  // point of the town's map at the centre of the image
    View *_land, *_picture;
};

// Smoke that rises from the chimneys and drifts with the wind.
class Smoke : public AnimatedPart {
public:
    explicit Smoke(std::vector<Vec2> chimneys) : _chimneys(std::move(chimneys)) {}

private:
    static constexpr int PUFFS = 7;
    void _draw(Canvas& canvas) override {
        for (size_t i = 0; i < _chimneys.size(); i++)
            for (int k = 0; k < PUFFS; k++) {
                double age = std::fmod(0.16 * _clock + double(k) / PUFFS + 0.37 * double(i), 1.0);
                Vec2 at = _chimneys[i] + Vec2(-26 * age * age - 3 * std::sin(5 * age + k), -30 * age);
                canvas.circle(at.round(), 1 + 4 * age,
                              Color(0.36, 0.35, 0.44, 0.3 * std::min(1.0, 6 * age) * (1 - age)), 8);
            }
    }
    std::vector<Vec2> _chimneys;
};

// The mountains and the forest behind the town, and the gate. The light behind the gate pulses, and every OPENS_EVERY
// seconds the gate opens wider for a moment.
class East : public AnimatedPart {
    static constexpr Vec2 GATE{238, -109};     // relative to the centre of the image
    static constexpr double OPENS_EVERY = 40;  // s
    Texture _picture = Texture::load("assets/ui/title_east.png");

    void _draw(Canvas& canvas) override {
        canvas.texture(_picture, Vec2(-_picture.width() / 2, -278));
        double pulse = 0.5 + 0.5 * std::sin(0.5 * _clock),
               opening = std::pow(std::max(0.0, std::sin(TAU * (_clock / OPENS_EVERY - 0.1))), 10);
        canvas.set_blend(Blend::ADD);
        if (opening > 0.01)
            SoftGlow::paint(canvas, GATE + Vec2(0, 20), 460, 0.42, {0.5, 0.5, 0.58}, 0.5 * opening);
        SoftGlow::paint(canvas, GATE, 76 + 14 * pulse + 30 * opening, 0.66, {0.42, 0.44, 0.62},
                        0.32 + 0.16 * pulse + 0.14 * opening);
        SoftGlow::paint(canvas, GATE + Vec2(0, 4), 17 + 16 * opening, 1.6, {0.95, 0.86, 0.7},
                        0.32 + 0.2 * pulse + 0.16 * opening);
        canvas.rect({GATE.x - std::round(1.2 * opening), GATE.y - 13, 1 + 2 * std::round(1.2 * opening), 26},
                    Color(1, 0.95, 0.84, 0.8 + 0.2 * pulse));
    }
};

// The ledge in the foreground with its grass, and the grandmother with her lamp. The textures that end with "_lit"
// contain only the light of the lamp. They are added, as bright as the flame is at the moment.
class Ledge : public AnimatedPart {
    static constexpr Vec2 FRAME{150, 148}, FEET{-222, -40}, FEET_IN_FRAME{72, 144}, LAMP{-180, -116},
        LIT_GROUND{-348, -170};
    static constexpr int FRAMES = 12;
    struct Blade {
        Vec2 root;
        int height;  // px
        Color color;
    };
    Texture _ground = Texture::load("assets/ui/title_ledge.png"),
            _ground_lit = Texture::load("assets/ui/title_ledge_lit.png");
    Texture _grandmother = Texture::load("assets/ui/title_grandmother.png"),
            _grandmother_lit = Texture::load("assets/ui/title_grandmother_lit.png");
    std::vector<Blade> _grass;
    double _beat = 0;  // animation frame of the grandmother, whose clothes move in the wind

    // Places the blades of grass along the upper edge of the ledge, between the trees on its left and right.
    void _ready() override {
        const Image& ground = _ground.image();
        Random random(11);
        for (double x = -256; x < 250; x += random.range(1, 4)) {
            int y = 0;
            while (y < ground.height() && ground.alpha(int(x) + ground.width() / 2, y) == 0)
                y++;
            Vec2 root(std::floor(x), y + 1 - ground.height());
            double light = std::max(0.0, 1 - LAMP.distance_to(root) / 150);
            _grass.push_back(
                {root, random.whole(3, 8),
                 Color(0.07, 0.09, 0.12) + Color(0.62, 0.5, 0.2, 0) * (light * light * random.range(0.6, 1.3))});
        }
    }
    void _animate(double delta) override { _beat = std::fmod(_beat + delta * (5 + 8 * breath::wind(_clock)), FRAMES); }

    void _draw(Canvas& canvas) override {
        double light = breath::flame(_clock);
        canvas.texture(_ground, Vec2(-_ground.width() / 2, -_ground.height()));
        canvas.set_blend(Blend::ADD);
        canvas.texture(_ground_lit, LIT_GROUND, Color(WHITE, light * 0.85));
        SoftGlow::paint(canvas, LAMP, 104 * light, 0.85, LAMPLIGHT, 0.34);
        canvas.set_blend(Blend::NORMAL);
        _draw_grass(canvas);
        Rect frame(std::floor(_beat) * FRAME.x, 0, FRAME.x, FRAME.y), to(FEET - FEET_IN_FRAME, FRAME);
        canvas.region(_grandmother, to, frame);
        canvas.set_blend(Blend::ADD);
        canvas.region(_grandmother_lit, to, frame, Color(WHITE, light * 0.85));
        SoftGlow::paint(canvas, LAMP, 28 * light, 1, LAMPLIGHT, 0.6);
    }

    // Each gust of wind passes over the blades one after the other and bends them.
    void _draw_grass(Canvas& canvas) {
        for (const Blade& blade : _grass) {
            double bend =
                0.5 + 5 * breath::wind(_clock + blade.root.x * 0.006) + std::sin(5 * _clock + blade.root.x * 0.3);
            auto aside = [bend](int up) { return std::round(bend * up * up / 40); };
            for (int from = 0, up = 1; up <= blade.height; up++)
                if (up == blade.height || aside(up) != aside(from)) {
                    canvas.rect({blade.root.x - aside(from), blade.root.y - up + 1, 1, up - from}, blade.color);
                    from = up;
                }
        }
    }
};

// Ash that falls over the whole image.
class Ash : public AnimatedPart {
    static constexpr int FLAKES = 90;
    struct Flake {
        Vec2 at;       // as a share of the screen's width and height
        double speed;  // px/s downwards; a faster flake looks nearer
        double phase;  // rad, so that each flake sways at another time
    };
    std::vector<Flake> _flakes;

    void _ready() override {
        Random random(5);
        for (int i = 0; i < FLAKES; i++)
            _flakes.push_back({Vec2(random.real(), random.real()), random.range(6, 22), random.range(0, TAU)});
    }
    void _animate(double delta) override {
        double gust = breath::wind(_clock);
        for (Flake& flake : _flakes) {
            Vec2 way(-flake.speed * (0.6 + 3.4 * gust) + 5 * std::sin(1.3 * _clock + flake.phase), flake.speed);
            flake.at += way * delta / view()->size;
            flake.at = flake.at - flake.at.floor();
        }
    }
    void _draw(Canvas& canvas) override {
        for (const Flake& flake : _flakes) {
            double near = flake.speed / 22;
            canvas.rect(Rect((flake.at * view()->size).floor(), {near > 0.8 ? 2 : 1, 1}),
                        Color(0.62, 0.6, 0.7, 0.14 + 0.34 * near));
        }
    }
};

}  // namespace

TitlePicture::TitlePicture() : ViewBox(new View), _grid(MapGenerator::generate("town"_id, 1)) {
    view()->clear = VOID;
    _middle = view()->add_child(new Node2D);
    if (_grid) {
        auto* village = _middle->add_child(new Village(_grid.get()));
        _middle->add_child(new Smoke(village->chimneys));
    }
    _middle->add_child(new East);
    _below = view()->add_child(new Node2D);
    _below->add_child(new Ledge);
    view()->add_child(new Ash);
    modulate = BLACK;  // the image fades in from black
    tween().wait(0.4).to(
        1.6, [this](double t) { modulate = Color(t, t, t); }, Ease::OUT_QUAD);
}

TitlePicture::~TitlePicture() = default;

void TitlePicture::_resized() {
    ViewBox::_resized();
    _middle->set_position((size() / 2).round());
    _below->set_position({std::round(size().x / 2), size().y});
}

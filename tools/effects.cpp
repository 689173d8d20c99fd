#include "engine/app/app.h"
#include "engine/app/commands.h"
#include "engine/canvas/view.h"
#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/defs/monster_defs.h"
#include "game/fx/pixel_font.h"
#include "game/ground/lighting.h"
#include "tools/effect_list.h"
#include "tools/land_layers.h"

#include <cstdio>
#include <filesystem>

// `effects hits` draws every effect of a family at three moments of its life, at dusk, on one
// sheet: build/pictures/effects/hits.png. `effects` draws all families. A second word selects the
// effects whose name contains it. Sheets with six effects or fewer are enlarged twice. The numbers
// on the sheet are printed with the names of the effects.
namespace {

constexpr int WIDTH = 208, HEIGHT = 144, ROOM = 2;  // px of an image; space between images
constexpr double MOMENTS[] = {0.11, 0.4, 1};        // shares of the effect's time

// Draws the ground of a land below the effects, to show what glows and what darkens.
class Floor : public Node2D {
public:
    int number = 0;

protected:
    void _draw(Canvas& canvas) override {
        Texture tiles = Texture::load("assets/tiles/wilds/wilds_tiles.png");  // grass and earth
        for (int x = 0; x < WIDTH; x += 32)
            for (int y = 0; y < HEIGHT; y += 32)
                canvas.region(tiles, {x, y, 32, 32}, {(x * 3 + y) % 256, number % 2 * 32, 32, 32});
        PixelFont::draw(canvas, std::to_string(number), {3, 3}, 2, WHITE);
    }
};

class Stage {
public:
    Stage(int number) {
        _view->size = {WIDTH, HEIGHT};
        tree().root()->add_child(_view);
        auto* floor = _view->add_child(new Floor);
        floor->number = number;
        Combat::fx_ground = _view->add_child(new Node2D);
        _actors = _view->add_child(new Node2D);
        _actors->y_sort = true;
        _actors->z = 1;
        Combat::fx_air = _view->add_child(new Node2D);
        Combat::fx_air->z = Lighting::OVERLAY_Z + 1;
        auto* night = _view->add_child(new Lighting);
        night->setup(_view);
        night->set_ambient(Color(0.66, 0.54, 0.48));
        FxAtmos::setup();
        App::step();
        App::step(0.1);
    }
    ~Stage() {
        _view->queue_free();
        _land.give_back();
        App::step();
    }
    EffectStage cast() {
        return {_body("assets/placeholder/characters/berserker.png", {WIDTH / 2 - 36, 88}, 1),
                _body(MonsterDefs::texture_path("skeleton"), {WIDTH / 2 + 36, 88}, -1),
                {WIDTH / 2, 92}};
    }
    Image picture() { return _view->read(); }

private:
    Actor* _body(const std::string& path, Vec2 at, int facing) {
        auto* actor = new Actor;
        Texture art = Texture::load(path);
        actor->build_body(art, std::min(art.height(), 30), 14);
        actor->set_facing(facing);
        actor->set_position(at);
        return _actors->add_child(actor);
    }
    LandLayers _land;
    View* _view = new View;
    Node2D* _actors = nullptr;
};

Image enlarged(const Image& small, int by) {
    Image result(small.width() * by, small.height() * by);
    for (int y = 0; y < result.height(); y++)
        for (int x = 0; x < result.width(); x++)
            result.set(x, y, small.at(x / by, y / by));
    return result;
}

void draw_family(const std::string& family, const std::string& only) {
    std::vector<const EffectRecipe*> shown;
    for (const EffectRecipe& recipe : effect_list())
        if (family == recipe.family && std::string(recipe.name).find(only) != std::string::npos)
            shown.push_back(&recipe);
    int moments = int(std::size(MOMENTS)), rows = int(shown.size() + 1) / 2;
    Image sheet((WIDTH + ROOM) * moments * 2 + ROOM * 4, (HEIGHT + ROOM) * std::max(rows, 1), Color::hex(0x101014));
    std::printf("%s:", family.c_str());
    for (size_t i = 0; i < shown.size(); i++) {
        std::printf(" %d %s,", int(i), shown[i]->name);
        Random::seed_all(11);
        Stage stage{int(i)};
        shown[i]->play(stage.cast());
        double time = 0;
        for (int m = 0; m < moments; m++) {
            for (; time < MOMENTS[m] * shown[i]->seconds; time += Tree::TICK)
                App::step();
            int x = (int(i) % 2 * moments + m) * (WIDTH + ROOM) + int(i) % 2 * ROOM * 4;
            sheet.paste(stage.picture(), {0, 0, WIDTH, HEIGHT}, {x, int(i) / 2 * (HEIGHT + ROOM)});
        }
    }
    std::filesystem::create_directories("build/pictures/effects");
    std::string path = std::filesystem::absolute("build/pictures/effects/" + family + ".png");
    (shown.size() > 6 ? sheet : enlarged(sheet, 2)).save_png(path);
    std::printf("\n%s\n", path.c_str());
}

const bool known = Commands::add("effects", [](const Words& words) -> std::string {
    std::vector<std::string> families;
    for (const EffectRecipe& recipe : effect_list())
        if (families.empty() || families.back() != recipe.family)
            families.push_back(recipe.family);
    if (!words.empty() && std::find(families.begin(), families.end(), words[0]) == families.end())
        return "there is no such family of effects; the families are " + text::join(families, ", ");
    App::draws = true;
    for (const std::string& family : families)
        if (words.empty() || words[0] == family)
            draw_family(family, words[1]);
    return "";
});

}  // namespace

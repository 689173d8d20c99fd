#include "engine/app/app.h"
#include "engine/app/commands.h"
#include "engine/canvas/layer.h"
#include "engine/canvas/renderer.h"
#include "engine/canvas/tile_layer.h"
#include "engine/controls/view_box.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/random.h"
#include "game/actors/monsters/act7/berserker/spirit_body.h"
#include "game/actors/monsters/act7/brood/brood_body.h"
#include "game/actors/monsters/act7/eye/eye_madness.h"
#include "game/actors/monsters/act7/fire/demon_bolts.h"
#include "game/actors/monsters/act7/fire/demon_darkness.h"
#include "game/actors/monsters/act7/fire/demon_fireball.h"
#include "game/actors/monsters/act7/fire/giant_fireball.h"
#include "game/actors/monsters/act7/fire/spark_orb.h"
#include "game/actors/monsters/act7/shadow/shadow_body.h"
#include "game/actors/monsters/act7/water/water_body.h"
#include "game/actors/monsters/act7/water/water_ripples.h"
#include "game/actors/monsters/act7/water/water_rush.h"
#include "game/actors/monsters/act7/water/water_shell.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/combat.h"
#include "game/defs/monster_defs.h"
#include "game/fx/chance.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/fx/on_ground/fx_blaze.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "game/world/lands/stages/basin_water.h"
#include "game/world/lands/stages/breathing.h"
#include "game/world/lands/stages/flood_edge.h"
#include "game/world/lands/stages/hall_darkness.h"
#include "game/world/lands/stages/smoulder.h"
#include "game/world/lands/stages/waterfall.h"

#include <cstdio>
#include <ctime>
#include <filesystem>

// `living` draws the animated parts of the act 7 stages, at four moments each, into
// build/pictures/living; `living flood` draws only that one. `living cost` prints the CPU time of a
// frame with and without each of them, on a screen of 1280 x 720.
namespace {

// The visible parts of a stage, with layers for bodies and effects. It remembers its animated
// parts, to switch them off and on.
class Place {
public:
    Dict map;
    std::string folder;
    View* view = new View;
    Sprite* under;
    TileLayer* ground;
    Node2D* bodies;
    std::vector<std::function<void(bool on)>> switches;

    Place(const std::string& name, Color ambient) : folder("assets/tiles/" + name + "/") {
        map = json::parse(files::read_or(folder + "map.json")).value.dict();
        for (Node* node : tree().root()->children_copy())  // removes the title screen meanwhile
            _parked.push_back(tree().root()->remove_child(node));
        _layer = tree().root()->add_child(new Layer(-1));
        _layer->add_child(new ViewBox(view))->fill_parent();
        under = view->add_child(new Sprite(folder + map.text("under"_id, "under.png")));
        under->centered = false;
        ground = view->add_child(new TileLayer);
        ground->atlas = Texture::load(folder + name + "_tiles.png");
        for (const Value& cell : map.list("cells"_id))
            ground->set({cell.list()[0].whole(), cell.list()[1].whole()},
                        {cell.list()[2].whole(), cell.list()[3].whole()});
        Combat::fx_ground = view->add_child(new Node2D);
        bodies = view->add_child(new Node2D);
        bodies->y_sort = true;
        Combat::fx_air = view->add_child(new Node2D);
        Combat::fx_air->z = Lighting::OVERLAY_Z + 1;
        FxAtmos::setup();
        auto lighting = view->add_child(new Lighting);
        lighting->setup(view);
        lighting->set_ambient(ambient, ambient == WHITE ? "day" : "wild");
    }
    ~Place() {
        _layer->free_now();
        for (Node* node : _parked)
            tree().root()->add_child(node);
        App::step();
    }

    void look(Vec2 middle) { view->canvas_transform = Transform::make(Vec2(320, 180) - middle); }
    Vec2 spot(const std::string& name) const {
        Value at = map.dict("spots"_id).get(name);
        return at.is_list() ? Vec2(at.list()[0].num(), at.list()[1].num()) : Vec2();
    }

    template <class T>
    T* moving(T* item) {
        switches.push_back([item](bool on) { item->set_visible(on); });
        return item;
    }
    void living_ground(const Material::Shared& material) {
        ground->material = material;
        switches.push_back([this, material](bool on) { ground->material = on ? material : nullptr; });
    }
    Actor* body(Id kind, Vec2 at, const Material::Shared& material = BodyAnimator::material()) {
        auto actor = new Actor;
        Texture art =
            Texture::load(kind ? MonsterDefs::texture_path(kind) : "assets/placeholder/characters/berserker.png");
        actor->build_body(art, art.height(), art.width() * 0.45);
        actor->body->material = material;
        actor->anim->aura = 20;
        actor->set_position(at);
        switches.push_back(
            [actor, material](bool on) { actor->body->material = on ? material : BodyAnimator::material(); });
        return bodies->add_child(actor);
    }

private:
    Layer* _layer;
    std::vector<Node*> _parked;
};

using Go = std::function<void(double t)>;  // called before each frame, t seconds after the start
struct Scene {
    const char* name;
    const char* stage;
    Color ambient;
    std::vector<double> moments;  // s
    std::function<Go(Place&)> begin;
};

double ramp(double t, double from, double to) { return std::clamp((t - from) / (to - from), 0.0, 1.0); }
std::string act7(const std::string& picture) { return "assets/placeholder/monsters/act7/" + picture + ".png"; }

BasinWater* fill_basin(Place& at) {
    int i = 0;
    for (const Value& fall : at.map.list("falls"_id))
        at.moving(at.view->add_after(
                      new Waterfall(Texture::load(at.folder + "fall.png"), fall.list()[2].num(), 1.7 * i++), at.ground))
            ->set_position({fall.list()[0].num(), fall.list()[1].num()});
    return at.moving(at.view->add_after(new BasinWater(at.under->texture), at.under));
}

FloodEdge* shore(Place& at) {
    std::vector<Vec2> points;
    List loop = at.map.list("shore"_id)[0].list();
    for (int i = 0; i + 1 < loop.size(); i += 2)
        points.push_back({loop[i].num(), loop[i + 1].num()});
    return at.moving(at.view->add_after(new FloodEdge(points), at.ground));
}

HallDarkness* darken(Place& at) {
    auto dark = at.moving(at.view->add_after(new HallDarkness, at.ground));
    dark->size = {1600, 896};
    for (int i = 0; at.spot("brazier_" + std::to_string(i)) != Vec2(); i++) {
        Vec2 fire = at.spot("brazier_" + std::to_string(i));
        dark->lights.push_back({.at = fire - Vec2(0, 6)});
        auto bowl = at.bodies->add_child(new Sprite(act7("brazier")));
        bowl->offset = {0, -20};
        bowl->set_position(fire);
        auto flame = bowl->add_child(new FxBlaze);
        flame->size = {20, 34};
        flame->set_position({0, -26});
        LightSource::attach(bowl, Color(1, 0.7, 0.4), 150, 0.9, 0.08, {0, -20});
    }
    return dark;
}

const std::vector<Scene>& scenes() {
    static const std::vector<Scene> all = {
        {"fire",
         "scorched_land",
         WHITE,
         {0.4, 0.8, 1.2, 1.6},
         [](Place& at) -> Go {
             at.look({830, 300});
             at.living_ground(smoulder_material());
             for (auto [x, y, w, h] :
                  {std::tuple(788, 362, 26, 44), {858, 364, 44, 64}, {902, 364, 30, 38}, {826, 302, 40, 58}}) {
                 auto blaze = at.moving(at.bodies->add_child(new FxBlaze));
                 blaze->size = {w, h};
                 blaze->wind = 0.4;
                 blaze->set_position({x, y});
             }
             at.body({}, {800, 440});
             return [](double) {};
         }},
        {"demon",
         "scorched_land",
         WHITE,
         {0.8, 2, 4, 5.5},
         [](Place& at) -> Go {
             at.look({830, 440});
             at.living_ground(smoulder_material());
             Vec2 here{830, 500};
             auto hero = at.body({}, {740, 520});
             auto demon = at.body("fire_demon", here);
             LightSource::attach(hero, Color(1, 0.9, 0.75), 170, 0.55, 0, {0, -8});
             auto bolts = Combat::add_air(new DemonBolts, {});
             for (int i = 0; i < 3; i++)
                 bolts->after(0.1 + 0.3 * i, [=] { bolts->ring(here, 20, 106, 0.15 * i); });
             for (int i = 0; i < 5; i++)
                 bolts->after(0.6 + 0.15 * i, [=] {
                     auto ball = new DemonFireball;
                     ball->from = here;
                     Combat::add_ground(ball, here + on_ground(i * 1.3 + 2) * 130);
                 });
             bolts->after(2.8, [=] {
                 DemonDarkness::begin(hero);
                 demon->hide();
                 Combat::add_air(new SparkOrb, here + Vec2(-60, 10))->burst_in();
             });
             bolts->after(4.2, [=] {
                 auto giant = new GiantFireball;
                 giant->start = here + Vec2(140, -60);
                 giant->target = here + Vec2(60, 10);
                 giant->flight = 1.1;
                 Combat::add_air(giant, {});
             });
             return [](double) {};
         }},
        {"flood",
         "basin",
         WHITE,
         {0.5, 2.2, 4, 6},
         [](Place& at) -> Go {
             at.look({640, 440});
             auto water = fill_basin(at);
             auto edge = shore(at);
             auto hero = at.body({}, {640, 420});
             return [=](double t) {
                 edge->level = 1 - std::pow(1 - ramp(t, 1, 5.5), 2);
                 water->set_flood(edge->level);
                 hero->body->set_input("wade"_id, 3 + 13 * edge->level);
             };
         }},
        {"rush",
         "basin",
         WHITE,
         {0.8, 1.7, 2.3, 2.9},
         [](Place& at) -> Go {
             at.look({800, 400});
             fill_basin(at);
             Combat::add_ground(new WaterRush({{388, 244}, {824, 394}}), {800, 440});
             return [](double) {};
         }},
        {"water_lord",
         "basin",
         WHITE,
         {0.35, 0.7, 1.6, 3.2},
         [](Place& at) -> Go {
             at.look({800, 400});
             fill_basin(at);
             auto boss = at.body("water_lord", {800, 470}, water_body(Texture::load(act7("water_lord_flow"))));
             auto fiend = at.body("water_fiend", {920, 460}, water_body(Texture::load(act7("water_fiend_flow"))));
             boss->add_child(new WaterRipples, 0);
             auto shell = boss->bob->add_child(new WaterShell);
             return [=](double t) {
                 boss->body->set_input("solidity"_id, ramp(t, 0, 0.9));
                 shell->set_visible(t > 2);
                 fiend->body->set_input("solidity"_id, 1 - ramp(t, 0.2, 1) + ramp(t, 2, 2.5));
             };
         }},
        {"spirit",
         "ancient_field",
         WHITE,
         {0.2, 1.2, 2.4, 3.2},
         [](Place& at) -> Go {
             at.look(at.spot("center") - Vec2(0, 40));
             auto him = at.body("ancient_berserker", at.spot("center"), spirit_body());
             him->anim->poses["spirit"_id] = Texture::load("assets/placeholder/monsters/ancient_berserker_spirit.png");
             return [=](double t) {
                 him->body->set_input("strength"_id, t < 0.5 ? 0 : 0.4 + 0.6 * ramp(t, 0.5, 2));
                 him->anim->pose(t > 2 ? "spirit"_id : Id());
                 him->body->modulate.a = t > 2 ? 0.88f : 1;
             };
         }},
        {"throat",
         "eye_throat",
         Color(0.84, 0.72, 0.8),
         {0.5, 1.75, 3, 4.25},
         [](Place& at) -> Go {
             at.look(at.spot("center"));
             at.living_ground(breathing_material(at.spot("center"), 4));
             at.body({}, at.spot("spawn"));
             return [](double) {};
         }},
        {"madness",
         "eye_throat",
         Color(0.84, 0.72, 0.8),
         {0.1, 0.5, 0.9, 3.6},
         [](Place& at) -> Go {
             at.look(at.spot("spawn"));
             at.body("elder_eye", at.spot("center"));
             Ref<Player> hero = at.bodies->add_child(new Player);
             hero->set_position(at.spot("spawn"));
             at.switches = {[](bool on) { EyeMadness::current->visible = on; }};
             return [hero](double t) {
                 hero->madness_left = std::max(4 - t, 0.01);
                 if (!EyeMadness::current)
                     EyeMadness::start(hero.get(), 2.5);
             };
         }},
        {"hall",
         "shadow_hall",
         Color(0.3, 0.3, 0.42),
         {0.4, 1.6, 2.6, 3.4},
         [](Place& at) -> Go {
             at.look({800, 420});
             auto dark = darken(at);
             auto hero = at.body({}, {738, 430});
             dark->hero = hero->position();
             LightSource::attach(hero, Color(1, 0.9, 0.75), 170, 0.55);
             return [dark](double t) {
                 dark->tide = ramp(t, 1, 3.4);
                 for (size_t i = 0; i < dark->lights.size(); i++)
                     dark->lights[i].radius = 96 * (i == 1 ? 1 : 1 - dark->tide);
             };
         }},
        {"shadow",
         "shadow_hall",
         Color(0.3, 0.3, 0.42),
         {0.5, 1.6, 2.2, 2.8},
         [](Place& at) -> Go {
             at.look({806, 290});
             darken(at);
             auto demon = at.body("shadow_demon", {780, 330}, shadow_body());
             at.body("shadow_clone", {868, 316}, shadow_body())->set_facing(-1);
             return [=](double t) { demon->body->set_input("burn"_id, ramp(t, 1, 3)); };
         }},
        {"brood",
         "brood_nest",
         Color(0.84, 0.74, 0.7),
         {0.7, 2, 3.4, 5},
         [](Place& at) -> Go {
             at.look(at.spot("center") - Vec2(0, 40));
             at.living_ground(breathing_material(at.spot("center"), 2, 6));
             auto material = brood_body();
             LightSource::attach(at.body("brood_mother", at.spot("center"), material), Color(1, 0.9, 0.75), 170, 0.55);
             return [material](double t) {
                 material->set("rise"_id, std::sin(ramp(t, 0, 1.4) * PI / 2));
                 material->set("fed"_id, 5 * ramp(t, 2.2, 3));
                 material->set("breath"_id, t > 2.2 ? 2.4 : 1);
                 material->set("collapse"_id, ramp(t, 4.4, 5.6));
             };
         }},
    };
    return all;
}

void draw(const Scene& scene) {
    Random::seed_all(5);
    Place place(scene.stage, scene.ambient);
    Go go = scene.begin(place);
    Image sheet(1280 + 4, 720 + 4, Color::hex(0x101014));
    double time = 0;
    int frame = 0;
    for (size_t i = 0; i < scene.moments.size(); i++) {
        for (; time < scene.moments[i]; time += Tree::TICK) {
            go(time);
            App::draws = ++frame % 12 == 0 || time + 1.5 * Tree::TICK > scene.moments[i];
            App::step();
        }
        Image seen = Renderer::get().read_screen();  // each pixel of the game covers two on the screen
        for (int y = 0; y < 360; y++)
            for (int x = 0; x < 640; x++)
                sheet.set(int(i % 2) * 644 + x, int(i / 2) * 364 + y, seen.at(x * 2, y * 2));
    }
    std::filesystem::create_directories("build/pictures/living");
    std::string path = std::filesystem::absolute(std::string("build/pictures/living/") + scene.name + ".png");
    sheet.save_png(path);
    std::printf("%s\n", path.c_str());
}

// CPU time (ms) of a frame, for all threads.
double work(int frames) {
    auto now = [] {
        Renderer::get().read_screen();  // waits until everything is drawn
        timespec time{};
        clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
    };
    double start = now();
    for (int i = 0; i < frames; i++)
        App::step();
    return (now() - start) / frames;
}

void weigh(const Scene& scene) {
    App::draws = true;
    Place place(scene.stage, scene.ambient);
    Go go = scene.begin(place);
    for (double t = 0; t < scene.moments[2]; t += Tree::TICK) {
        go(t);
        App::step();
    }
    std::vector<double> with, without;
    for (int i = 0; i < 7; i++)  // alternate, because the machine may be busy for a while
        for (bool on : {true, false}) {
            for (auto& turn : place.switches)
                turn(on);
            work(2);
            (on ? with : without).push_back(work(12));
        }
    std::sort(with.begin(), with.end());
    std::sort(without.begin(), without.end());
    std::printf("%-12s %6.2f ms with it, %6.2f without\n", scene.name, with[3], without[3]);
}

const bool known = Commands::add("living", [](const Words& words) -> std::string {
    if (Combat::player)
        return "living only works before a hero is in a land";
    bool cost = !words.empty() && words[0] == "cost", any = false;
    std::string name = words.size() > size_t(cost) ? words[size_t(cost)] : "";
    for (const Scene& scene : scenes())
        if (name.empty() || name == scene.name) {
            cost ? weigh(scene) : draw(scene);
            any = true;
        }
    return any ? "" : "there is no scene called " + name;
});

}  // namespace

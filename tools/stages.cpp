#include "engine/app/app.h"
#include "engine/app/commands.h"
#include "engine/canvas/sprite.h"
#include "engine/canvas/view.h"
#include "game/defs/monster_defs.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/fx/on_ground/fx_telegraph.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"
#include "game/world/lands/stages/boss_stage.h"
#include "game/world/lands/stages/hall_darkness.h"
#include "game/world/lands/stages/waterfall.h"

#include <cstdio>
#include <filesystem>

// `stages` draws every act 7 stage into build/pictures/stages: what the hero sees when he arrives, enlarged
// twice, and the whole stage at a quarter of its size. `stages basin` draws only that one. `stages basin fight`
// adds the boss and some warnings on the ground; `stages basin 900 600` shows the view from that position.
namespace {

Vec2 place(const Value& pair) { return {pair.list()[0].num(), pair.list()[1].num()}; }

Sprite* stand(Node2D* bodies, const std::string& path, Vec2 at) {
    auto body = bodies->add_child(new Sprite(path));
    body->offset = {0, -body->texture.height() / 2.0};
    body->set_position(at);
    return body;
}

// Adds what the fight itself creates: water and rafts, plates and bones, fires in the dark.
void furnish(BossStage* stage, Node2D* bodies, Vec2 hero) {
    const Dict& map = stage->map;
    const std::string& folder = stage->folder;
    for (const Value& fall : map.list("falls"_id))
        stage->add_child(new Waterfall(Texture::load(folder + "fall.png"), fall.list()[2].num()))
            ->set_position(place(fall));
    if (map.has("falls"_id))
        for (Vec2 share :
             {Vec2(0.17, 0.3), Vec2(0.47, 0.2), Vec2(0.8, 0.28), Vec2(0.22, 0.76), Vec2(0.58, 0.8), Vec2(0.86, 0.7)})
            stage->add_child(new Sprite(folder + "raft.png"))
                ->set_position(stage->playable.position + stage->playable.size * share);
    for (const Value& plate : map.list("plates"_id)) {
        auto sprite = stage->add_child(new Sprite(folder + "plate.png"));
        sprite->centered = false;
        sprite->set_position(place(plate));
    }
    for (const Value& pile : map.list("piles"_id)) {
        Vec2 size(pile.list()[2].num(), pile.list()[3].num());
        stand(bodies, folder + pile.list()[4].text() + ".png", place(pile) + Vec2(size.x / 2, size.y))->offset.y += 4;
    }
    std::vector<HallDarkness::Light> fires;
    while (map.dict("spots"_id).has("brazier_" + std::to_string(fires.size()))) {
        Vec2 fire = place(map.dict("spots"_id).get("brazier_" + std::to_string(fires.size())));
        const std::string art = "assets/placeholder/monsters/act7/brazier";
        stand(bodies, art + ".png", fire);
        stand(bodies, art + "_flame_0.png", fire + Vec2(0, 0.1))->offset.y -= 24;
        LightSource::attach(bodies, Color(1, 0.7, 0.4), 150, 0.9, 0, fire - Vec2(0, 20));
        fires.push_back({.at = fire - Vec2(0, 6)});
    }
    if (!fires.empty()) {
        auto dark = stage->add_child(new HallDarkness);
        dark->size = stage->size_px();
        dark->lights = fires;
        dark->hero = hero;
    }
}

// Enlarges by `times`, then merges `into` x `into` pixels into one.
Image scaled(const Image& from, int times, int into) {
    Image to(from.width() * times / into, from.height() * times / into);
    for (int y = 0; y < to.height(); y++)
        for (int x = 0; x < to.width(); x++) {
            Color sum = CLEAR;
            for (int i = 0; i < into * into; i++)
                sum = sum + from.at((x * into + i % into) / times, (y * into + i / into) / times);
            to.set(x, y, Color(sum * (1.0 / (into * into)), 1));
        }
    return to;
}

void draw(const Dict& region, const Words& words) {
    bool fight = words.size() == 2 && words[1] == "fight";
    std::string name = region.text("stage"_id);
    for (Node* light : tree().group_ref("lights"_id))  // the lights of the title screen
        static_cast<LightSource*>(light)->hide();
    auto view = tree().root()->add_child(new View);
    auto stage = view->add_child(new BossStage(name));
    Vec2 start = stage->place(region, "start_spot", "player_at", {0.3, 0.5}),
         enemy = stage->place(region, "boss_spot", "boss_at", {0.7, 0.5});
    auto bodies = view->add_child(new Node2D);
    bodies->y_sort = true;
    if (words.size() == 3)
        start = {words.number(1), words.number(2)};
    furnish(stage, bodies, start);
    stand(bodies, "assets/placeholder/characters/berserker.png", start);
    if (fight) {
        stand(bodies, MonsterDefs::texture_path(region.id("stage_boss"_id)), enemy);
        for (Vec2 at : {start + Vec2(-90, 40), start + Vec2(30, 90), (start + enemy) / 2}) {
            auto warning = stage->add_child(new FxTelegraph);
            warning->set_position(at);
            warning->t = 0.6;
        }
    }
    auto lighting = tree().root()->add_child(new Lighting);
    lighting->setup(view);
    lighting->set_ambient(QuestDefs::color(region.get("ambient"_id)), region.flag("day"_id) ? "day" : "wild");
    LightSource::attach(bodies, Color(1, 0.9, 0.75), 170, 0.55, 0, start + Vec2(0, -8));
    std::filesystem::create_directories("build/pictures/stages");
    auto save = [&](Rect part, const std::string& suffix, int times, int into) {
        view->size = part.size;
        view->canvas_transform = Transform::make(-part.position);
        App::step();
        App::step();
        std::string path = std::filesystem::absolute("build/pictures/stages/" + name + suffix + ".png");
        scaled(view->read(), times, into).save_png(path);
        std::printf("%s\n", path.c_str());
    };
    save(Rect((start - Vec2(320, 180)).round(), {640, 360}), fight ? "_fight" : "", 2, 1);
    if (words.size() < 2)
        save(Rect({}, stage->size_px()), "_whole", 1, 4);
    lighting->free_now();
    view->free_now();
    App::step();
}

const bool known = Commands::add("stages", [](const Words& words) -> std::string {
    App::draws = true;
    bool any = false;
    for (const auto& [id, region] : RegionDefs::regions())
        if (RegionDefs::is_stage(id) && region.dict().has("stage_boss"_id) &&
            (words.empty() || region.dict().text("stage"_id) == words[0])) {
            draw(region.dict(), words);
            any = true;
        }
    return any ? "" : "there is no stage called " + words[0];
});

}  // namespace

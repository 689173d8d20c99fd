#include "game/trial/trial.h"

#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/defs/skill_defs.h"
#include "game/fx/fx_lib.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/scene.h"

namespace {
constexpr int ITEM_LEVEL = 70, MOB_LEVEL = 70, PACK = 12;
constexpr uint64_t ITEM_SEED = 24;
constexpr double NEAR = 4, FAR = 7;  // tiles between the hero and new monsters
constexpr Vec2 DUMMY{-3.5, -2};      // position relative to the hero's start, in tiles
constexpr double GOLD = 99'999'999;
const std::vector<Id> MOBS = {"skeleton", "zombie", "imp", "hound", "zealot", "skeleton_archer", "corpse", "bat"};
}  // namespace

Dict Trial::begin(Id who) {
    SaveManager& saves = SaveManager::get();
    if (!saves.on_trial)
        _profile = saves.profile.deep_copy();
    saves.on_trial = true;
    cls = who;
    Dict hero = saves.make_character("试炼", who, true), skills;
    for (Id skill : SkillDefs::all_ids(false, who))
        skills[skill] = SkillDefs::MAX_LEVEL;
    List slots;
    for (Id skill : SkillDefs::sandbox_slots(who))
        slots.add(skill);
    hero["trial"] = true;
    hero["level"] = Progression::MAX_LEVEL;
    hero["skill_points"] = 0;
    hero["skills"] = skills;
    hero["skill_slots"] = slots;
    hero["gold"] = GOLD;
    hero["intro_done"] = true;
    hero["inventory"] = inventory(who);
    return hero;
}

void Trial::end() {
    SaveManager& saves = SaveManager::get();
    if (!std::exchange(saves.on_trial, false))
        return;
    if (!_profile.empty())
        saves.profile = _profile;
    _profile = {};
}

// The hero must have the same items each time. So all uniques and set pieces are created in the same order with the
// same random seed, even those that his class can't use.
Dict Trial::inventory(Id who) {
    Random random(ITEM_SEED);
    List bags[Items::BAG_COUNT];
    int kept = 0;
    auto keep = [&](const ItemRef& item) {
        if (!item || !Items::usable_by(*item, who) || kept >= Items::BAG_COUNT * Items::BACKPACK_SIZE)
            return;
        item->fresh = false;
        bags[kept++ / Items::BACKPACK_SIZE].add(Items::to_save(*item));
    };
    for (const Value& entry : Items::table("uniques").list())
        keep(Items::make(entry.dict().id("base"), 3, ITEM_LEVEL, random, {.unique_id = entry.dict().id("id")}));
    for (const Value& set : Items::table("sets").list())
        for (const Value& piece : set.dict().list("pieces"))
            keep(Items::make(piece.dict().id("base"), 4, ITEM_LEVEL, random, {.set_piece = piece.dict().id("id")}));
    Dict own = Items::starter_inventory(who);
    own["backpack"] = bags[0];
    own["backpack2"] = bags[1];
    own["backpack3"] = bags[2];
    return own;
}

void Trial::enter(Scene& scene) {
    Monster* dummy = MonsterDefs::create("training_dummy");
    dummy->name = "TrainingDummy";
    dummy->set_position(scene.level->grid->nearest_walkable(scene.level->grid->start + DUMMY * MapGrid::TILE));
    scene.level->actors->add_child(dummy);
    scene.hud->show_toast(text::format("试炼场 · %s", {ClassDefs::display_name(cls)}), 2.5);
}

int Trial::spawn_pack(Scene& scene) {
    Player* hero = scene.player;
    if (!scene.level || !hero || hero->dead)
        return 0;
    Random& random = Random::shared();
    for (int i = 0; i < PACK; i++) {
        Vec2 offset =
            Vec2::from_angle(TAU * i / PACK + random.range(-0.2, 0.2)) * (random.range(NEAR, FAR) * MapGrid::TILE);
        Monster* monster = MonsterDefs::create(random.pick(MOBS));
        monster->set_position(scene.level->grid->nearest_walkable(hero->position() + offset));
        monster->set_mark("trial_mob");
        scene.level->actors->add_child(monster);
        monster->set_level(MOB_LEVEL);
        monster->died.connect(hero, [hero](Actor* fallen) { hero->on_monster_died(static_cast<Monster*>(fallen)); });
        FxLib::dust_ring(monster->position(), 6);
    }
    return PACK;
}

int Trial::clear_mobs() {
    int gone = 0;
    for (Node* node : tree().group_ref("enemies"))
        if (node->has_mark("trial_mob")) {
            node->queue_free();
            gone++;
        }
    return gone;
}

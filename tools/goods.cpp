// Commands for the hero's gear, his bags and the items on the ground.
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "game/actors/player/player.h"
#include "game/core/purse.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/quests/quests.h"
#include "game/world/loot/blessings.h"
#include "game/world/loot/spoils.h"
#include "game/world/world.h"
#include "tools/bot/bot_class.h"
#include "tools/outfit.h"
#include "tools/played.h"

namespace {

// `gear 2` puts an item of that quality (0 plain to 2 rare) and of his level into every slot. `gear
// found` equips the best items that a hero typically finds up to his level.
bool gear = Commands::add(
    "gear", in_world([](const Words& words) {
        World* world = played_world();
        Random random(5);
        int level = world->player->level;
        if (!words.empty() && words[0] == "found") {
            outfit::as_found(level);
            world->blessings->refresh_stats();
            return std::string();
        }
        bool has_sword = outfit::feed_sword();
        for (Id slot : Items::SLOTS)
            for (int i = 0; i < 60 && !(has_sword && slot == "weapon"_id); i++) {
                ItemRef item =
                    Items::make(Items::pick_base(level, random, slot.text().starts_with("ring") ? Id("ring") : slot),
                                int(words.number(0, 1)), level, random);
                if (!item || !Items::usable_by(*item, ClassDefs::id_of()) ||
                    !BotClass::of(ClassDefs::id_of()).handles(*item) || !Items::fits(*item, slot) ||
                    !Items::level_ok(*item, level))
                    continue;
                Equipment& worn = Items::state().equipped;
                if (ItemRef weapon = worn.get("weapon"); slot == "offhand"_id && weapon && weapon->two_hand)
                    item = nullptr;
                worn.set(slot, item);
                break;
            }
        world->blessings->refresh_stats();
        return std::string();
    }));

// `drop 3 5` drops five items of that quality (0 plain to 4 set pieces) at his feet.
bool drop = Commands::add(
    "drop", in_world([](const Words& words) {
        World* world = played_world();
        Random random(uint64_t(words.number(2, 1)));
        Drops drops;
        for (int i = 0; i < words.number(1, 1); i++)
            drops.push_back({.type = DropEntry::ITEM,
                             .item = Loot::make_item(world->player->level, {}, 0, random, int(words.number(0, 1)))});
        world->spoils->drop_loot(drops, world->player->position() + Vec2(0, 50));
        return std::string();
    }));

// `give gold 5000`, `give rune_ember 3`, `give axe_1`, `give u_ladle` add money, materials, a plain
// item or a unique to his bag.
bool give =
    Commands::add("give", in_world([](const Words& words) -> std::string {
                      if (words.empty())
                          return "usage: give gold|MATERIAL|ITEM|UNIQUE [COUNT]";
                      Id what = words[0];
                      int count = int(words.number(1, 1));
                      int level = played_world()->player->level;
                      Random random(3);
                      if (what == "gold")
                          Purse::earn(words.number(1, 1));
                      else if (!Items::material_def(what).empty())
                          Items::add_material(what, count);
                      else if (!Items::base(what).empty())
                          for (int i = 0; i < count; i++)
                              Items::bag_add(Items::make(what, 0, level, random));
                      else if (const Dict& unique = Items::unique(what); !unique.empty())
                          Items::bag_add(Items::make(unique.id("base"), 3, std::max(level, unique.whole("req_level")),
                                                     random, {.unique_id = what}));
                      else
                          return "no material, item or unique has the id " + words[0];
                      SaveManager::get().mark_dirty();
                      return "";
                  }));

// `note_goods` remembers everything in his bags and the chest. `expect same_goods` compares it,
// even after the game was killed.
std::string goods() {
    Items::write_back();
    SaveManager& saves = SaveManager::get();
    return json::write(Dict{{"gold", saves.current["gold"]},
                            {"potions", saves.current["potions"]},
                            {"his", saves.current["inventory"]},
                            {"chest", saves.profile["stash"]}});
}
const std::string NOTED = "noted_goods.txt";
bool note_goods = Commands::add("note_goods", in_world([](const Words&) {
                                    return std::string(files::write(NOTED, goods()) ? "" : "can't write " + NOTED);
                                }));

bool same_goods =
    Conditions::add("same_goods", [](const Words&) { return played_world() && files::read_or(NOTED) == goods(); });
bool gold = Conditions::add("gold", [](const Words& words) {
    double has = SaveManager::get().current.num("gold");
    return has >= words.number(0) && has <= words.number(1, 1e9);
});
bool held = Conditions::add("held", [](const Words& words) { return Quests::item_count(words[0]) > 0; });

}  // namespace

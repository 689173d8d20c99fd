#include "tests/item_screens.h"

#include "game/core/game_config.h"
#include "game/core/gg.h"
#include "game/core/progression.h"
#include "game/items/artifact.h"
#include "game/trade/shop.h"
#include "game/ui/screens/alchemy_screen.h"
#include "game/ui/screens/echo_gate_screen.h"
#include "game/ui/screens/inventory_screen.h"
#include "game/ui/screens/reforge_screen.h"
#include "game/ui/screens/skill_screen.h"
#include "game/ui/screens/stash_screen.h"

namespace {

using Workshop = ItemScreens;

TEST_F(Workshop, ArtifactAlwaysShowsItsProgress) {
    saves().current["class"] = "demon";
    Artifact::equip(state(), saves().current);
    saves().current["level"] = 31;
    ItemRef belt = bag(make("belt_1", 0, 30));
    bag(make("axe_1", 0, 30));
    open(new InventoryScreen);
    tap(place("武器"));
    EXPECT_TRUE(says("最高到你的等级 31"));
    EXPECT_TRUE(says("喂养经验 0 / 30"));
    tap(belt);
    press("穿上");
    tap(place("武器"));
    EXPECT_TRUE(says("喂养经验 0 / 30"));
    press("一键喂养");
    press("确定");
    tap(place("武器"));
    EXPECT_TRUE(says("喂养经验 12 / 30"));
}

TEST_F(Workshop, KeysAreMadeOfBossMaterials) {
    open(new EchoGateScreen);
    EXPECT_FALSE(seen<Button>(layer, [](Button& button) { return button.text() == "合钥匙" && !button.disabled(); }));
    Items::add_material("key_frag_blood", 4);
    Items::add_material("ess_legend", 1);
    for (const EchoDoor& door : EchoGate::DOORS)
        if (door.heart)
            Items::add_material(door.heart, 1);
    open(new EchoGateScreen);
    auto forge = [&](const std::string& text) {
        auto* button = seen<Button>(layer, [&](Button& button) { return button.text() == text && !button.disabled(); });
        ASSERT_TRUE(button) << text;
        button->pressed.emit();
        step();
    };
    forge("合钥匙");
    EXPECT_EQ(Items::material_count("key_blood"), 1);
    EXPECT_EQ(Items::material_count("key_frag_blood"), 1);
    EXPECT_EQ(Items::material_count("ess_legend"), 0);
    forge("合门后之钥");
    EXPECT_EQ(Items::material_count("key_beyond"), 1);
    EXPECT_EQ(Items::material_count("key_heart_blood"), 0);
    Items::add_material("key_frag_blood", 3);
    Items::add_material("ess_legend", 1);
    auto* gate = open(new EchoGateScreen);
    EXPECT_FALSE(seen<Button>(layer, [](Button& button) { return button.text() == "合钥匙" && !button.disabled(); }))
        << "he already has a key";
    int offers = 0;
    seen<Button>(gate, [&offers](Button& button) {
        offers += button.text().ends_with("领碎片");
        return false;
    });
    EXPECT_EQ(offers, 3) << "only doors without a key are offered";
}

// A recipe that can't work takes nothing, whatever is missing.
TEST_F(Workshop, RecipeThatFailsTakesNothing) {
    struct Case {
        std::string recipe;
        Id base;
        int quality;
        std::vector<std::pair<Id, int>> materials;
        double gold;
        std::string answer;
    };
    // clang-format off
    const std::vector<Case> CASES = {
        {"打孔", "axe_1",   0, {},                                 10000, "缺少 1 个魔法精华"},
        {"打孔", "axe_1",   0, {{"ess_magic", 1}},                 3,     "金币不够"},
        {"重铸", "axe_1",   2, {{"ess_magic", 5}},                 10000, "缺少 1 个稀有精华"},
        {"附魔", "axe_1",   2, {{"ess_rare", 1}},                  10000, "先选一条要附魔的词缀"},
        {"符文", "",        0, {{"rune_ember", 3}}, 10000, ""},
        {"符文", "",        0, {{"rune_blight", 3}},                  10000, "还要 1 颗「碎」字的宝石"},
        {"宝石", "",        0, {},                                 10000, "先放入材料"},
    };
    // clang-format on
    for (const Case& c : CASES) {
        Items::reset();
        state().equipped.clear();
        saves().current["inventory"] = Dict{{"equipped", Dict()}, {"backpack", List()}};
        saves().current["gold"] = c.gold;
        for (auto& [id, count] : c.materials)
            Items::add_material(id, count);
        ItemRef item = c.base ? bag(make(c.base, c.quality)) : nullptr;
        auto* screen = open(new AlchemyScreen);
        press(c.recipe);
        if (item) {
            tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
            tap(item);
        } else if (!c.materials.empty()) {
            tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
            press(Items::material_def(c.materials[0].first).text("name"));
        }
        Items::write_back();
        Dict before = saves().current.deep_copy();
        press("执行");
        Items::write_back();
        if (c.answer.empty()) {
            EXPECT_TRUE(says("得到 ")) << c.recipe;
            EXPECT_NE(saves().current["inventory"], before["inventory"]);
        } else {
            EXPECT_TRUE(says(c.answer)) << c.recipe << " " << c.answer;
            EXPECT_EQ(saves().current["inventory"], before["inventory"]) << c.recipe;
            EXPECT_EQ(gold(), c.gold);
        }
        screen->free_now();
    }
}

// A recipe that works takes exactly what it says.
TEST_F(Workshop, RecipeThatWorksTakesItsExactCost) {
    auto place = [&] {
        tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
    };
    Items::add_material("rune_blight", 3);
    Items::add_material("gem_ruby_1", 2);
    open(new AlchemyScreen);
    press("符文");
    place();
    press(Items::material_def("rune_blight").text("name"));
    place();
    press(Items::material_def("gem_ruby_1").text("name"));
    press("执行");
    EXPECT_EQ(Items::material_count("rune_edge"), 1);
    EXPECT_EQ(Items::material_count("rune_blight"), 0);
    EXPECT_EQ(Items::material_count("gem_ruby_1"), 1);
    EXPECT_EQ(gold(), 10000 - Progression::price(2, 30));
    press("好");

    ItemRef old = bag(make("axe_1", 2)), ladle = Items::make("mace_1", 3, 10, random, {.unique_id = "u_ladle"});
    press("分解");
    place();
    tap(old);
    press("执行");
    EXPECT_FALSE(Items::bag_has(old));
    EXPECT_EQ(Items::material_count("ess_rare"), 1);
    press("好");

    bag(ladle);
    Items::add_material("ess_legend", 3);
    press("暗金套装升级");
    place();
    tap(ladle);
    press("执行");
    EXPECT_EQ(ladle->req, 30);
    EXPECT_EQ(Items::material_count("ess_legend"), 1);
}

// If both ends of a range are equal, only one number is shown: "伤害 1". A cap has room for one socket.
TEST_F(Workshop, RangeWithEqualEndsIsShownAsOneNumber) {
    EXPECT_EQ(Items::make("wand_1", 0, 1, random)->base_stats.front(), "伤害 1");
    ItemRef cap = bag(make("helm_1"));
    open(new AlchemyScreen);
    press("打孔");
    tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
    tap(cap);
    EXPECT_TRUE(says("1 个孔"));
    EXPECT_FALSE(says("1～1"));
}

TEST_F(Workshop, FirstSocketIsFreeAndExplained) {
    ItemRef axe = bag(make("axe_1"));
    Items::add_material("ess_magic", 1);
    saves().current["socket_guide"] = true;
    open(new AlchemyScreen);
    EXPECT_TRUE(says("① 点下面左边的空格子"));
    tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
    tap(axe);
    press("执行");
    EXPECT_GT(axe->sockets, 0);
    EXPECT_EQ(gold(), 10000);
    EXPECT_FALSE(saves().current.has("socket_guide"));
    press("好");
    press("执行");
    EXPECT_TRUE(says("先放入材料"));
}

TEST_F(Workshop, EachReforgeOfAUniqueCostsTwiceTheLastPrice) {
    Id unique;
    for (const Value& value : Items::table("uniques").list())
        if (const Dict entry = value.dict(); !unique && entry.list("mods")[0].dict().has("min"))
            unique = entry.id("id");
    Items::bag(0).push_back(Items::make(Items::unique(unique).id("base"), 3, 20, random,
                                        {.unique_id = unique, .orange_sets = std::vector<Id>()}));
    ItemRef item = Items::bag(0)[0];
    auto* screen = open(new ReforgeScreen);
    press("洗套装");
    EXPECT_EQ(Items::sets_of(*item).size(), 1u) << "a unique without a set gets one";
    EXPECT_EQ(gold(), 5000);
    press("好");
    press("洗词条");
    EXPECT_TRUE(says("金币不够：要 10,000"));
    EXPECT_EQ(gold(), 5000);
    EXPECT_EQ(item->reforge_n, 1);
    for (Id set : Items::orange_set_pool()) {
        item->orange_sets = {set};
        screen->free_now();
        screen = open(new ReforgeScreen);
        EXPECT_EQ(says("点能量（没有效果）"), !Items::set_ok(set, "berserker")) << set.text();
    }
}

// A gem can't be removed again, so the player must be warned before.
TEST_F(Workshop, PlayerIsWarnedBeforeAddingAUselessGem) {
    struct Case {
        Id cls, weapon, gem;
        bool lost;
    };
    for (const Case& c : std::vector<Case>{{"mage", "wand_2", "gem_ruby_1", true},
                                           {"mage", "wand_2", "gem_obsidian_1", false},
                                           {"berserker", "axe_2", "gem_ruby_1", false},
                                           {"berserker", "axe_2", "gem_obsidian_1", true}}) {
        saves().current["class"] = c.cls;
        ItemRef weapon = bag(make(c.weapon));
        weapon->socket_ids.assign(1, Id());
        Items::refresh(*weapon);
        Items::add_material(c.gem, 1);
        auto* screen = open(new InventoryScreen);
        tap(weapon);
        press("镶嵌");
        press("宝石 ");
        EXPECT_EQ(says("用不上"), c.lost) << c.cls.text() << " " << c.gem.text();
        press("镶嵌");
        screen->free_now();
    }
}

// Some items gain nothing from a higher level, so the player must be warned before he pays. For
// example, some weapons do less damage than one level before.
TEST_F(Workshop, PlayerIsWarnedBeforeAUselessUpgrade) {
    saves().current["level"] = 61;
    ItemRef axe = bag(Items::make("greataxe_2", 3, 61, random, {.unique_id = "u_lot_axe"}));
    ItemRef ring = bag(Items::make("ring_3", 3, 54, random, {.unique_id = "u_never_late"}));
    open(new AlchemyScreen);
    for (auto& [item, line] : {std::pair(axe, "伤害 "), {ring, "属性都不变"}}) {
        press("暗金套装升级");
        tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return slot.empty_text.get() == "＋"; }));
        tap(item);
        auto* told = seen<Label>(layer, [line = line](Label& label) { return label.text().starts_with(line); });
        ASSERT_TRUE(told) << item->name;
        EXPECT_EQ(told->color(), UiKit::DOWN) << told->text();
    }
}

// No item requires more than level 65. A low-level hero may own an item that he can't wear yet.
TEST_F(Workshop, UpgradeShowsTheNewRequiredLevel) {
    ItemRef helm = bag(Items::make("helm_1", 4, 5, random, {.set_piece = "s_watch_helm"}));
    for (auto [level, needed] : {std::pair(4, 5), {30, 30}, {70, 65}}) {
        saves().current["level"] = level;
        auto* screen = open(new AlchemyScreen);
        press("暗金套装升级");
        tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return slot.empty_text.get() == "＋"; }));
        tap(helm);
        EXPECT_TRUE(says("（需求等级 " + std::to_string(needed) + "）")) << level;
        screen->free_now();
    }
}

// Only one affix of an item can ever be enchanted. If the player selects another one while the
// video runs, the first choice counts.
TEST_F(Workshop, EnchantedAffixCantChangeDuringAVideo) {
    ItemRef rare = bag(make("axe_1", 2));
    Items::add_material("ess_rare", 5);
    GameConfig::ads_enabled = true;
    open(new AlchemyScreen);
    press("附魔");
    tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
    tap(rare);
    press(Items::roll_text(rare->rolls[0]));
    press("◆ 看广告 · 这次免金币");
    press(Items::roll_text(rare->rolls[1]));
    Gg::answer(true);
    GameConfig::ads_enabled = false;
    press("好");
    std::string other = Items::roll_text(rare->rolls[1]);
    press("执行");
    EXPECT_EQ(rare->enchant_count, 2);
    EXPECT_EQ(rare->enchant_affix, 0);
    EXPECT_EQ(Items::roll_text(rare->rolls[1]), other);
}

// The question whether to salvage the items is still open while a video pays for the same items.
TEST_F(Workshop, ItemsArentSalvagedTwice) {
    bag(make("axe_1", 2));
    GameConfig::ads_enabled = true;
    open(new InventoryScreen);
    press("批量");
    press("全选蓝");
    press("◆ 看广告 · 精华翻倍");
    press("分解 1 件");
    Gg::answer(true);
    GameConfig::ads_enabled = false;
    EXPECT_EQ(Items::material_count("ess_rare"), 2);
    press("分解");
    EXPECT_EQ(Items::material_count("ess_rare"), 2);
}

}  // namespace

#include "tests/item_screens.h"

#include "engine/app/driver.h"
#include "engine/controls/rich_text.h"
#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/core/game_config.h"
#include "game/core/gg.h"
#include "game/core/messages.h"
#include "game/core/progression.h"
#include "game/core/saves/save_manager.h"
#include "game/core/settings.h"
#include "game/defs/skill_defs.h"
#include "game/items/artifact.h"
#include "game/quests/quests.h"
#include "game/trade/gamble.h"
#include "game/trade/shop.h"
#include "game/ui/screens/alchemy_screen.h"
#include "game/ui/screens/blackjack_screen.h"
#include "game/ui/screens/boss_power_panel.h"
#include "game/ui/screens/codex_screen.h"
#include "game/ui/screens/echo_gate_screen.h"
#include "game/ui/screens/gamble_screen.h"
#include "game/ui/screens/inventory_screen.h"
#include "game/ui/screens/merc_screen.h"
#include "game/ui/screens/merchant_screen.h"
#include "game/ui/screens/reforge_screen.h"
#include "game/ui/screens/skill_screen.h"
#include "game/ui/screens/stash_screen.h"

namespace {

TEST_F(ItemScreens, ATwoHandedWeaponReplacesWeaponAndShield) {
    ItemRef sword = wear("weapon", make("sword_1")), shield = wear("offhand", make("buckler_1"));
    ItemRef great = bag(make("greatsword_2", 1)), spare = bag(make("tower_1"));
    open(new InventoryScreen);

    tap(great);
    EXPECT_TRUE(cell(sword)->fit);
    EXPECT_TRUE(cell(shield)->will_remove);
    press("穿上");
    EXPECT_EQ(state().equipped.get("weapon"), great);
    EXPECT_FALSE(state().equipped.has("offhand"));
    EXPECT_EQ(Items::bag(0), (ItemList{sword, spare, shield}))
        << "the old weapon takes the place of the new one in the bag";

    tap(spare);
    EXPECT_TRUE(cell(great)->will_remove);
    press("穿上");
    EXPECT_EQ(state().equipped.get("offhand"), spare);
    EXPECT_FALSE(state().equipped.has("weapon"));
    EXPECT_TRUE(Items::bag_has(great));

    // If all bags are full, there is room for one item, but not for two.
    wear("weapon", sword);
    Items::bag_erase(sword);
    for (ItemList& list : state().bags)
        fill(list, Items::BACKPACK_SIZE);
    tap(great);
    press("穿上");
    EXPECT_TRUE(says("背包都满了"));
    EXPECT_EQ(state().equipped.get("weapon"), sword);
    EXPECT_EQ(state().equipped.get("offhand"), spare);
    tap(sword);
    press("卸下");
    EXPECT_EQ(state().equipped.get("weapon"), sword);
}

TEST_F(ItemScreens, ArrowsPointUpForImprovements) {
    ItemRef belt = bag(make("belt_1", 1));
    belt->rolls = {{"cost_reduction_3", {9}}};
    Items::refresh(*belt);
    open(new InventoryScreen);
    tap(belt);
    EXPECT_TRUE(Driver::sees("↑ 技能消耗 -9%"));
    EXPECT_TRUE(Driver::sees("↑9")) << "the hero's stats next to it show the same change";
}

TEST_F(ItemScreens, ItemsWithRunesOrGemsArentDestroyedUnasked) {
    saves().current["class"] = "demon";
    Artifact::equip(state(), saves().current);
    ItemRef word = bag(make("sword_1")), begun = bag(make("helm_1")), plain = bag(make("belt_1"));
    for (const Value& rune : Items::table("runewords").list()[0].dict().list("runes"))
        word->socket_ids.push_back(rune.id());
    begun->socket_ids = {"rune_king", ""};
    for (const ItemRef& item : {word, begun})
        Items::refresh(*item);
    ItemList both{word, begun};
    open(new InventoryScreen);
    tap(place("武器"));
    press("一键喂养");
    press("确定");
    EXPECT_EQ(Items::bag(0), both);
    press("批量");
    press("全选白");
    press("分解 2 件");
    const std::string WARNING = "里面有符文之语 1 件、镶了宝石或符文的 1 件";
    EXPECT_TRUE(says(WARNING));
    press("取消");
    press("退出");
    tap(word);
    press("喂给神器");
    EXPECT_TRUE(says("喂了就没了"));
    EXPECT_EQ(Items::bag(0), both);

    open(new MerchantScreen);
    press("出售");
    press("按品质出售");
    press("白装  2 件");
    EXPECT_TRUE(says(WARNING));
    EXPECT_EQ(Items::bag(0), both);

    open(new AlchemyScreen);
    for (const ItemRef& item : both) {
        tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
        tap(item);
        press("执行");
        EXPECT_TRUE(Items::bag_has(item));
        press("分解");
        EXPECT_FALSE(Items::bag_has(item));
        press("好");
    }
}

// The artifact is already at the hero's level, but it can still store 350 points for the next levels.
TEST_F(ItemScreens, ArtifactTakesTheItemsThatTheQuestionNames) {
    saves().current["class"] = "demon";
    saves().current["level"] = 5;
    Artifact::data(saves().current)["level"] = 5;
    Artifact::equip(state(), saves().current);
    for (int i = 0; i < 100; i++)
        bag(make("belt_1", 0, 5));
    open(new InventoryScreen);
    tap(place("武器"));
    press("一键喂养");
    EXPECT_TRUE(says("70 件白装、绿装喂给神器？（+350 经验）"));
    EXPECT_TRUE(says("另外 30 件它现在吃不下"));
    press("确定");
    EXPECT_TRUE(says("喂了 70 件，+350 经验"));
    EXPECT_EQ(Items::bag(0).size(), 30u);
    tap(Items::bag(0)[0]);
    EXPECT_TRUE(says("喂给神器（它饱了）"));
}

TEST_F(ItemScreens, RingReplacesTheOneItWasComparedWith) {
    ItemRef worn = wear("ring1", make("ring_1", 1)), first = bag(make("ring_1", 2)), second = bag(make("ring_1", 2));
    open(new InventoryScreen);
    tap(first);
    EXPECT_EQ(place("戒指 2")->badge.get(), "比") << "an empty slot is compared first";
    EXPECT_TRUE(says("穿上（戒指 2）"));
    tap(worn);
    EXPECT_TRUE(says("穿上（戒指 1）")) << "a tap on the other ring compares with that one";
    press("比戒指 2");
    press("穿上");
    EXPECT_EQ(state().equipped.get("ring2"), first);
    tap(second);
    press("穿上（戒指 1）");
    EXPECT_EQ(state().equipped.get("ring1"), second);
    EXPECT_TRUE(Items::bag_has(worn));

    Settings::set_value("item_compare", 1);
    tap(worn);
    EXPECT_FALSE(says("换上以后"));
    press("穿上（戒指 1）");
    EXPECT_EQ(state().equipped.get("ring1"), worn);
}

// The comparison must promise exactly what the hero gets, also after a restart.
TEST_F(ItemScreens, ComparisonPromisesWhatTheHeroGets) {
    wear("helm", make("helm_1", 1));
    wear("weapon", make("sword_1", 2));
    for (Id base : {"helm_1"_id, "sword_2"_id, "greatsword_2"_id, "mail_1"_id, "buckler_2"_id}) {
        ItemRef item = bag(make(base, 2, 28));
        StatBlock before = StatBlock::compute(state().equipped, 30);
        auto* screen = open(new InventoryScreen);
        tap(item);
        Id head = Items::headline(*item);
        std::string label = StatBlock::row(head).label;
        auto* line =
            seen<Label>(layer, [&](Label& line) { return line.text().find(" " + label + " ") != std::string::npos; });
        ASSERT_TRUE(line) << label;
        std::string promised = line->text();
        press("穿上");
        double change = 0;
        for (auto& [name, value] : StatBlock::diff(StatBlock::compute(state().equipped, 30), before))
            if (name == head)
                change = value;
        EXPECT_TRUE(promised.ends_with(" " + text::format("%+d", {std::round(change)})))
            << promised << " became " << change;
        screen->free_now();
    }
    StatBlock::Table now = StatBlock::compute(state().equipped, 30).display();
    Items::write_back();
    Items::reset();
    EXPECT_EQ(StatBlock::compute(state().equipped, 30).display(), now);
}

// The hero's stats include the chance to dodge that comes from a passive skill.
TEST_F(ItemScreens, HeroStatsIncludeDodgeFromPassiveSkills) {
    for (auto [cls, skill] : {std::pair<Id, Id>("ranger", "slip"), {"demon", "evasion"}}) {
        saves().current["class"] = cls;
        for (int level : {0, 10}) {
            saves().current["skills"] = Dict{{skill, level}};
            StatBlock::Table table = StatBlock::compute({}, 30).display();
            auto dodge = std::ranges::find(table, Id("dodge"), [](auto& row) { return row.first; });
            ASSERT_NE(dodge, table.end());
            EXPECT_NEAR(dodge->second, level ? SkillDefs::value(skill, "dodge", level) : 0, 0.01) << cls.text();
        }
    }
}

TEST_F(ItemScreens, MercenaryGivesBackTheItemThatIsReplaced) {
    ASSERT_EQ(MercDefs::hire("guard"), "");
    ItemRef old = state().merc.get("weapon"), sword = bag(make("sword_2", 2)), hard = bag(make("sword_3", 2, 60)),
            plain = bag(make("belt_1", 1));
    open(new InventoryScreen);
    tap(sword);
    press("给雇佣兵");
    EXPECT_EQ(state().merc.get("weapon"), sword);
    EXPECT_TRUE(Items::bag_has(old));
    tap(hard);
    press("给雇佣兵");
    EXPECT_TRUE(says("雇佣兵现在 30 级"));
    EXPECT_EQ(state().merc.get("weapon"), sword);

    tap(plain);
    press("分解");
    press("分解");
    EXPECT_FALSE(Items::bag_has(plain));
    EXPECT_EQ(Items::material_count("ess_magic"), 1);
}

TEST_F(ItemScreens, GearOfADismissedMercenaryGoesToTheChestIfTheBagsAreFull) {
    ASSERT_EQ(MercDefs::hire("guard"), "");
    ItemRef sword = state().merc.get("weapon");
    for (ItemList& list : state().bags)
        fill(list, Items::BACKPACK_SIZE);
    open(new MercScreen);
    press("雇佣 ·");
    EXPECT_TRUE(says("放不下的进共享仓库"));
    press("雇佣");
    EXPECT_EQ(state().stash[0], ItemList{sword});
}

// Bonuses that don't help the wearer are marked, and no arrow recommends them.
TEST_F(ItemScreens, BonusesThatDontHelpTheWearerAreMarked) {
    saves().current["class"] = "demon";  // demon hunters can't use bows
    ASSERT_EQ(MercDefs::hire("archer"), "");
    auto with = [this](const ItemRef& item, std::initializer_list<AffixRoll> rolls) {
        item->rolls = rolls;
        Items::refresh(*item);
        return item;
    };
    ItemRef ring = with(make("ring_2", 1), {{"magic_find_1", {8}}, {"phys_pct_1", {7}}}),
            bow = bag(with(make("bow_2", 1), {{"skill_area_1", {5}}}));
    state().merc.set("ring1", ring);
    state().merc.set("amulet", Items::make("amulet_2", 3, 30, random, {.unique_id = "u_his_turn_too"}));
    auto* screen = open(new InventoryScreen);
    tap(bow);
    EXPECT_TRUE(says("技能范围 +5%（雇佣兵用不上）"));
    press("雇佣兵");
    tap(ring);
    EXPECT_TRUE(says("+8% 寻宝（雇佣兵用不上）"));
    EXPECT_FALSE(says("增强伤害（"));
    tap(state().merc.get("amulet"));
    EXPECT_TRUE(says("伤害 +20%（雇佣兵用不上）"));
    Equipment bare;
    for (auto& [row, change] :
         StatBlock::diff(MercDefs::compute("archer", state().merc, 30), MercDefs::compute("archer", bare, 30)))
        EXPECT_NE(row, "magic_find");
    screen->free_now();

    saves().current["class"] = "mage";
    wear("ring1", ring);
    state().merc.clear();
    ItemRef strong = bag(with(make("ring_2", 1), {{"phys_flat_5", {90}}}));
    open(new InventoryScreen);
    tap(ring);
    EXPECT_TRUE(says("+7% 增强伤害（元素法师用不上）"));
    EXPECT_FALSE(says("寻宝（"));
    tap(strong);
    EXPECT_TRUE(says("法术增强 +0"));
    EXPECT_FALSE(says("伤害 +")) << "a bonus to attacks that he never uses isn't praised";
    auto loses = [&](const std::string& line) {
        return seen<RichText>(layer, [&](RichText& text) { return text.plain_text() == "－ " + line; });
    };
    press("比戒指 1");
    EXPECT_TRUE(loses("+8% 寻宝"));
    EXPECT_FALSE(loses("+7% 增强伤害")) << "losing a useless bonus isn't marked as a loss";
}

TEST_F(ItemScreens, FadedButtonsExplainWhyAndBulkActionsSkipLockedItems) {
    ItemRef hard = bag(make("sword_3", 1, 60)), locked = bag(make("belt_1", 3)), plain = bag(make("belt_1"));
    locked->locked = true;
    auto* screen = open(new InventoryScreen);
    screen->in_town = true;
    tap(hard);
    press("穿上");
    EXPECT_TRUE(says("需求等级"));
    EXPECT_TRUE(Items::bag_has(hard));
    tap(locked);
    press("分解");
    press("出售");
    EXPECT_TRUE(says("先解锁"));

    auto button = [this](const std::string& text) {
        return seen<Button>(layer, [&](Button& one) { return one.text() == text; });
    };
    button("整理")->pressed.emit();
    EXPECT_TRUE(says("背包1整理好了")) << "shown even if no item has moved";
    press("批量");
    EXPECT_TRUE(button("全选紫")->disabled()) << "there is no purple item";
    for (const ItemRef& item : {hard, locked, plain})
        tap(item);
    EXPECT_TRUE(says("选了 3 件（上锁的 1 件）"));
    press("分解 2 件");
    EXPECT_TRUE(says("上锁的 1 件不分解"));
    press("分解");
    EXPECT_EQ(Items::bag(0), ItemList{locked});
    EXPECT_EQ(Items::material_count("ess_magic"), 2);

    fill(Items::bag(0), 5);
    fill(Items::bag(1), 118);
    press("批量");
    press("全选白");
    tap(locked);
    press("移到背包2");
    EXPECT_TRUE(says("移了 2 件到背包2，背包2满了、还剩 3 件没移"));
    EXPECT_EQ(Items::bag(0).size() + Items::bag(1).size(), 123u);
}

// Mercenaries can't use the two-handed weapons of berserkers.
TEST_F(ItemScreens, AMercenaryIsOnlySuggestedForItemsHeCanUse) {
    saves().current["class"] = "demon";
    ItemRef maul = bag(make("maul_1")), bow = bag(make("bow_1"));
    open(new InventoryScreen);
    tap(maul);
    press("穿上");
    EXPECT_TRUE(says("用不了"));
    EXPECT_FALSE(says("可以给雇佣兵"));
    tap(bow);
    press("穿上");
    EXPECT_TRUE(says("可以给雇佣兵"));
}

TEST_F(ItemScreens, SoldItemsCanBeBoughtBackForTheSamePrice) {
    ItemRef axe = bag(make("axe_1", 2));
    open(new MerchantScreen);
    press("出售");
    tap(axe);
    press("出售 ");
    double price = Items::sell_price(*axe);
    EXPECT_EQ(gold(), 10000 + price);
    for (int i = 0; i < 9; i++)
        Shop::sell({bag(make("belt_1"))});
    press("回购");
    tap(axe);
    saves().current["gold"] = price - 1;
    press("买回");
    EXPECT_TRUE(says("金币不够，还差 1"));
    saves().current["gold"] = price;
    press("买回");
    EXPECT_EQ(gold(), 0);
    EXPECT_EQ(Items::bag(0), ItemList{axe});
    EXPECT_EQ(state().buyback.size(), 9u);
    Shop::sell({axe});
    for (int i = 0; i < 10; i++)
        Shop::sell({bag(make("belt_1"))});
    EXPECT_EQ(state().buyback.size(), 10u);
    EXPECT_EQ(std::count(state().buyback.begin(), state().buyback.end(), axe), 0)
        << "the eleventh sale removes the first from the list";

    saves().current["gold"] = 2 * Shop::potion_price() + 1;
    saves().current["potions"] = 15;
    press("购买");
    tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return slot.count.get() == 1; }));
    press("补满");
    EXPECT_EQ(saves().current.whole("potions"), 17);
    EXPECT_EQ(gold(), 1);
}

TEST_F(ItemScreens, MerchantSellsGearForEachSlotAndLaterAUsableWeaponWithSockets) {
    std::set<Id> slots;
    for (int i = 0; i < 30; i++) {
        Shop::refresh_stock();
        for (size_t place = 0; place < Shop::stock().size(); place++) {
            const Shop::Good& good = Shop::stock()[place];
            if (place % 2 == 0)
                slots.insert(good.item->slot);
            EXPECT_EQ(good.price, Progression::price(8 + 4 * good.item->sockets, good.item->ilvl));
            EXPECT_EQ(good.item->q, 0);
        }
    }
    EXPECT_EQ(slots, (std::set<Id>{"weapon", "offhand", "helm", "armor"}));

    Quests::set_state("gravedigger", "done");
    for (Id cls : {"demon"_id, "necro"_id, "berserker"_id}) {
        saves().current["class"] = cls;
        for (int i = 0; i < 20; i++) {
            Shop::refresh_stock();
            EXPECT_TRUE(std::ranges::any_of(Shop::stock(), [cls](const Shop::Good& good) {
                return good.item->slot == "weapon"_id && good.item->sockets == 2 && Items::usable_by(*good.item, cls);
            })) << cls.text();
        }
    }

    ItemRef good = Shop::stock()[0].item;
    open(new MerchantScreen);
    for (ItemList& list : state().bags)
        fill(list, Items::BACKPACK_SIZE);
    tap(good);
    press("购买 ");
    EXPECT_TRUE(says("背包满了"));
    EXPECT_EQ(gold(), 10000);
    Items::bag(1).pop_back();
    press("购买 ");
    EXPECT_EQ(Items::bag_of(good), 1);
    EXPECT_LT(gold(), 10000);
}

TEST_F(ItemScreens, ChestIsSharedByAllHeroesAndLosesNothing) {
    ItemRef axe = bag(make("axe_1", 2));
    Items::add_material("ess_rare", 3);
    Items::add_material("ess_rare", 4, state().stash_mats);
    auto* screen = open(new StashScreen);
    EXPECT_TRUE(says("共享仓库有了锁"));  // shown once, to players who have items in the chest
    press("知道了");
    tap(axe);
    press("存入仓库");
    EXPECT_EQ(state().stash[0], ItemList{axe});
    EXPECT_TRUE(Items::bag(0).empty());
    press("材料全部存入");
    EXPECT_EQ(state().stash_mats[0].count, 7);
    EXPECT_EQ(Items::material_count("ess_rare"), 0);
    press("+");
    press("购买");
    EXPECT_EQ(gold(), 10000 - Progression::price(60, 30));
    EXPECT_TRUE(says("仓库第 3 页 0/100"));
    screen->free_now();

    // Another hero finds the same items.
    Items::write_back();
    saves().current = saves().make_character("乙", "mage");
    saves().current["id"] = "77";
    ASSERT_EQ(state().stash.size(), 3u);
    ASSERT_EQ(state().stash[0].size(), 1u);
    axe = state().stash[0][0];
    fill(Items::bag(0), Items::BACKPACK_SIZE);
    open(new StashScreen);
    EXPECT_FALSE(says("共享仓库有了锁"));
    tap(axe);
    press("取出到背包1");
    EXPECT_EQ(state().stash[0], ItemList{axe});
    press("看广告解锁");
    EXPECT_TRUE(says("已解锁：今天之内随便拿"));
    press("取出到背包1");
    EXPECT_TRUE(says("另一侧满了"));
    EXPECT_EQ(state().stash[0], ItemList{axe});
    press("背包2");
    tap(axe);
    press("取出到背包2");
    EXPECT_EQ(Items::bag(1), ItemList{axe});
}

TEST_F(ItemScreens, SkillsCostPointsAndAResetGivesThemBack) {
    saves().current["skill_points"] = 2;
    open(new SkillScreen);
    auto learn = [&] {
        auto* button = seen<Button>(layer, [](Button& button) { return button.text().starts_with("学习"); });
        ASSERT_TRUE(button);
        button->button_down.emit();
        button->button_up.emit();
        step();
    };
    learn();
    EXPECT_EQ(saves().current.whole("skill_points"), 1);
    learn();
    learn();
    EXPECT_EQ(saves().current.whole("skill_points"), 0);
    int learned = 0;
    for (auto& [skill, level] : saves().current.dict("skills"))
        learned += level.whole();
    EXPECT_EQ(learned, 2);
    press("重置技能点");
    press("重置");
    EXPECT_EQ(saves().current.whole("skill_points"), 2);
    EXPECT_TRUE(saves().current.dict("skills").empty());
    press("重置技能点");
    EXPECT_TRUE(says("还没有投入技能点")) << "a reset without spent points must not cost anything";
}

TEST_F(ItemScreens, HoldingAButtonSpendsPowerFasterButNeverMoreThanThereIs) {
    saves().add_power(20.5);
    int heard = 0;
    auto* panel = open(new BossPowerPanel);
    EXPECT_TRUE(says("狂战士用不上施法速度、诅咒范围、诅咒时间"));
    panel->changed.connect(panel, [&] { heard++; });
    Button* more = seen<Button>(layer, [](Button& button) {
        return button.text() == "+" && !button.disabled() && button.screen_rect().position.y < 120;
    });
    ASSERT_TRUE(more);
    InputEvent touch{.kind = InputEvent::TOUCH_DOWN, .position = more->screen_rect().center()};
    auto hold = [&](double seconds) {
        touch.kind = InputEvent::TOUCH_DOWN;
        Layout::handle_pointer(touch);
        step(seconds);
        touch.kind = InputEvent::TOUCH_UP;
        Layout::handle_pointer(touch);
        step();
    };
    hold(0.1);
    EXPECT_EQ(saves().power_spent(), 1);
    hold(0.36);
    EXPECT_EQ(saves().power_spent(), 2) << "releasing the button after a repeat adds nothing";
    hold(3);
    EXPECT_EQ(saves().power_spent(), 20);
    EXPECT_EQ(saves().power_free_exact(), 0.5);
    EXPECT_TRUE(says("都分好了"));
    EXPECT_EQ(heard, 3);
    press("重置");
    press("重置");
    EXPECT_EQ(saves().power_free_exact(), 20.5);
}

TEST_F(ItemScreens, CollectionShowsFoundRunewordsAndWhereItemsDrop) {
    for (auto& [level, tier] :
         std::vector<std::pair<int, std::string>>{{33, "剧情"}, {34, "噩梦 Ⅰ"}, {43, "噩梦 Ⅱ"}, {60, "噩梦 Ⅲ"}})
        EXPECT_EQ(CodexScreen::earliest(level), tier) << level;

    // The last rune completes a runeword, which is listed in the collection from then on.
    const Dict word = Items::table("runewords").list()[0].dict();
    ItemRef sword = bag(make("sword_1"));
    sword->socket_ids.assign(2, Id());
    Items::refresh(*sword);
    auto* screen = open(new InventoryScreen);
    for (const Value& rune : word.list("runes")) {
        Items::add_material(rune.id(), 1);
        tap(sword);
        press("镶嵌");
        press("符文 ");
        press("镶嵌");
    }
    EXPECT_TRUE(says("做成了符文之语「" + word.text("name") + "」！"));
    screen->free_now();
    open(new CodexScreen);
    EXPECT_TRUE(says("符文之语 1/"));
    press("符文之语");
    EXPECT_TRUE(says(word.text("name")));
}

TEST_F(ItemScreens, CollectionShowsTheRealValuesOfUniques) {
    for (const CodexEntry& entry : CodexScreen::entries(CodexScreen::UNIQUES)) {
        std::vector<CodexScreen::Line> lines = CodexScreen::fixed_lines(CodexScreen::UNIQUES, entry);
        std::vector<Mod> mods = Items::mods(Items::unique(entry.id));
        ItemRef item = Items::make(entry.base, 3, entry.level, random, {.unique_id = entry.id});
        for (size_t i = 0; i < mods.size(); i++)
            for (double roll : {mods[i].min, mods[i].max}) {
                item->special_rolls[i] = int(roll);
                Items::refresh(*item);
                std::string number = text::number(std::round(item->mods[i].value));
                EXPECT_TRUE(mods[i].curve || lines[i].text.find(number) != std::string::npos)
                    << entry.name << ": " << lines[i].text << ", not " << number;
            }
    }
}

// Cards are dealt from the end of the shoe: hero, dealer, hero, dealer, then as requested.
TEST_F(ItemScreens, BlackjackPaysByItsRules) {
    struct Case {
        std::vector<int> ranks;
        std::string play;    // h hit, s stand, d double, c close the screen
        double stake, gold;  // afterwards; he starts with 1000 gold
    };
    // clang-format off
    const std::vector<Case> CASES = {
        {{1, 5, 13, 9},          "",   101, 1151},   // a natural pays 3:2, rounded down
        {{1, 1, 13, 12},         "",   100, 1000},   // a natural against a natural
        {{9, 10, 9, 1},          "",   100, 900},    // the dealer has a natural, before anything is played
        {{10, 10, 10, 6, 9},     "s",  100, 1100},   // the dealer must draw at 16
        {{10, 1, 8, 6},          "s",  100, 1100},   // and stand at a soft 17
        {{10, 10, 5, 8, 6},      "h",  100, 1100},   // 21 stands automatically
        {{10, 10, 5, 8, 12},     "h",  100, 900},
        {{6, 10, 5, 8, 10},      "d",  500, 2000},   // with his last coin
        {{10, 10, 7, 7},         "c",  100, 1000},   // closing the screen counts as standing
    };
    // clang-format on
    std::string told;
    Messages::posted.connect(layer, [&told](std::string text, double) { told += text; });
    for (const Case& c : CASES) {
        saves().current["gold"] = 1000;
        auto* screen = open(new BlackjackScreen);
        screen->game.shoe.assign(30, {2, 0});
        for (auto rank = c.ranks.rbegin(); rank != c.ranks.rend(); ++rank)
            screen->game.shoe.push_back({*rank, 1});
        screen->set_bet(c.stake);
        screen->deal();
        for (char move : c.play)
            move == 'h'   ? screen->hit()
            : move == 's' ? screen->stand()
            : move == 'd' ? screen->double_down()
                          : screen->close();
        EXPECT_EQ(screen->game.phase, Blackjack::DONE);
        EXPECT_EQ(gold(), c.gold) << c.play << " with " << c.ranks[0] << " and " << c.ranks[2];
        screen->free_now();
    }
    Messages::posted.disconnect(layer);
    EXPECT_EQ(told, "21点：都是 17 点，平局，退回 100。")
        << "the result is told by a message, because the screen is closed";

    // The game ends during a phone call. The same cards are there the next time.
    saves().current["gold"] = 1000;
    auto* called_away = open(new BlackjackScreen);
    called_away->game.shoe.assign(30, {9, 0});
    called_away->set_bet(300);
    called_away->deal();
    called_away->free_now();
    auto* back = open(new BlackjackScreen);
    EXPECT_EQ(back->game.phase, Blackjack::PLAY);
    back->stand();
    EXPECT_EQ(gold(), 1000);  // both have 18
    back->free_now();
    EXPECT_EQ(open(new BlackjackScreen)->game.phase, Blackjack::BET);

    saves().current["gold"] = 50;
    open(new BlackjackScreen)->deal();
    EXPECT_TRUE(says("金币不够：要 "));
    EXPECT_EQ(gold(), 50);
}

TEST_F(ItemScreens, MessagesDontCoverOtherTexts) {
    const std::string TOLD = "金币不够，还差 1,234";
    ItemRef item = bag(Items::make("mace_1", 3, 10, random, {.unique_id = "u_ladle"}));
    for (UiScreen* screen :
         std::initializer_list<UiScreen*>{new MerchantScreen, new GambleScreen, new InventoryScreen, new AlchemyScreen,
                                          new ReforgeScreen, new StashScreen, new EchoGateScreen, new SkillScreen}) {
        open(screen)->flash(TOLD);
        step();
        Rect told = seen<Label>(screen, [&](Label& label) { return label.text() == TOLD; })->screen_rect();
        double wide = Font::width(TOLD, 12);
        told = {told.center().x - wide / 2, told.position.y, wide, told.size.y};
        seen<Control>(screen, [&](Control& control) {
            auto* label = dynamic_cast<Label*>(&control);
            auto* button = dynamic_cast<Button*>(&control);
            std::string hidden = label && label->text() != TOLD ? label->text() : button ? button->text() : "";
            EXPECT_TRUE(hidden.empty() || !control.screen_rect().grow(button ? -5 : 0).overlaps(told))
                << screen->title << ": " << hidden;
            return false;
        });
        screen->free_now();
    }
}

// Without videos, every offer pays at once, and as often per day as with videos.
TEST_F(ItemScreens, VideoOffersWorkOnceADayAndCostNoGold) {
    auto* gambler = open(new GambleScreen);
    press("◆ 看广告 · 免费赌一次（今天还剩 1 次）");
    EXPECT_FALSE(says("看广告"));
    auto* ring = seen<Label>(layer, [](Label& label) { return label.text() == "戒指"; });
    dynamic_cast<Button*>(ring->parent()->parent()->parent())->pressed.emit();
    EXPECT_EQ(Items::bag(0).size(), 1u);
    EXPECT_EQ(gold(), 10000);
    EXPECT_EQ(saves().current.whole("free_gamble"), 0) << "and only once";
    gambler->free_now();

    Items::bag(0).clear();
    ItemRef rare = bag(make("axe_1", 2)), locked = bag(make("axe_1", 2));
    locked->locked = true;
    auto* inventory = open(new InventoryScreen);
    press("批量");
    press("全选蓝");
    press("◆ 看广告 · 精华翻倍（今天还剩 1 次）");
    EXPECT_EQ(Items::material_count("ess_rare"), 2);
    EXPECT_EQ(Items::bag(0), ItemList{locked});
    inventory->free_now();

    locked->locked = false;
    auto* bench = open(new AlchemyScreen);
    press("重铸");
    tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
    tap(locked);
    press("◆ 看广告 · 这次免金币（今天还剩 1 次）");
    EXPECT_EQ(Items::material_count("ess_rare"), 1);
    EXPECT_EQ(gold(), 10000);
    EXPECT_FALSE(says("看广告"));
    bench->free_now();
}

// The player puts another item into the slot before the video ends.
TEST_F(ItemScreens, VideoPaysForTheItemThatWasChosenWhenItBegan) {
    auto place = [&] {
        tap(seen<ItemSlot>(layer, [](ItemSlot& slot) { return !slot.filled() && slot.empty_text.get() == "＋"; }));
    };
    ItemRef rare = bag(make("axe_1", 2)), unique = bag(Items::make("mace_1", 3, 10, random, {.unique_id = "u_ladle"}));
    std::vector<std::string> before = rare->affixes;
    Items::add_material("ess_rare", 5);
    GameConfig::ads_enabled = true;
    open(new AlchemyScreen);
    press("重铸");
    place();
    tap(rare);
    press("◆ 看广告 · 这次免金币");
    press("分解");
    place();
    tap(unique);
    Gg::answer(true);
    EXPECT_TRUE(Items::bag_has(unique));
    EXPECT_NE(rare->affixes, before);
    EXPECT_TRUE(cell(unique)) << "the item that he put there later stays there";

    // He doesn't wait for the video, pays gold, and keeps the result.
    press("好");
    saves().profile.erase("ads");
    press("重铸");
    place();
    tap(rare);
    press("◆ 看广告 · 这次免金币");
    press("执行");
    press("好");
    before = rare->affixes;
    Gg::answer(true);
    EXPECT_EQ(rare->affixes, before);
    EXPECT_EQ(Items::material_count("ess_rare"), 3);
    EXPECT_EQ(Gg::left_today("alchemy"), 1);
    press("◆ 看广告 · 这次免金币");
    GameConfig::ads_enabled = false;
    EXPECT_NE(rare->affixes, before) << "the next reforge is already paid for";
    EXPECT_EQ(Gg::left_today("alchemy"), 0);
}

// The player doesn't wait for the end of the video, and resets his skills for gold.
TEST_F(ItemScreens, VideoThatEndsTooLateDoesntUseUpItsOffer) {
    saves().current["free_reset_used"] = true;
    saves().current["skills"] = Dict{{"leap", 3}};
    GameConfig::ads_enabled = true;
    open(new SkillScreen);
    press("重置技能点");
    press("◆ 看广告 · 免费重置");
    press("重置技能点");
    press("重置");
    Gg::answer(true);
    GameConfig::ads_enabled = false;
    EXPECT_EQ(saves().current.whole("skill_points"), 4);
    EXPECT_EQ(gold(), 10000 - Progression::price(15, 30));
    EXPECT_EQ(Gg::left_today("respec"), 1);
}

// The video ends while the game is asking the player whether he wants to pay gold.
TEST_F(ItemScreens, ResettingNoSkillsCostsNothing) {
    saves().current["free_reset_used"] = true;
    saves().current["skills"] = Dict{{"leap", 3}};
    GameConfig::ads_enabled = true;
    open(new SkillScreen);
    press("重置技能点");
    press("◆ 看广告 · 免费重置");
    press("重置技能点");
    Gg::answer(true);
    GameConfig::ads_enabled = false;
    EXPECT_EQ(saves().current.whole("skill_points"), 4);
    press("重置");
    EXPECT_EQ(gold(), 10000);
}

TEST_F(ItemScreens, GamblerTakesNoGoldIfTheBagsAreFull) {
    auto* screen = open(new GambleScreen);
    auto* ring = seen<Label>(layer, [](Label& label) { return label.text() == "戒指"; });
    ASSERT_TRUE(ring);
    auto* button = dynamic_cast<Button*>(ring->parent()->parent()->parent());
    ASSERT_TRUE(button);
    button->pressed.emit();
    button->pressed.emit();  // while the card is still face down
    int price = Gamble::part_price(8);
    EXPECT_EQ(gold(), 10000 - price);
    ASSERT_EQ(Items::bag(0).size(), 1u);
    EXPECT_EQ(Items::bag(0)[0]->slot, "ring"_id);
    EXPECT_GE(Items::bag(0)[0]->q, 1);
    step(1.5);
    for (ItemList& list : state().bags)
        fill(list, Items::BACKPACK_SIZE);
    press("再来一次");
    EXPECT_TRUE(says("背包满了"));
    EXPECT_EQ(gold(), 10000 - price);
    screen->free_now();
}

}  // namespace

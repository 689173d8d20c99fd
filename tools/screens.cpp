#include "engine/app/driver.h"
#include "engine/app/commands.h"
#include "engine/canvas/layer.h"
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "game/actors/allies/merc_defs.h"
#include "game/core/gg.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/items/loot.h"
#include "game/main/char_create.h"
#include "game/ui/drag_strip.h"
#include "game/ui/hud/button_layout_editor.h"
#include "game/ui/hud/hud.h"
#include "game/ui/item_detail.h"
#include "game/ui/item_slot.h"
#include "game/ui/number_pad.h"
#include "game/ui/screens/ad_notice.h"
#include "game/ui/screens/alchemy_screen.h"
#include "game/ui/screens/blackjack_screen.h"
#include "game/ui/screens/cloud_screen.h"
#include "game/ui/screens/codex_screen.h"
#include "game/ui/screens/dialog_box.h"
#include "game/ui/screens/echo_gate_screen.h"
#include "game/ui/screens/gamble_screen.h"
#include "game/ui/screens/inventory_screen.h"
#include "game/ui/screens/leaderboard_screen.h"
#include "game/ui/screens/merc_screen.h"
#include "game/ui/screens/merchant_screen.h"
#include "game/ui/screens/reforge_screen.h"
#include "game/ui/screens/rescue_panel.h"
#include "game/ui/screens/settings_screen.h"
#include "game/ui/screens/skill_screen.h"
#include "game/ui/screens/stash_screen.h"
#include "game/ui/screens/waypoint_list.h"
#include "game/ui/skill_tile.h"
#include "game/world/world.h"
#include "tools/played.h"

// `screen settings` opens a menu by its name, above everything else. Add new menus to SCREENS.
namespace {

// Shows an example of each component that menus are made of.
class Samples : public UiScreen {
public:
    Samples() { title = "部件"; }

protected:
    void _build() override {
        tabs_box->add_child(UiKit::tabs({"装备", "材料", "任务"}, 1, [](int) {}));
        auto* row = body->add_child(new Row(12));
        auto* left = row->add_child(column(40));
        auto* buttons = left->add_child(new WrapRow);
        buttons->add_child(UiKit::button("普通按钮"));
        buttons->add_child(UiKit::ad_button("看广告复活"));
        buttons->add_child(UiKit::button("不能按"))->set_disabled(true);
        left->add_child(UiKit::rule("分割"));
        auto* strip = left->add_child(new DragStrip(150));
        for (const char* act : {"第一章", "第二章", "第三章", "第四章", "第五章"})
            strip->add(UiKit::button(act, 11));
        auto* slots = left->add_child(new Grid(6, {2, 2}));
        for (int i = 0; i < 12; i++)
            slots->add_child(_slot(i));
        auto* keys = left->add_child(new Row(4));
        for (int i = 0; i < 3; i++) {
            auto* tile = keys->add_child(new SkillTile);
            tile->slot = i;
            tile->caption = i ? "重击" : "攻击键";
            tile->level = i * 7;
            tile->can_learn = i == 1;
            tile->slot_badge = i ? "2" : "";
            tile->selected = i == 2;
            tile->setup(i ? SkillTile::CELL : SkillTile::KEY_TILE, "bash");
        }
        auto* detail = row->add_child(new ItemDetail);
        detail->stretch = 60;
        Random rng(5);
        CompareEntry first{.pick = "比戒指 1", .items = {Items::make("sword_1", 2, 20, rng)}, .head = "dps"};
        first.delta = {{"dps", 12}, {"armor", -3}, {"cost", -5}, {"crit", 2}};
        CompareEntry second = first;
        second.pick = "比戒指 2";
        SpecialPick pick = Items::pick_special(4, 40, rng, "weapon");
        ItemRef piece = Items::make(pick.base, 4, 40, rng, {.set_piece = pick.set_piece});
        detail->show_item(piece, {first, second},
                          {{"穿上", nullptr}, {"上锁", nullptr}, {"分解", nullptr, false}, {"给雇佣兵", nullptr}},
                          {"提示在这里"});
    }

private:
    static ItemSlot* _slot(int i) {
        auto item = std::make_shared<Item>();
        item->q = i % 5;
        item->base_id = "sword_1";
        item->icon = "weapon";
        item->ilvl = 3 * i + 1;
        item->sockets = i % 4;
        item->locked = i % 3 == 0;
        item->fresh = i % 2;
        auto* slot = new ItemSlot(32);
        slot->set_item(i < 10 ? item : nullptr);
        slot->selected = i == 1;
        slot->fit = i == 2;
        slot->will_remove = i == 3;
        slot->unusable = i == 4;
        slot->glow = i == 5;
        slot->checked = i == 6;
        slot->faded = i == 7;
        slot->silhouette = i == 8;
        slot->badge = i == 9 ? "比" : "";
        slot->empty_text = "戒指";
        return slot;
    }
};

CanvasItem* boxes() {
    auto* all = new Control;
    all->filter = Control::IGNORE;
    all->fill_parent();
    UiKit::notice(all, "旧友来信",
                  "修道院的钟已经三年没有响过。昨夜它响了，一共十三下。守夜人说，敲钟的绳子早就烂光了。");
    UiKit::flash(all, "材料不够：还差 3 个精华", 60);
    return all;
}

// The text that a player can send us when his saves are unreadable.
CanvasItem* save_report() {
    auto* all = new Control;
    all->filter = Control::IGNORE;
    all->fill_parent();
    SaveManager::get().new_character("阿莱");
    RescuePanel::show(all, "有 1 个存档读不出来。把下面的文字发给我们：\n\n", SaveManager::get().known_ids());
    return all;
}

CanvasItem* talk() {
    auto* box = new DialogBox;
    box->speaker = "莉娅";
    box->face = "lia";
    box->role = "村长的女儿";
    box->lines = {"灯油只够三夜。你要是往北走，顺路看看磨坊还亮不亮。",
                  "门闩我换了新的。旧的那根让人从外面敲断了——敲了四下。", "学人的东西数不到三。敲三下的是人，你记着。"};
    box->menu = [] { return std::vector<DialogBox::Option>{{"交谈 !"}, {"任务"}}; };
    box->history = [] {
        return std::vector<List>{{"那天早上我在晒被单。", "晒到一半，太阳没了。"}, {"我爹说等天亮。"}};
    };
    return box;
}

// The longest line of dialogue, above more options than any person has.
CanvasItem* long_talk() {
    auto* box = static_cast<DialogBox*>(talk());
    box->role = "补网的女人 · 城主的女儿";
    box->lines = {
        "打倒了不算完，他散成四块。十五个数以内，把头、身子、腿都砸了。漏下一块，他就爬起来。漏得越多，命越长。"};
    box->menu = [] {
        return std::vector<DialogBox::Option>{{"交谈 !"}, {"任务"}, {"交易"},   {"炼金"}, {"赌博"},
                                              {"21点"},   {"记录"}, {"排行榜"}, {"雇佣"}, {"复活"}};
    };
    return box;
}

// Opens a screen for the hero who is being played, or else for a new hero of level 30 with well-filled bags.
template <class Screen>
CanvasItem* with_goods() {
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        saves.select(saves.new_character("阿莱"));
    saves.current["level"] = 30;
    saves.current["gold"] = 123456;
    SaveManager::get().progress().open_dict("quests")["notes"] = "done";
    Random random(9);
    InventoryState& state = Items::state();
    if (state.materials.empty()) {
        for (int i = 0; i < 150; i++) {
            ItemRef item = Loot::make_item(random.whole(20, 34), "echo", 300, random, i % 4);
            if (item)
                Items::bag_add(item, i < 90 ? 0 : 1);
        }
        for (Id slot : {"weapon", "offhand", "helm", "armor", "ring"})
            if (ItemRef item = Loot::make_item(26, "echo", 0, random, 2, slot);
                item && Items::usable_by(*item, "berserker") && !item->two_hand)
                state.equipped.set(slot == "ring" ? "ring1"_id : slot, item);
        for (Id id : {"rune_ember", "rune_frost", "rune_thunder", "ess_magic", "ess_rare", "ess_legend"})
            Items::add_material(id, random.whole(2, 9));
        for (int i = 0; i < 30; i++)
            state.stash[0].push_back(Loot::make_item(random.whole(10, 34), "echo", 300, random, i % 3));
        std::erase(state.stash[0], nullptr);
        saves.add_power(120);
        MercDefs::hire("guard");
        ItemList all = Items::bag_items();
        all.insert(all.end(), state.stash[0].begin(), state.stash[0].end());
        // The chest outlives the game, so items of a later run must not have the same ids.
        for (const ItemRef& item : all)
            item->uid += "_" + std::to_string(int64_t(Clock::unix_time()));
        for (const ItemRef& item : Items::bag_items())
            if (Id found = item->unique_id ? item->unique_id : item->set_piece)
                saves.profile.open_dict("codex")[found] = Dict{{"char", "阿莱"}, {"date", "2026-01-01"}};
    }
    auto* screen = new Screen;
    if constexpr (std::is_same_v<Screen, InventoryScreen>)
        screen->in_town = true;
    return screen;
}

CanvasItem* cloud() {
    if (!CloudSave::inst)
        tree().root()->add_child(new CloudSave);
    return new CloudScreen;
}

struct Entry {
    std::string name;
    std::function<CanvasItem*()> make;
};
// clang-format off
const std::vector<Entry> SCREENS = {
    {"settings",      [] { return new SettingsScreen; }},
    {"layout_editor", [] { return new ButtonLayoutEditor; }},
    {"inventory",     with_goods<InventoryScreen>},
    {"merchant",      with_goods<MerchantScreen>},
    {"stash",         with_goods<StashScreen>},
    {"alchemy",       with_goods<AlchemyScreen>},
    {"gamble",        with_goods<GambleScreen>},
    {"cards",         with_goods<BlackjackScreen>},
    {"reforge",       with_goods<ReforgeScreen>},
    {"codex",         with_goods<CodexScreen>},
    {"echo_gate",     with_goods<EchoGateScreen>},
    {"cloud",         cloud},
    {"leaderboard",   with_goods<LeaderboardScreen>},
    {"video",         [] { return new AdNotice({"药水补满", Gg::bonus_line(), 3}); }},
    {"samples",       [] { return new Samples; }},
    {"mercenary",     [] { return new MercScreen; }},
    {"boxes",         boxes},
    {"save_report",   save_report},
    {"talk",          talk},
    {"long_talk",     long_talk},
    {"waypoints",     [] { auto* list = new WaypointList; list->current_region = "town"; list->focus = "tusk_den"; return list; }},
    {"skills",        [] { return new SkillScreen; }},
    {"new_hero",      [] { return new CharCreate; }},
    {"number_pad",    [] { auto* all = new Control; all->filter = Control::IGNORE; all->fill_parent(); NumberPad::open(all, "深渊层数", "最深到 120 层", 35, 0, 120, nullptr); return all; }},
};
// clang-format on

bool added = Commands::add("screen", [](const Words& words) -> std::string {
    std::string names;
    for (const Entry& entry : SCREENS) {
        names += " " + entry.name;
        if (words.size() != 1 || words[0] != entry.name)
            continue;
        auto* layer = tree().root()->find<Layer>("screens");
        if (!layer) {
            layer = tree().root()->add_child(new Layer(10));
            layer->name = "screens";
        }
        for (Node* old : layer->children_copy())
            old->queue_free();
        CanvasItem* made = layer->add_child(entry.make());
        Ref<Hud> hud = played_world() ? played_world()->hud : nullptr;
        if (hud)
            hud->set_blocked(true);  // as if the world had opened it
        if (auto* screen = dynamic_cast<UiScreen*>(made))
            screen->closed.connect(screen, [screen, hud] {
                screen->queue_free();
                if (hud)
                    hud->set_blocked(false);
            });
        return "";
    }
    return "usage: screen NAME, with one of these names:" + names;
});

// The cell that shows an item of that base, or that unique. If there are several, the one drawn last.
ItemSlot* cell_of(Node* in, Id kind) {
    auto* item = dynamic_cast<CanvasItem*>(in);
    if (in->is_freeing() || (item && !item->visible()))
        return nullptr;
    std::vector<Node*> children = in->children_copy();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (ItemSlot* found = cell_of(*child, kind))
            return found;
    auto* cell = dynamic_cast<ItemSlot*>(in);
    return cell && cell->item() && (!kind || cell->item()->base_id == kind || cell->item()->unique_id == kind)
               ? cell
               : nullptr;
}

// `tap_item axe_1` taps the cell that holds such an item, `tap_item` the topmost cell.
bool tap_item = Commands::add("tap_item", [](const Words& words) -> std::string {
    ItemSlot* cell = cell_of(tree().root(), words.empty() ? Id() : Id(words[0]));
    if (!cell)
        return "no visible cell holds such an item";
    Driver::tap_when_ready(cell->screen_rect().center());
    return "";
});

}  // namespace

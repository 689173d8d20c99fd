// What happens when the hero walks up to a quest object. Most objects are rows of the tables below.
#include "engine/tree/clock.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/player/player.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/defs/quest_defs.h"
#include "game/fx/fx_lib.h"
#include "game/quests/quests.h"
#include "game/ui/hud/hud.h"
#include "game/world/level.h"
#include "game/world/loot/spoils.h"
#include "game/world/map/map_painter.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/story/quest_finds.h"
#include "game/world/story/quest_things.h"
#include "game/world/things/quest_object.h"
#include "game/world/ways/gates.h"

namespace {

constexpr int LOCK_TOAST_EVERY = 4000;  // ms between two toasts about a locked object

// Objects that give a quest item.
struct Find {
    Id object, item;
    Id sound = {};
    double db = 0;
};
// clang-format off
const std::vector<Find> FINDS = {
    {"corpse_villager", "ring"},
    {"corpse_robber",   "ledger"},
    {"remains_captain", "oath_sword"},
    {"archive_chest",   "royal_writ",     "coffin_open", -2},
    {"sunk_crate",      "family_box",     "coffin_open", -2},
    {"annals_stand",    "annals"},
    {"tag_wall",        "copper_tag",     "coffin_open", -4},
    {"brother_remains", "brother_lamp"},
    {"roster_stand",    "roster"},
    {"notice_board",    "lot_list",       "coffin_open", -8},
    {"ledger_desk",     "tide_roll"},
    {"stake_strip",     "cloth_strip"},
    {"hidden_nook",     "shuttle"},
    {"hunter_cabin",    "cabin_firewood"},
};
// clang-format on

// Objects that set a flag and show a message.
struct QuestDeed {
    Id object, flag, sound;
    double db;
    const char* toast;
    double seconds;
    Color color = WHITE;
};
// clang-format off
const std::vector<QuestDeed> DEEDS = {
    {"corpse_nun",       "nun",           {},            0,   "安娜修女靠在祭坛边，怀里紧紧抱着几页纸", 2.6},
    {"cage",             "apprentice",    {},            0,   "笼子砸开了 · 提姆一溜烟跑回村去了", 2.6},
    {"ice_block",        "biao",          {},            0,   "冰裂开了 · 小鳔打着哆嗦，一溜烟跑回断桥渡去了", 2.6},
    {"singing_obsidian", "obsidian_song", "bell_toll",   -10, "风吹过黑曜石：没有词，只有一个调子，一直往下走", 3},
    {"old_dog",          "dog",           "quest_new",   -6,  "老狗闻了闻绳子，慢慢站了起来 · 它自己往悬铁镇走了", 2.8},
    {"gate_wheel",       "gate_wheel",    "sluice_open", -3,  "轮盘转到底了 · 低语小了一点", 2.6},
    {"empty_kiln",       "kiln_empty",    "fire_whoosh", -10, "窑口是空的 · 雪地上一串脚印和灯笼光，往冻河那边去了", 3, {1.0, 0.7, 0.4}},
};
// clang-format on

// Quest objects that show a text when the hero uses them.
struct Writing {
    Id object, flag, sound;
    double db;
    const char *title, *place;
    List (*lines)();
    Color color;
};
// clang-format off
const std::vector<Writing> WRITINGS = {
    {"stake_empty",    "causeway_end",   "bell_toll",   -10, "最后一根木桩", "长堤尽头",   QuestDefs::EMPTY_STAKE,  {0.3, 0.36, 0.42}},
    {"name_stele",     "old_stele",      {},            0,   "老名碑",       "海床老城",   QuestDefs::OLD_STELE,    {0.32, 0.38, 0.36}},
    {"hidden_nook",    {},               {},            0,   "暗格",         "城主府书房", QuestDefs::HIDDEN_NOOK,  {0.4, 0.3, 0.26}},
    {"shelter_window", "shelter_window", "freeze",      -8,  "避风屋",       "半山雪坳",   QuestDefs::WINDOW_SCENE, {0.32, 0.36, 0.46}},
    {"hunter_cabin",   "cabin_open",     "coffin_open", -6,  "猎人小屋",     "风口",       QuestDefs::CABIN_INSIDE, {0.4, 0.32, 0.24}},
};
// clang-format on

bool carries(Id item) { return Quests::item_count(item) > 0; }

}  // namespace

void QuestFinds::_check_quest_objects() {
    Ref<Level> here = _scene.level;
    for (Node* node : tree().group("quest_targets"_id)) {
        if (_scene.level != here)
            return;
        auto* object = dynamic_cast<QuestObject*>(node);
        if (!object || object->used || object->distance_to(_scene.player) > QuestObject::RANGE)
            continue;
        if (std::string lock = _object_locked(object); !lock.empty()) {
            if (Clock::ms() >= _locked_toast_ms) {
                _locked_toast_ms = Clock::ms() + LOCK_TOAST_EVERY;
                _scene.hud->show_toast(lock, 2.2);
            }
            continue;
        }
        object->use();
        _use_object(object);
        story_changed.emit();
    }
}

std::string QuestFinds::_object_locked(const QuestObject* object) const {
    Id kind = object->kind;
    if (kind == "sluice" && !carries("sluice_key"))
        return "闸门锁着 · 要有闸钥匙才转得动";
    if (kind == "damper" && !Quests::state("lot_day"))
        return "风门上了炉长的锁 · " + Gates::first_step("lot_day", _scene.level->region);
    if (kind == "old_dog" && Quests::state("stubborn_dog") != "active"_id)
        return "一条老狗趴在这里，怎么叫都不动 · 也许镇上有人认识它";
    if (kind == "ice_person")
        return "冰里的人还活着 · 把旁边那堆火点着、守住，冰就化了";
    if (kind == "hunter_cabin" && !Quests::flag("cabin_thaw"))
        return "门整个冻在冰里，推不动 · 在门边那堆火点着、守住，冰就化了";
    return "";
}

void QuestFinds::_use_object(QuestObject* object) {
    Id kind = object->kind;
    Vec2 at = object->position(), beside = at + Vec2(18, 10);
    int n = object->mark("n").whole(1);

    for (const Find& find : FINDS)
        if (kind == find.object) {
            Sfx::play(find.sound, find.db);
            _drop_quest_item(find.item, beside);
        }
    for (const QuestDeed& deed : DEEDS)
        if (kind == deed.object) {
            Quests::set_flag(deed.flag);
            Sfx::play(deed.sound, deed.db, 0);
            _scene.hud->show_news(deed.toast, deed.seconds, deed.color);
        }
    for (const Writing& writing : WRITINGS)
        if (kind == writing.object) {
            if (writing.flag)
                Quests::set_flag(writing.flag);
            Sfx::play(writing.sound, writing.db, 0);
            _popups.open_dialog(writing.title, writing.place, writing.lines(), writing.color);
        }

    // Effects that aren't in the tables.
    if (kind == "sunk_crate") {
        FxLib::splash(at, 1);
    } else if (kind == "cage") {
        FxLib::dust(at, 10, 12);
        Sfx::play("cage_break", -2);
    } else if (kind == "ice_block") {
        Sfx::play("cage_break", -2);
        FxLib::sparks(at - Vec2(0, 16), {0, -1}, 12, PI);
    } else if (kind == "gate_wheel") {
        GameFeel::shake(0.6);
    } else if (kind == "corpse_nun") {
        QuestThings::put_page(_scene.level, 0, beside, _scene.player);
    } else if (kind == "sealed_coffin") {
        FxLib::dust(at, 12, 14);
        Sfx::play("coffin_open", -2);
        _scene.hud->show_news("石棺的盖子被撬开了：里面除了骨头，还有一页纸", 2.6);
        QuestThings::put_page(_scene.level, 1, beside, _scene.player);
        _spoils.drop_loot(_spoils.roll("relic"), at);
    } else if (kind == "bell") {
        _ring_bell(beside);
    } else if (kind == "sluice") {
        _open_sluice(n);
    } else if (kind == "damper") {
        _open_damper(n);
    } else if (kind == "stele") {
        Quests::set_flag("stele_" + std::to_string(n));
        Quests::add_item("stele");
        Sfx::play("coffin_open", -8);
        _popups.open_dialog("碑文", text::format("第 %d 块", {n}), QuestDefs::STELES()[n - 1].list(),
                            {0.3, 0.26, 0.42});
    }
}

// After a moment, the ghost of the bell speaks. Then a page of the diary appears and flies to the hero. If the ghost
// can't speak, for example because a popup is open, only the page appears.
void QuestFinds::_ring_bell(Vec2 beside) {
    Quests::set_flag("bell");
    Sfx::play("bell_toll", 0, 0);
    GameFeel::shake(0.4);
    after_real(0.8, [this, beside, here = _scene.level] {
        auto page = [this, beside, here] {
            if (here)
                QuestThings::put_page(here, 2, beside, _scene.player);
        };
        Dict ghost = QuestDefs::LAST_WORDS().dict("bell_phantom");
        if (here != _scene.level || _popups.busy())
            page();
        else
            _popups.open_dialog(ghost.text("who"), ghost.text("role"), ghost.list("lines"),

                                QuestDefs::color(ghost["color"]), page, ghost.id("face"));
    });
}

void QuestFinds::_open_sluice(int n) {
    Quests::set_flag("sluice_" + std::to_string(n));
    Quests::add_item("sluice");
    Sfx::play("sluice_open", 0, 0);
    GameFeel::shake(1);
    GameFeel::flash({0.35, 0.6, 0.7}, 0.25);
    if (_scene.level->painter)
        _scene.level->painter->dim_water();
    _scene.hud->show_news(
        text::format("第 %d 道水闸打开了 · 远处传来轰隆的水声（%d/3）", {n, Quests::item_count("sluice")}), 3);
}

void QuestFinds::_open_damper(int n) {
    Quests::set_flag("damper_" + std::to_string(n));
    Quests::add_item("damper");
    Sfx::play("damper_open", 0, 0);
    GameFeel::shake(0.8);
    GameFeel::flash({1.0, 0.5, 0.15}, 0.2);
    _scene.hud->show_news(text::format("第 %d 道风门打开了 · 风灌进炉心（%d/3）", {n, Quests::item_count("damper")}),
                          3);
}

#include "game/main/entry.h"

#include "engine/app/app.h"
#include "engine/canvas/layer.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "game/core/crash_trail.h"
#include "game/core/gg.h"
#include "game/core/music.h"
#include "game/core/saves/cloud_save.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tap_login.h"
#include "game/defs/quest_defs.h"
#include "game/defs/region_defs.h"
#include "game/items/items.h"
#include "game/main/char_select.h"
#include "game/main/game.h"
#include "game/main/title_screen.h"
#include "game/ui/back_key.h"
#include "game/ui/screens/pause_menu.h"
#include "game/ui/screens/ui_screen.h"
#include "game/world/lands/ship/curse_map.h"
#include "game/world/lands/ship/ship_things.h"
#include "game/world/map/block_template.h"
#include "game/world/popups.h"
#include "game/world/world.h"

namespace {

// Loads the icons of items, skills and the interface, and keeps them in memory, because the bag shows many at once.
void read_icons() {
    static auto* icons = new std::vector<Texture>;
    icons->clear();
    for (std::string folder : {"assets/icons/items/", "assets/icons/skills/", "assets/ui/gothic/"})
        for (const std::string& file : files::list(folder))
            icons->push_back(Texture::load(folder + file));
}

// Checks the most important data tables. Returns what a damaged one is about, in words for the player, or "". The
// game mustn't start with a damaged table, because items, maps or quests would be missing.
std::string damaged_tables() {
    if (!Items::tables_ok())
        return "装备";
    std::shared_ptr<CurseMap> ship = CurseMap::load("ship");
    if (!RegionDefs::tables_ok() || !BlockTemplate::is_complete() || !ship || !ship->faults.empty() ||
        !ShipThing::missing(*ship).empty())
        return "地图";
    if (!QuestDefs::faults().empty())
        return "任务";
    static const std::vector<std::pair<const char*, std::vector<const char*>>> OTHERS{
        {"怪物",
         {"monsters/act1", "monsters/act2", "monsters/act3", "monsters/act4", "monsters/act5", "monsters/act6",
          "monsters/act7", "monsters/act8", "monsters/dummy"}},
        {"技能", {"skills/berserker", "skills/mage", "skills/necro", "skills/demon", "skills/ranger"}},
        {"地图", {"breakables"}},
        {"牌局", {"cards"}},
    };
    for (const auto& [name, tables] : OTHERS)
        for (const char* table : tables)
            if (!json::parse(files::read_or(std::string("data/") + table + ".json")).ok())
                return name;
    return "";
}

// Shows the title screen, the character selection or the game world, and switches between them. Also reacts when the
// login becomes invalid and when the player closes the window.
class Entry : public Node {
protected:
    void _ready() override {
        _ui = add_child(new Layer(5));
        _front = add_child(new Layer(90));
        _front->set_mode(ALWAYS);
        read_icons();
        TapLogin::changed.connect(this, [this](TapLogin::Stage) { _login_changed(); });
        _cloud = add_child(new CloudSave);
        tree().notice.connect(this, [this](Notice notice) {
            if (notice == Notice::BACK)
                BackKey::press();
            else if (notice == Notice::CLOSE_ASKED)
                _close_asked();
        });
        show_start();
    }

private:
    void show_start(const std::string& notice = "") {
        Music::play("title"_id);
        auto* title = new TitleScreen;
        title->notice = notice;
        title->warning = _save_warning;
        title->start_pressed.connect(this, [this] {
            if (std::string damaged = damaged_tables(); !damaged.empty())
                return defer([this, damaged] { show_start(damaged + "的数据读不出来，请重新安装游戏。存档都还在。"); });
            if (TapLogin::allowed())
                defer([this] { _check_cloud(); });
        });
        _title = title;
        _set_screen(title, _ui);
    }

    // Calls CloudSave::on_start(). After a success, shows the character selection. If there are heroes only in the
    // cloud, offers to download them.
    void _check_cloud() {
        if (std::exchange(_checking_cloud, true))
            return;
        if (CloudSave::why_not().empty() && !CloudSave::has_local_chars())
            UiKit::flash(_front, "正在查看云存档……", 2.5);
        _cloud->on_start([this](const CloudSave::Fetched& found) {
            _checking_cloud = false;
            if (!TapLogin::allowed() || !_title)
                return;
            if (!found.problem.empty())  // the saves on this device may belong to another account
                return show_start(found.problem);
            show_select();
            if (!found.archive.empty())
                UiKit::confirm(
                    _screen, "发现云存档：" + found.archive.text("summary"_id) + "\n要下载到手机吗？",
                    [this] { _download(); }, "下载", "不用");
        });
    }

    void _download() {
        UiKit::flash(_front, "正在下载云存档……", 2.5);
        _cloud->download([this](const std::string& said) {
            if (_title)
                return;
            if (!SaveManager::get().playing())
                show_select();
            UiKit::flash(_front, said, 3.5);
        });
    }

    void show_select() {
        _save_warning.clear();
        Music::play("title"_id);
        _cloud->flush();
        auto* select = new CharSelect;
        select->enter_game.connect(this, [this](Dict hero) { _enter_world_later(hero, false); });
        select->created.connect(this, [this](Dict hero) { _enter_world_later(hero, true); });
        _set_screen(select, _ui);
    }

    // Enters the world at the end of the frame. The button that has called this belongs to the old screen, which is
    // deleted then.
    void _enter_world_later(const Dict& hero, bool first_time) {
        defer([this, hero, first_time] { _enter_world(hero, first_time); });
    }

    void _enter_world(const Dict& hero, bool first_time) {
        // The player may have tapped twice in the same frame, or the login may have become invalid in it.
        if (SaveManager::get().playing() || !TapLogin::allowed())
            return;
        if (std::string why = CloudSave::why_locked(); !why.empty())
            return show_start(why);
        SaveManager::get().select(hero);
        auto* world = new World;
        world->to_char_select.connect(this, [this] {
            defer([this] {
                if (TapLogin::allowed())  // the login may have become invalid in the same frame
                    show_select();
            });
        });
        world->quit_game.connect(this, [this] { _cloud->before_quit([] { App::quit(); }); });
        _set_screen(world, this);
        world->go_to(RegionDefs::load_town(hero));
        if (first_time || !hero.flag("intro_done"_id, true))
            world->start_intro();
    }

    // Called when the player closes the window. If the hero can't be saved, the game stays open and asks what to do.
    void _close_asked() {
        if (!SaveManager::get().playing())
            return;
        _close_popup();
        if (!_question)
            _question = PauseMenu::question_if_unsaved(_front, [] { App::quit(); });
        if (!_question)
            return;
        App::cancel_close();
        CrashTrail::running(true);
        if (auto* world = dynamic_cast<World*>(_screen.get()))
            world->open_pause();
    }

    void _login_changed() {
        if (TapLogin::allowed() || _title)
            return;
        Gg::cancel_offer();
        if (_question)
            _question->queue_free();
        _close_popup();
        if (SaveManager::get().playing() && !SaveManager::get().deselect())
            _save_warning = "进度没有存下来，" + SaveManager::why_save_failed();
        std::string notice;
        if (TapLogin::stage() == TapLogin::LIMITED)
            notice = TapLogin::limit_text() + (_save_warning.empty() ? "，进度已保存" : "");
        tree().paused = false;
        defer([this, notice] { show_start(notice); });
    }

    // Closes an open screen the way the player would. Some screens then finish what the hero has begun, for
    // example a hand in a card game.
    void _close_popup() {
        auto* world = dynamic_cast<World*>(_screen.get());
        if (auto* screen = world ? dynamic_cast<UiScreen*>(world->popups->shown()) : nullptr)
            screen->close();
    }

    void _set_screen(Node* screen, Node* parent) {
        if (_screen)
            _screen->queue_free();
        _screen = screen;
        parent->add_child(screen);
        auto* night = _ui->add_child(new ColorBox);  // the new screen fades in from black
        night->filter = Control::IGNORE;
        night->fill_parent();
        night->tween().run_in_pause().to(0.5, [night](double t) { night->modulate.a = float(1 - t); }).call([night] {
            night->queue_free();
        });
    }

    Layer *_ui = nullptr, *_front = nullptr;  // for the screens, and for messages above them
    Ref<Node> _screen;                        // the title screen, the character selection or the `World`
    Ref<Control> _question;                   // asks whether to quit although the hero couldn't be saved
    Ref<TitleScreen> _title;                  // null unless it is the current screen
    CloudSave* _cloud = nullptr;
    bool _checking_cloud = false;  // true while _check_cloud() waits for the platform
    // Tells on the title screen that the hero couldn't be saved. It stays until the player continues, even if the title
    // screen is opened several times before that.
    std::string _save_warning;
};

}  // namespace

void open_game() {
    Game::start();
    tree().root()->add_child(new Entry);
}

#include "game/trial/trial_scene.h"

#include "engine/app/app.h"
#include "engine/canvas/layer.h"
#include "game/core/music.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/main/game.h"
#include "game/trial/trial.h"
#include "game/trial/trial_panel.h"
#include "game/ui/back_key.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/hud/hud.h"
#include "game/ui/ui_kit.h"
#include "game/world/world.h"

namespace {

// Lets the player choose a class, shows the trial ground, and returns to the choice when he leaves it.
class TrialScene : public Node {
protected:
    void _ready() override {
        _layer = add_child(new Layer(5));
        tree().notice.connect(this, [](Notice notice) {
            if (notice == Notice::BACK)
                BackKey::press();
        });
        Trial::restart = [this](Id cls) { defer([this, cls] { _enter_world(cls); }); };
        _show_picker();
    }

    void _exit() override {
        Trial::restart = nullptr;
        Trial::end();
    }

private:
    void _leave() {
        if (_world)
            _world->free_now();
        if (_picker)
            _picker->free_now();
    }

    void _show_picker() {
        _leave();
        Trial::end();
        SaveManager::get().current = {};
        tree().paused = false;
        Music::play("title"_id);
        auto* picker = new ColorBox(UiKit::BG);
        picker->fill_parent();
        auto* center = picker->add_child(new Center);
        center->fill_parent();
        auto* column = center->add_child(UiKit::panel({320, 0}))->add_child(new Column(6));
        column->add_child(UiKit::label("试炼场", 18, UiKit::GOLD));
        column->add_child(
            UiKit::paragraph(ButtonLayout::mirror_words(
                                 "试手感的地方：满级、技能点满，背包里是全部暗金和套装，装备能随便改词缀、套装、能量；"
                                 "左边按钮出怪、清怪、换职业，有木桩。不存档。"),
                             11, UiKit::DIM));
        for (Id cls : ClassDefs::ids())
            column->add_child(UiKit::button(ClassDefs::display_name(cls), 13))->pressed.connect(this, [this, cls] {
                defer([this, cls] { _enter_world(cls); });
            });
        column->add_child(UiKit::button("退出", 13))->pressed.connect(this, [this] { _quit(); });
        _picker = _layer->add_child(picker);
    }

    void _enter_world(Id cls) {
        _leave();
        SaveManager::get().current = Trial::begin(cls);
        auto* world = new World;
        world->to_char_select.connect(this, [this] { defer([this] { _show_picker(); }); });
        world->quit_game.connect(this, [this] { _quit(); });
        _world = add_child(world);
        world->go_to("trial_ground");
        Trial::enter(*world);
        world->hud->add_child(new TrialPanel(*world, *world->popups));
    }

    void _quit() {
        Trial::end();
        SaveManager::get().current = {};
        App::quit();
    }

    Layer* _layer = nullptr;
    Ref<World> _world;
    Ref<Control> _picker;
};

}  // namespace

void open_trial() {
    Game::start();
    tree().root()->add_child(new TrialScene);
}

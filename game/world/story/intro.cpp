#include "game/world/story/intro.h"

#include "engine/canvas/view.h"
#include "engine/input/keys.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/player/player.h"
#include "game/core/follow_camera.h"
#include "game/core/saves/save_manager.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/ui/hud/button_layout.h"
#include "game/ui/hud/hud.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/screens/intro_narration.h"
#include "game/world/level.h"
#include "game/world/people/population.h"
#include "game/world/popups.h"
#include "game/world/scene.h"
#include "game/world/things/town_npc.h"
#include "game/world/ways/visits.h"

namespace {

constexpr Vec2 START_OFFSET{0, 48};  // px from the gate to the hero's first position
constexpr Vec2 IMP_CENTER{0, 150};   // px from the hero to the middle of the imps
constexpr double IMP_SPREAD = 56;    // px: half the width of the flat ellipse in which the imps stand
// s: how long the black screen fades before the fight; then until the imps wake up; from the victory until Lia sets out
constexpr double FADE = 0.8, WAKE_DELAY = 1.5, LIA_DELAY = 1;
constexpr double SLEEPY_SIGHT = 64;  // px from which an imp notices the hero before `_wake_later` wakes it
constexpr double IMP_DAMAGE = 0.25;  // factor; weak imps give the player time to read the hints
constexpr int LIA_TRIES = 6;
constexpr const char* HINTS[] = {"推左下的摇杆走动", "点右下的「攻击」键出手，往一边拖再松手朝那边打", ""};
constexpr const char* KEY_HINTS[] = {"按 W A S D 走动", "按 J 或点鼠标出手，K L U I O 或 1～5 放技能，空格喝药", ""};

}  // namespace

void Intro::start() {
    _place_hero();
    auto* story = new IntroNarration;
    story->scene = ClassDefs::id_of();
    for (const ClassRecord::Line& line : ClassDefs::def().intro())
        story->lines.emplace_back(line.speaker, line.text);
    story->finished.connect(this, [this] { _begin_fight(); });
    _popups.open(story);
    _scene.hud->visible = false;
}

// Places the hero just south of the village gate.
void Intro::_place_hero() {
    Player* hero = _scene.player;
    MapGrid* grid = _scene.level->grid.get();
    Vec2 gate = grid->exit_pos.finite() ? grid->exit_pos : grid->start;
    hero->set_position(grid->nearest_walkable(gate + START_OFFSET));
    hero->set_facing(1);
    _scene.camera->snap_to_target();
}

void Intro::_begin_fight() {
    _popups.close();
    auto* night = _popups.add_child(new ColorBox);
    night->filter = Control::IGNORE;
    night->fill_parent();
    night->tween().to(FADE, [night](double t) { night->modulate = Color(1, 1, 1, 1 - t); }).call([night] {
        night->queue_free();
    });
    _scene.hud->show_toast("灰石村 · 村口", 2);
    _spawn();
    after_real(FADE + 1.4, [this] { _show_hint(); });
    _wake_later(FADE + WAKE_DELAY);
}

void Intro::_spawn() {
    _imps.clear();
    _level = _scene.level;
    Vec2 center = _scene.player->position() + IMP_CENTER;
    Random random(hash_text("intro_imps"));
    for (int i = 0; i < IMPS; i++) {
        Monster* imp = MonsterDefs::create("imp");
        if (!imp)
            continue;
        double angle = TAU * i / IMPS + random.range(-0.3, 0.3);
        Vec2 offset = Vec2::from_angle(angle) * (IMP_SPREAD * random.range(0.5, 1));
        imp->set_position(_level->grid->nearest_walkable(center + Vec2(offset.x, offset.y * 0.6)));
        _level->actors->add_child(imp);
        imp->set_level(1);
        imp->damage_mult = IMP_DAMAGE;
        _sight = std::exchange(imp->aggro, SLEEPY_SIGHT);
        _population.watch_for_death(imp);
        imp->died.connect(this, [this](Actor*) { _on_died(); });
        _imps.push_back(imp);
    }
    _alive = int(_imps.size());
    _scene.in_intro_fight = _alive > 0;
}

void Intro::_wake_later(double seconds) {
    after_real(seconds, [this] {
        for (Monster* imp : _imps)
            if (imp && !imp->dead) {
                imp->aggro = _sight;
                imp->notice(false);
            }
    });
}

void Intro::_show_hint() {
    _scene.hud->show_toast(Keys::used_last() ? KEY_HINTS[_hint] : ButtonLayout::mirror_words(HINTS[_hint]),
                           _hint == NONE ? 0 : 60);
}

// Starts the fight again if the hero has left the level, and shows the goal and the hints.
void Intro::_frame(double delta) {
    if (!_scene.in_intro_fight)
        return;
    if (_scene.level != _level)
        _restart();
    _scene.hud->bars->quest_text = text::format("当前目标：击退村口的小鬼（还剩 %d 只）", {_alive});
    Player* hero = _scene.player;
    Hint before = _hint;
    if (_hint != NONE && hero->input_attack)
        _hint = NONE;
    // The hint on attacking comes when the hero has walked. It also comes when an imp has hurt him before that.
    else if (_hint == MOVE && (hero->input_move.length() > 0.2 || hero->life < hero->max_life))
        _hint = ATTACK;
    if (_hint != before)
        _show_hint();
}

void Intro::_restart() {
    _place_hero();
    _spawn();
    _scene.hud->show_toast("小鬼又围上来了", 1.6);
    if (_hint != NONE)
        after_real(1.6, [this] { _show_hint(); });
    _wake_later(WAKE_DELAY);
}

void Intro::_on_died() {
    _alive--;
    if (_alive > 0 || !_scene.in_intro_fight)
        return;
    _scene.in_intro_fight = false;
    SaveManager& saves = SaveManager::get();
    if (saves.playing()) {
        saves.current["intro_done"] = true;
        saves.save_current();
    }
    won.emit();
    _scene.hud->show_toast("小鬼被打退了", 1.6);
    // The intro ends when the hero talks to Lia. She comes to him, but he may also go to her.
    _visits.talk_started.connect(this, [this](Id who, Id) {
        if (who == "lia"_id)
            _end();
    });
    after_real(LIA_DELAY, [this] { _lia_comes(); });
}

void Intro::_lia_comes() {
    _lia = _scene.level->npc("lia");
    if (!_lia || _scene.level->region != "town"_id || _lia_tries >= LIA_TRIES)
        return _end();
    _lia_tries++;
    const MapGrid& grid = *_scene.level->grid;
    Vec2 hero = _scene.player->position(), beside(_lia->position().x > hero.x ? 30 : -30, -2);
    if (!grid.walkable_at(hero + beside))  // something stands there, so she goes to his other side
        beside.x = -beside.x;
    _lia->go_to(grid.nearest_walkable(hero + beside), [this, alive = Ref<Intro>(this)] {
        if (alive)
            _lia_is_here();
    });
}

void Intro::_lia_is_here() {
    if (!_lia)
        return _end();
    if (_lia->distance_to(_scene.player) > 1.5 * Visits::TALK_RANGE)
        return _lia_comes();
    if (_popups.shown())
        return after_real(0.5, [this] { _lia_is_here(); });
    _scene.hud->stop_auto_walk();
    _visits.talk_to(_lia);
}

void Intro::_end() { queue_free(); }

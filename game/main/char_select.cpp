#include "game/main/char_select.h"

#include "engine/controls/drawn_box.h"
#include "engine/controls/layout.h"
#include "engine/files/files.h"
#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/defs/region_defs.h"
#include "game/main/camp.h"
#include "game/ui/drag_scroll.h"
#include "game/ui/screens/cloud_screen.h"
#include "game/ui/screens/rescue_panel.h"
#include "game/ui/screens/settings_screen.h"
#include "game/world/land_images.h"

namespace {
std::string tier_name(const Dict& hero) { return Tiers::tier_name(hero.whole("tier"_id)); }
std::string act_name(const Dict& hero) { return RegionDefs::act_name(hero.whole("act"_id, 1) - 1); }

// Returns a portrait: the head from the sprite of a class.
TextureBox* face(Id cls) {
    auto* picture = new TextureBox(Texture::load(ClassDefs::def(cls).texture()), TextureBox::FITTED);
    picture->region = {8, 0, 22, 22};
    picture->min_size = {44, 44};
    picture->filter = Control::IGNORE;
    return picture;
}

// Breaks a text into two lines, after the sentence that ends nearest to the middle.
std::string in_two_lines(std::string story) {
    static const std::string STOP = "。";
    size_t best = story.size(), middle = story.size() / 2;
    for (size_t at = story.find(STOP); at != story.npos; at = story.find(STOP, at + 1))
        if (size_t end = at + STOP.size();
            std::max(end, middle) - std::min(end, middle) < std::max(best, middle) - std::min(best, middle))
            best = end;
    return best < story.size() ? story.insert(best, "\n") : story;
}
}  // namespace

void CharSelect::_enter() {
    if (_camp)
        return;
    fill_parent();
    auto* night = add_child(new ColorBox({0.03, 0.025, 0.06}));
    night->fill_parent();
    night->filter = IGNORE;
    _camp = add_child(new Camp);
    _camp->on_pick = [this](Id cls) { _pick_class(cls); };
    _prompt = add_child(UiKit::label("选一个角色", 13, UiKit::GOLD));
    _prompt->align = Align::CENTER;
    _prompt->outline = 2;
    _prompt->filter = IGNORE;
    _prompt->anchor({0, 0, 1, 0}, {LIST_W, 12, 0, 30});
    _story = add_child(UiKit::paragraph("", 10));
    _story->align = Align::CENTER;
    _story->outline = 2;
    _story->line_spacing = 4;
    _story->filter = IGNORE;
    _story->anchor({0, 0, 1, 0}, {LIST_W + 10, 12, -6, 58});
    _build_list();
    _build_info();
    auto place = [this] { _camp->place({LIST_W, 0, size().x - LIST_W, size().y - INFO_H - 6}); };
    resized.connect(this, place);
    place();

    SaveManager& saves = SaveManager::get();
    saves.recovered.connect(
        this, [this](std::string name) { UiKit::flash(this, text::format("「%s」的存档已从备份恢复", {name}), 3); });
    _reload();
    if (_folder_is_unreadable())
        UiKit::flash(this, "存档文件夹打不开，角色都还在里面。看看它的权限，或者重启再试", 6);
    if (std::exchange(saves.chest_from_backup, false))
        UiKit::flash(this, "共享仓库的存档已从备份恢复，最后放进去的东西看看还在不在", 6);
    std::vector<std::string> broken;
    if (saves.chest_unreadable)
        broken.push_back("共享仓库的存档读不出来");
    if (!saves.corrupted.empty())
        broken.push_back(text::format("有 %d 个存档读不出来", {saves.corrupted.size()}));
    if (!broken.empty())
        _report_damaged_saves(text::join(broken, "，"));
}

void CharSelect::_report_damaged_saves(const std::string& what) {
    UiKit::flash(this, what + "，文件已保留", 3);
    Button* details = add_child(UiKit::button("存档读不出来 · 详情", 10));
    details->anchor({1, 0, 1, 0}, {-150, 8, -10, 30});
    details->pressed.connect(this, [this, what] {
        std::vector<std::string> ids;
        for (const std::string& file : SaveManager::get().corrupted)
            ids.push_back(text::replace(text::replace(file, "char_", ""), ".json", ""));
        RescuePanel::show(this, what + "。点「复制」，把下面这些发给作者：\n\n", ids);
    });
}

// Whether the folder with the saves can't be read. There may be heroes in it, although none are found.
bool CharSelect::_folder_is_unreadable() const { return _heroes.empty() && !files::can_list(""); }

void CharSelect::_build_list() {
    Panel* panel = add_child(UiKit::panel());
    panel->anchor({0, 0, 0, 1}, {4, 4, LIST_W - 2, -4});
    auto* column = panel->add_child(new Column(6));
    _list_title = column->add_child(UiKit::label("", 12, UiKit::GOLD));
    _scroll = column->add_child(new DragScroll);
    _scroll->expand_v = true;
    _cards = _scroll->add_child(new Column(5));
    auto* row = column->add_child(new Row(6));
    Button* settings = row->add_child(UiKit::button("设置", 11));
    settings->expand_h = true;
    settings->pressed.connect(this, [this] { _open(new SettingsScreen); });
    Button* cloud = row->add_child(UiKit::button("云存档", 11));
    cloud->expand_h = true;
    cloud->pressed.connect(this, [this] {
        auto* screen = new CloudScreen;
        screen->saves_changed.connect(this, [this] { _reload(); });
        _open(screen);
    });
}

// Opens a screen over this one. Meanwhile, the camp stands still.
void CharSelect::_open(UiScreen* screen) {
    _camp->set_mode(DISABLED);
    screen->closed.connect(screen, [this, screen] {
        _camp->set_mode(INHERIT);
        screen->queue_free();
    });
    add_child(screen);
}

void CharSelect::_build_info() {
    Panel* panel = add_child(UiKit::panel());
    panel->anchor({0, 1, 1, 1}, {LIST_W + 4, -INFO_H - 4, -4, -4});
    auto* row = panel->add_child(new Row(10));
    _info = row->add_child(new Column(2));
    _info->expand_h = true;
    auto* buttons = row->add_child(new Column(5));
    buttons->align = CENTER;
    _enter_button = buttons->add_child(UiKit::button("进入游戏", 14, 110));
    _enter_button->pressed.connect(this, [this] { _enter_pressed(); });
    _delete_button = buttons->add_child(UiKit::button("长按删除", 10, 110));
    _delete_button->button_down.connect(this, [this] { _hold = 0; });
    auto* bar = _delete_button->add_child(new DrawnBox([this](Canvas& canvas, DrawnBox& drawn) {
        if (_hold > 0)
            canvas.rect({3, 3, (drawn.size().x - 6) * std::min(_hold / HOLD_TIME, 1.0), drawn.size().y - 6},
                        {0.9, 0.15, 0.1, 0.45});
    }));
    bar->name = "bar";
    bar->filter = IGNORE;
    bar->fill_parent();
    _delete_button->button_up.connect(this, [this, bar] {
        _hold = -1;
        bar->queue_redraw();
    });
}

void CharSelect::_frame(double delta) {
    if (_hold < 0)
        return;
    _hold += delta;
    if (_hold >= HOLD_TIME) {
        _hold = -1;
        _delete_button->release();
        _delete();
    }
    _delete_button->find<DrawnBox>("bar"_id)->queue_redraw();
}

void CharSelect::_reload() {
    SaveManager& saves = SaveManager::get();
    _heroes.clear();
    for (const Value& hero : saves.list_characters())
        _heroes.push_back(hero.dict());
    _selected = _heroes.empty() ? NEW : 0;
    std::string last = saves.profile.text("last_char"_id);
    for (size_t i = 0; i < _heroes.size(); i++)
        if (SaveManager::id_of(_heroes[i]) == last)
            _selected = int(i);
    _class = {};
    _refresh();
}

void CharSelect::_pick(int index) {
    _selected = index;
    _class = {};
    // _refresh() deletes the card that has called this function, so it has to wait until the end of the frame.
    defer([this] { _refresh(); });
}

void CharSelect::_pick_class(Id cls) {
    Sfx::play("ui_click"_id, -10, 0.04);
    _class = cls;
    bool known = std::any_of(_names.begin(), _names.end(), [&](auto& entry) { return entry.first == cls; });
    if (!known)
        _names.emplace_back(cls, ClassDefs::random_name(cls));
    _refresh();
}

void CharSelect::_refresh() {
    _hold = -1;
    _list_title->set_text(_folder_is_unreadable()
                              ? "存档文件夹打不开"
                              : text::format("选择角色  %d/%d", {_heroes.size(), SaveManager::MAX_CHARS}));
    _refresh_cards();
    _refresh_info();
    const Dict* hero = _hero();
    land_images::preload(hero ? RegionDefs::load_town(*hero) : "town"_id);
    if (hero)
        _camp->show_hero(ClassDefs::id_of(*hero));
    else
        _camp->show_classes(_class);
    _prompt->set_visible(!_hero() && !_class);
    _story->set_visible(bool(_class));
    if (_class) {
        _story->set_text(in_two_lines(ClassDefs::def(_class).story()));
        _story->tween("told"_id).to(0.8, [this](double t) { _story->modulate.a = float(t); });
    }
}

void CharSelect::_refresh_cards() {
    for (Node* card : _cards->children_copy())
        card->free_now();
    Ref<Control> chosen;
    auto card = [&](int index) {
        Button* button = _cards->add_child(UiKit::button("", 11));
        button->min_size = {0, CARD_H};
        button->toggles = true;
        button->set_on(index == _selected);
        button->pressed.connect(this, [this, index] { _pick(index); });
        if (index == _selected)
            chosen = button;
        return button;
    };
    for (size_t i = 0; i < _heroes.size(); i++) {
        const Dict& hero = _heroes[i];
        Id cls = ClassDefs::id_of(hero);
        const ClassRecord& record = ClassDefs::def(cls);
        auto* row = card(int(i))->add_child(new Row(8));
        row->filter = IGNORE;
        row->fill_parent(8);
        auto* frame = row->add_child(new Panel(UiKit::frame_box()));
        frame->fit_v = CENTER;
        frame->filter = IGNORE;
        frame->add_child(face(cls));
        auto* lines = row->add_child(new Column(2));
        lines->expand_h = true;
        lines->fit_v = CENTER;
        lines->filter = IGNORE;
        auto line = [&](const std::string& text, double size, Color color) {
            Label* label = lines->add_child(UiKit::label(text, size, color));
            label->ellipsis = true;
            label->filter = IGNORE;
        };
        line(hero.text("name"_id), 12, int(i) == _selected ? UiKit::GOLD : UiKit::TEXT);
        line(text::format("Lv %d · %s", {hero.whole("level"_id, 1), record.name}), 10, UiKit::TEXT);
        // A line that is too long is cut off at its end. The tier comes first, because its number would be wrong
        // without its last digits.
        line(text::format("%s%s · %s", {tier_name(hero), act_name(hero), text::replace(record.tag, " · ", "")}), 9,
             int(i) == _selected ? UiKit::TEXT : UiKit::DIM);
    }
    if (int(_heroes.size()) < SaveManager::MAX_CHARS) {
        Label* label =
            card(NEW)->add_child(UiKit::label("+ 新建角色", 13, _selected == NEW ? UiKit::GOLD : UiKit::DIM));
        label->align = Align::CENTER;
        label->align_v = CENTER;
        label->filter = IGNORE;
        label->fill_parent();
    }
    defer([this, chosen] {
        if (chosen) {
            Layout::update();
            _scroll->bring_into_view(chosen);
        }
    });
}

void CharSelect::_refresh_info() {
    for (Node* line : _info->children_copy())
        line->free_now();
    auto line = [this](const std::string& text, double size, Color color) {
        return _info->add_child(UiKit::paragraph(text, size, color));
    };
    const Dict* hero = _hero();
    if (hero) {
        const ClassRecord& record = ClassDefs::def(ClassDefs::id_of(*hero));
        int minutes = int(hero->num("play_time"_id) / 60);
        Dict stats = hero->dict("stats"_id);
        line(hero->text("name"_id), 14, UiKit::GOLD);
        line(text::format("Lv %d %s · %s · %s",
                          {hero->whole("level"_id, 1), record.name, tier_name(*hero), act_name(*hero)}),
             10, UiKit::TEXT);
        line(record.blurb(), 10, UiKit::DIM);
        line(text::format("游戏时长 %d 小时 %d 分 · 击杀 %d · 死亡 %d",
                          {minutes / 60, minutes % 60, stats.whole("kills"_id), stats.whole("deaths"_id)}),
             10, UiKit::DIM);
    } else if (_class) {
        const ClassRecord& record = ClassDefs::def(_class);
        line(record.name + "　" + record.tag, 14, UiKit::GOLD);
        line(record.blurb(), 10, UiKit::TEXT);
        for (auto& [cls, name] : _names)
            if (cls == _class)
                line("名字　" + name, 11, UiKit::GOLD);
    } else {
        line("点营火边的一个人，看看是谁", 12, UiKit::DIM);
    }
    _delete_button->set_visible(hero);
    _enter_button->set_disabled(!hero && !_class);
    _info->queue_layout();
}

void CharSelect::_enter_pressed() {
    _enter_button->set_disabled(true);  // a second tap mustn't create another hero
    if (const Dict* hero = _hero())
        return enter_game.emit(*hero);
    for (auto& [cls, name] : _names)
        if (cls == _class)
            return created.emit(SaveManager::get().new_character(name, cls));
}

void CharSelect::_delete() {
    const Dict* hero = _hero();
    if (!hero)
        return;
    std::string id = SaveManager::id_of(*hero);
    UiKit::confirm(
        this, text::format("删除「%s」？\n存档会在 deleted 文件夹里保留 7 天。", {hero->text("name"_id)}),
        [this, id] {
            SaveManager::get().delete_character(id);
            defer([this, id] {
                _reload();
                if (std::any_of(_heroes.begin(), _heroes.end(),
                                [&](const Dict& hero) { return SaveManager::id_of(hero) == id; }))
                    UiKit::flash(this, "没删掉，" + SaveManager::why_save_failed() + " · 解决了再试", 3);
            });
        },
        "删除", "取消");
}

#include "game/ui/screens/leaderboard_screen.h"

#include "engine/values/text.h"
#include "game/core/saves/save_manager.h"
#include "game/core/tap_login.h"
#include "game/defs/class_defs.h"
#include "game/ui/hint_panel.h"

LeaderboardScreen::LeaderboardScreen() {
    title = "排行榜 · 温德";
    show_gold = false;
}

void LeaderboardScreen::_build() {
    auto* columns = body->add_child(new Row(10));
    auto* recorder = columns->add_child(new HintPanel);
    recorder->stretch = 28;
    recorder->set_picture(UiKit::portrait(UiKit::face("wend")));
    auto* page = columns->add_child(column(72, 4));
    const Dict& hero = SaveManager::get().current;
    page->add_child(
        UiKit::label(text::format("你的记录：%s · %s",
                                  {hero.text("name"_id), Leaderboard::record_text(Leaderboard::score_of(hero))}),
                     12, UiKit::GOLD));
    _status = page->add_child(UiKit::label("", 11, UiKit::DIM));
    _list = scroll_list(0);
    auto* board = page->add_child(UiKit::inset());
    board->expand_v = true;
    board->add_child(_list.scroll);
    if (std::string why = Leaderboard::why_not(); !why.empty()) {
        _status->set_text(why + "。下面是这台机器上的角色。");
        return _show(Leaderboard::local_entries(), hero.text("name"_id));
    }
    tabs_box->add_child(UiKit::tabs({"总榜", "好友"}, _collection, [this](int tab) {
        _collection = tab;
        _load();
    }));
    actions_box->add_child(UiKit::button("TapTap 榜单", 11))->pressed.connect(this, [this] {
        Leaderboard::open_official(Leaderboard::Collection(_collection));
    });
    Leaderboard::sync();
    _load();
}

void LeaderboardScreen::_load() {
    int request = ++_request;
    _status->set_text("正在取排行榜……");
    clear(_list.column);
    Leaderboard::fetch(Leaderboard::Collection(_collection), this,
                       [this, request](const std::vector<Leaderboard::Entry>& entries, const std::string& error) {
                           if (request != _request || is_freeing())
                               return;
                           _request++;
                           if (!error.empty())
                               _status->set_text(error + "，过一会儿再试。");
                           else
                               _status->set_text(entries.empty() ? "榜上还没有人。"
                                                                 : "从强到弱：深渊层数 > 噩梦 > 剧情。");
                           _show(entries, TapLogin::nickname);
                       });
    after_real(TIMEOUT, [this, request] {
        if (request == _request)
            _status->set_text("取不到排行榜，过一会儿再试。");
    });
}

// Lists the heroes, best first. Heroes with equal scores share a rank. The hero with the name `mine` is green.
void LeaderboardScreen::_show(const std::vector<Leaderboard::Entry>& entries, const std::string& mine) {
    constexpr double HEIGHT = 22, PLACE = 30, NAME = 150, CLASS = 80;  // height of a row and widths of its columns, px
    clear(_list.column);
    int place = 0;
    for (size_t i = 0; i < entries.size(); i++) {
        const Leaderboard::Entry& one = entries[i];
        if (i == 0 || one.score != entries[i - 1].score)
            place = int(i) + 1;
        Color color = place <= 3 ? UiKit::GOLD : UiKit::TEXT;
        if (one.name == mine)
            color = UiKit::GREEN;
        auto* row = _list.column->add_child(new Row(8));
        row->min_size.y = HEIGHT;
        auto cell = [&](const std::string& text, double width) {
            Label* label = row->add_child(UiKit::label(text, 13, color));
            label->min_size.x = float(width);
            label->expand_h = width != PLACE;
            label->fit_v = CENTER;
        };
        cell(std::to_string(place), PLACE);
        cell(text::substring(one.name, 0, 12), NAME);
        if (one.cls)
            cell(ClassDefs::display_name(one.cls), CLASS);
        cell(Leaderboard::record_text(one.score), 0);
    }
}

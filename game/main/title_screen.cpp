#include "game/main/title_screen.h"

#include "engine/app/device.h"
#include "game/core/crash_trail.h"
#include "game/core/game_config.h"
#include "game/core/sfx.h"
#include "game/core/tap_login.h"
#include "game/main/title_name.h"
#include "game/main/title_picture.h"
#include "game/ui/screens/privacy_screen.h"

namespace {
const std::string HEALTH = "抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。"
                           "合理安排时间，享受健康生活。";

Label* outlined(const std::string& text, double size, Color color) {
    Label* label = UiKit::label(text, size, color);
    label->align = Align::CENTER;
    label->outline = size > 20 ? 4 : 2;
    label->outline_color = {0.04, 0.02, 0.03};
    return label;
}

Button* big_button(const std::string& text, double size, Vec2 least) {
    Button* button = UiKit::button(text, size, least.x);
    button->min_size = least;
    button->fit_h = Control::CENTER;
    button->pressed.connect(nullptr, [] { Sfx::play("ui_click"_id, -10, 0.04); });
    return button;
}
}  // namespace

void TitleScreen::_enter() {
    if (_center)
        return;
    fill_parent();
    add_child(new TitlePicture)->fill_parent();

    Label* name = add_child(new TitleName);
    name->ignores_container = true;
    name->anchor({0, 0, 1, 0}, {0, 6, 0, 118});
    Label* health = add_child(outlined(HEALTH, 8, UiKit::DIM));
    health->ignores_container = true;
    health->anchor({0, 1, 1, 1}, {0, -30, 0, -6});

    auto* corner = add_child(new Row(8));
    corner->ignores_container = true;
    corner->anchor({0, 0, 0, 0}, {10, 8, 180, 30});
    corner->add_child(UiKit::button("隐私政策", 10))->pressed.connect(this, [this] { add_child(new PrivacyScreen); });
    corner->add_child(outlined(GameConfig::VERSION, 9, UiKit::DIM))->fit_v = CENTER;

    _center = add_child(new Column(8));
    _center->ignores_container = true;
    _center->filter = IGNORE;
    _center->align = END;
    _center->anchor({0, 0.5, 1, 1}, {0, -8, 0, -40});
    TapLogin::changed.connect(this, [this](TapLogin::Stage) {
        notice.clear();
        // _refresh() deletes the button that may have caused the change, so it has to wait until the end of the frame.
        defer([this] { _refresh(); });
    });
    _refresh();
}

void TitleScreen::_add_crash_row() {
    std::string report = CrashTrail::last();
    if (report.empty())
        return;
    auto* row = _center->add_child(new Row(8));
    row->align = CENTER;
    Label* words = row->add_child(outlined("上次游戏闪退了", 11, UiKit::GOLD));
    words->fit_v = CENTER;
    row->add_child(UiKit::button("复制报告", 10))->pressed.connect(this, [words, report] {
        Device::set_clipboard(report);
        words->set_text("已复制，发给开发者");
        words->set_color(UiKit::UP);
    });
    row->add_child(UiKit::button("关掉", 10))->pressed.connect(this, [this] {
        CrashTrail::forget_last();
        defer([this] { _refresh(); });
    });
}

void TitleScreen::_refresh() {
    for (Node* node : _center->children_copy())
        node->free_now();
    _add_crash_row();
    for (const std::string& text : {notice, warning})
        if (!text.empty())
            _center->add_child(outlined(text, 12, UiKit::GOLD));
    _add_stage();
    _center->queue_layout();
}

// Adds the buttons and texts for the current stage of `TapLogin`.
void TitleScreen::_add_stage() {
    TapLogin::Stage stage = TapLogin::stage();
    auto line = [this](const std::string& text, Color color = UiKit::TEXT) {
        _center->add_child(outlined(text, 12, color));
    };
    if (TapLogin::allowed()) {
        _center->add_child(big_button("开始游戏", 16, {200, 42}))->pressed.connect(this, [this] {
            start_pressed.emit();
        });
        if (!GameConfig::CHAT_GROUP_URL.empty())
            _center->add_child(big_button("加入交流群", 13, {140, 30}))->pressed.connect(this, [] {
                Device::open_link(GameConfig::CHAT_GROUP_URL);
            });
        if (stage == TapLogin::OK)
            _add_account_row();
    } else if (stage == TapLogin::WAIT || stage == TapLogin::FAILED) {
        if (stage == TapLogin::FAILED)
            line("登录没有成功（网络或实名认证出错），请再试一次", UiKit::RED);
        _center->add_child(big_button("TapTap 登录", 16, {200, 42}))->pressed.connect(this, [this] {
            TapLogin::request_login();
            if (GameConfig::test_mode && TapLogin::allowed())
                start_pressed.emit();
        });
        if (GameConfig::test_mode)
            line("测试模式：点登录直接进入游戏", UiKit::DIM);
    } else if (stage == TapLogin::LOGGING) {
        line("正在打开 TapTap……");
    } else if (stage == TapLogin::CHECKING || stage == TapLogin::LEAVING) {
        line("正在实名认证……");
    } else if (stage == TapLogin::LIMITED) {
        line(TapLogin::limit_text(), UiKit::RED);
        line("根据防沉迷规定，现在不能进入游戏", UiKit::DIM);
        _add_account_row();
    } else if (stage == TapLogin::NO_PLUGIN) {
        line("TapTap 登录组件没有加载，请重新安装游戏", UiKit::RED);
    } else {
        line("正在启动……");
    }
}

void TitleScreen::_add_account_row() {
    auto* row = _center->add_child(new Row(8));
    row->align = CENTER;
    row->add_child(outlined("TapTap：" + (TapLogin::nickname.empty() ? "已登录" : TapLogin::nickname), 10, UiKit::DIM))
        ->fit_v = CENTER;
    row->add_child(UiKit::button("切换账号", 10))->pressed.connect(this, [] { TapLogin::switch_account(); });
}

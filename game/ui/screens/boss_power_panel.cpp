#include "game/ui/screens/boss_power_panel.h"

#include "engine/values/text.h"
#include "game/core/abyss_config.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/core/stat_block.h"
#include "game/core/tiers.h"
#include "game/defs/class_defs.h"
#include "game/defs/monster_defs.h"
#include "game/ui/back_key.h"
#include "game/ui/number_pad.h"
#include "game/ui/screen_fit.h"
#include "game/ui/screens/ui_screen.h"

#include <algorithm>
#include <cmath>

using text::format;

namespace {

// Distance of messages from the top, px. They appear between the number of points and the buttons.
constexpr double MESSAGE_Y = 37;

void click(double db = -10) { Sfx::play("ui_click"_id, db, 0.04); }
std::string range_text(AbyssConfig::Range range) { return format("+%d～%d", {range.low, range.high}); }

}  // namespace

// --- the rules as text

std::string BossPowerPanel::rules_text() {
    std::vector<std::string> gaps;
    for (int gap = 1; gap <= AbyssConfig::farm_gaps(); gap++)
        if (AbyssConfig::Range range = AbyssConfig::farm_range(gap); range != AbyssConfig::Range())
            gaps.push_back(format("浅 %d 层 %s", {gap, range_text(range)}));

    std::string now = "现在：深渊还没开。";
    if (int open = saves().tier_open(); open >= Tiers::ABYSS) {
        int best = saves().abyss_best(), failed = saves().abyss_fail(), chances = saves().abyss_chances();
        // Can be true after a victory in act 8. Its bosses count as those of a deep layer (`Act::abyss_floor`), even if
        // the hero hasn't got that deep in the abyss itself.
        bool ahead = best >= Tiers::layer(open) && saves().abyss_challenge(best);
        now = "现在：还没打通过，";
        if (best >= 0)
            now = format(ahead ? "现在：打赢过按第 %d 层算的 Boss，深渊还是一层一层开，" : "现在：打通到第 %d 层，",
                         {best});
        if (best >= Tiers::ABYSS_MAX) {
            now = format("现在：已经打通了最深的第 %d 层。", {Tiers::ABYSS_MAX});
        } else if (failed > 0 && chances > 0 && saves().abyss_challenge(failed)) {
            int low = std::max(failed - AbyssConfig::farm_gaps(), 0);
            now += low < failed - 1
                       ? format("挑战第 %d 层失败了，第 %d～%d 层还能拿 %d 次。", {failed, low, failed - 1, chances})
                       : format("挑战第 %d 层失败了，第 %d 层还能拿 %d 次。", {failed, failed - 1, chances});
        } else {
            now += format("去挑战第 %d 层。", {Tiers::layer(open)});
        }
    }
    return text::join(
        {"在深渊里打倒永夜魔君、潮主奥德温、向导瓦西里、第七幕的所有 Boss 给点数，自己分到上面的力上；"
         "随时能重置重新分。",
         "· 第一次打通新的一层：" + range_text(AbyssConfig::record_range()),
         format("· 挑战没打通过的那一层失败了：在比它浅的层打倒 Boss 给（%s），一共 %d 次（哪个 Boss 都算）。",
                {text::join(gaps, "、"), AbyssConfig::chances()}),
         "· 上面的点数还要乘这个 Boss 这次给的几成（见上面），零头攒着。",
         "· 没挑战过、次数用完了、太浅：不给，要先去挑战。", now},
        "\n");
}

std::string BossPowerPanel::variety_text() {
    std::vector<double> table = AbyssConfig::variety_table();
    std::vector<std::string> parts;
    for (int i = 0; i < int(table.size()); i++)
        parts.push_back(format(i > 0 && i == int(table.size()) - 1 ? "打过 %d 次以上 %d%%" : "打过 %d 次 %d%%",
                               {i, std::round(table[size_t(i)])}));
    return format("看最近 %d 次拿力打的是哪些 Boss：%s。换着打不同的 Boss 才拿得满。",
                  {AbyssConfig::variety_n(), text::join(parts, "、")});
}

// --- building the panel

void BossPowerPanel::_enter() {
    if (_total)
        return;
    set_mode(ALWAYS);
    ignores_container = true;
    fill_parent();
    add_child(UiKit::dim(0.6));
    Panel* panel = add_child(UiKit::panel());
    ScreenFit::attach(panel, 10);
    auto* column = panel->add_child(new Column(6));

    auto* head = column->add_child(new Row(8));
    _total = head->add_child(UiKit::label("", 14, UiKit::GOLD));
    _free = head->add_child(UiKit::label("", 12));
    _total->fit_v = _free->fit_v = CENTER;
    head->add_child(UiKit::spacer());
    head->add_child(UiKit::button("重置", 12))->pressed.connect(this, &BossPowerPanel::_reset);
    auto done = [this] {
        saves().save_current();
        queue_free();
    };
    head->add_child(UiKit::button("知道了", 12))->pressed.connect(this, done);
    BackKey::add_popup(this, done);

    auto* scroll = column->add_child(new DragScroll);
    auto* list = scroll->add_child(new Column(2));
    list->add_child(UiKit::rule("分配（每点加多少）"));
    list->add_child(UiKit::paragraph(
        "按住「+」「-」不放能连续加减，越按越快；「最大」把没分配的全加上，「输入」直接填要分几点。", 11, UiKit::GOLD));
    for (Id kind : AbyssConfig::power_kinds())
        _add_row(list, kind);
    _texts = list->add_child(new Column(4));
    _refresh();
}

void BossPowerPanel::_add_row(Column* list, Id kind) {
    // Every second row has a darker background, which helps to find the buttons that belong to a
    // name on a wide screen.
    auto* ground =
        list->add_child(new Panel(Box::plain({0, 0, 0, _rows.size() % 2 ? 0 : 0.28}, CLEAR, 0, 0, {6, 1, 2, 1})));
    ground->filter = PASS;
    auto* line = ground->add_child(new Row(4));
    PowerRow row{kind};
    row.name = line->add_child(UiKit::label("", 12));
    row.name->min_size.x = 84;
    row.name->fit_v = CENTER;
    row.stats = line->add_child(UiKit::paragraph("", 11));
    row.stats->expand_h = true;
    row.stats->fit_v = CENTER;
    auto stepper = [&](const std::string& text, int step) {
        Button* button = line->add_child(UiKit::button(text, 12, 30));
        button->button_down.connect(this, [this, kind, step, button] {
            _repeated = false;
            _hold = {kind, step, button};
        });
        button->pressed.connect(this, [this, kind, step] {
            if (_repeated)
                return _end_hold();
            _hold = {};
            _add_points(kind, step, true);
        });
        return button;
    };
    row.less = stepper("-", -1);
    row.more = stepper("+", 1);
    row.most = line->add_child(UiKit::button("最大", 11));
    row.most->pressed.connect(this, [this, kind] { _add_points(kind, saves().power_free(), false); });
    row.type = line->add_child(UiKit::button("输入", 11));
    row.type->pressed.connect(this, [this, kind] { _enter_points(kind); });
    _rows.push_back(row);
}

// --- updating the display

void BossPowerPanel::_refresh() {
    _show_rows();
    _show_texts();
}

void BossPowerPanel::_show_rows() {
    int free = saves().power_free();
    _total->set_text(format("深渊之力 %d 点", {saves().power_total()}));
    _free->set_text(free > 0 ? format("没分配 %d 点", {free}) : "都分好了");
    _free->set_color(free > 0 ? UiKit::UP : UiKit::DIM);
    for (PowerRow& row : _rows) {
        const AbyssConfig::BossPower& power = AbyssConfig::power_of(row.kind);
        int points = saves().boss_power(row.kind);
        std::vector<std::string> stats, idle;
        for (const AbyssConfig::PowerStat& stat : power.stats)
            if (StatBlock::uses(ClassDefs::id_of(), stat.stat))
                stats.push_back(AbyssConfig::stat_line(stat.stat, stat.value));
            else
                idle.push_back(AbyssConfig::stat_name(stat.stat));
        std::string lines = text::join(stats, "、");
        if (!idle.empty())
            lines += (stats.empty() ? "" : " · ") + ClassDefs::display_name() + "用不上" + text::join(idle, "、");
        row.name->set_text(format("%s %d", {power.name, points}));
        row.name->set_color(points > 0 ? UiKit::GOLD : UiKit::DIM);
        row.stats->set_text(lines);
        row.stats->set_color(points > 0 ? UiKit::TEXT : UiKit::DIM);
        row.less->set_disabled(points <= 0);
        row.more->set_disabled(free <= 0);
        row.most->set_disabled(free <= 0);
    }
}

void BossPowerPanel::_show_texts() {
    UiScreen::clear(_texts);
    auto say = [this](const std::string& text, Color color = UiKit::DIM) {
        _texts->add_child(UiKit::paragraph(text, 11, color));
    };
    std::vector<Id> kinds = AbyssConfig::power_kinds();
    for (auto& [kind, points] : saves().current.dict("boss_power"_id))
        if (points.whole() > 0 && std::find(kinds.begin(), kinds.end(), kind) == kinds.end())
            say(format("「%s」上的 %d 点现在不加属性了，点「重置」拿回来重新分。", {kind, points.whole()}));

    _texts->add_child(UiKit::rule("现在加的属性"));
    Dict mods = saves().power_mods();
    auto* stats = new Grid(3, {8, 2});
    for (Id stat : AbyssConfig::POWER_STATS)
        if (double value = mods.num(stat); value != 0)
            stats->add_child(UiKit::label(AbyssConfig::stat_line(stat, value), 11, UiKit::UP))->expand_h = true;
    if (stats->child_count() > 0) {
        _texts->add_child(stats);
        say("已经算进属性栏的数里（和装备上的同一种属性加在一起）；雇佣兵没有。");
    } else {
        delete stats;
        say("还没有。把点数分到上面的力上，就加对应的属性。");
    }

    _texts->add_child(UiKit::rule("这次打哪个 Boss 拿得多"));
    auto* bosses = _texts->add_child(new Grid(3, {8, 2}));
    for (Id kind : kinds) {
        double share = saves().power_variety(kind);
        std::string name = MonsterDefs::get_def(kind).text("name"_id, kind.text());
        Color color = share >= 0.3 ? UiKit::TEXT : UiKit::DIM;
        if (share >= 0.999)
            color = UiKit::GOLD;
        bosses->add_child(UiKit::label(format("%s %d%%", {name, std::round(share * 100)}), 11, color))->expand_h = true;
    }
    say(variety_text());
    _texts->add_child(UiKit::rule("怎么拿"));
    say(rules_text(), UiKit::TEXT);
}

// --- distributing points

void BossPowerPanel::_add_points(Id kind, int points, bool with_click) {
    if (saves().alloc_power(kind, points) == 0)
        return;
    if (with_click)
        click();
    saves().mark_dirty();
    changed.emit();
    _refresh();
}

void BossPowerPanel::_enter_points(Id kind) {
    if (_pad)
        _pad->free_now();
    int now = saves().boss_power(kind), most = now + saves().power_free();
    _pad = NumberPad::open(this, format("「%s」分到几点", {AbyssConfig::power_of(kind).name}),
                           format("现在 %d 点，最多能分到 %d 点", {now, most}), now, 0, most,
                           [this, kind](int wanted) { _add_points(kind, wanted - saves().boss_power(kind), false); });
}

void BossPowerPanel::_frame(double delta) {
    if (!_hold.kind)
        return;
    Button* button = _hold.button;
    if (!button || button->disabled() || !button->held())
        return _end_hold();
    _hold.time += delta;
    _hold.until_click -= delta;
    _hold.until_update -= delta;
    if (_hold.time < HOLD_DELAY)
        return;
    _hold.points += std::min(RATE * std::pow(2, (_hold.time - HOLD_DELAY) / RATE_DOUBLES), RATE_TOP) * delta;
    if (!_hold.repeated)
        _hold.points = std::max(_hold.points, 1.0);
    _hold.repeated = _repeated = true;
    int points = int(_hold.points);
    if (points == 0)
        return;
    _hold.points -= points;
    if (saves().alloc_power(_hold.kind, points * _hold.step) == 0)
        return _end_hold();
    saves().mark_dirty();
    if (_hold.until_click <= 0) {
        click(-12);
        _hold.until_click = CLICK_GAP;
    }
    if (_hold.until_update <= 0) {
        _show_texts();
        _hold.until_update = UPDATE_GAP;
    }
    _show_rows();
}

void BossPowerPanel::_end_hold() {
    bool repeated = _hold.repeated;
    _hold = {};
    if (!repeated)
        return;
    changed.emit();
    _refresh();
}

void BossPowerPanel::_reset() {
    click();
    int spent = saves().power_spent();
    if (spent == 0)
        return UiKit::flash(this, "还没有分出去的点数", 1.5, MESSAGE_Y);
    UiKit::confirm(
        this, format("把分出去的 %d 点全部退回，重新分？", {spent}),
        [this] {
            int back = saves().reset_power();
            saves().save_current();
            changed.emit();
            _refresh();
            UiKit::flash(this, format("退回了 %d 点，重新分吧", {back}), 1.8, MESSAGE_Y);
        },
        "重置", "取消");
}

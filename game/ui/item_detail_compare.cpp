#include "engine/values/text.h"
#include "game/items/items.h"
#include "game/ui/item_detail.h"
#include "game/ui/screens/ui_screen.h"

// The functions of `ItemDetail` that compare an item with the worn ones.

using text::format;

namespace {

const char* arrow(double change) {
    if (change == 0)
        return "＝";
    return change > 0 ? "↑" : "↓";
}

Color color_of(double change) {
    if (change == 0)
        return UiKit::DIM;
    return change > 0 ? UiKit::UP : UiKit::DOWN;
}

// Returns the number rounded and with its sign, for example "+3".
std::string signed_whole(double x) {
    double whole = std::round(x);
    return (whole < 0 ? "-" : "+") + text::number(std::fabs(whole));
}

// Returns the first number in a text, for example "+12.5%" in "冰冷伤害 +12.5%"; the whole text if there is none.
std::string first_number(const std::string& text) {
    size_t from = text.find_first_of("0123456789");
    if (from == text.npos)
        return text;
    auto digits = [&](size_t at) {
        while (at < text.size() && text[at] >= '0' && text[at] <= '9')
            at++;
        return at;
    };
    size_t end = digits(from);
    if (end + 1 < text.size() && text[end] == '.' && digits(end + 1) > end + 1)
        end = digits(end + 1);
    if (end < text.size() && text[end] == '%')
        end++;
    if (from > 0 && (text[from - 1] == '+' || text[from - 1] == '-'))
        from--;
    return text.substr(from, end - from);
}

using Sums = std::vector<std::pair<Id, double>>;  // each stat of one or more items, and its sum

void add_mods(Sums& sums, const Item& item) {
    for (const StatMod& mod : item.mods) {
        auto found = std::find_if(sums.begin(), sums.end(), [&](auto& sum) { return sum.first == mod.stat; });
        if (found == sums.end())
            sums.push_back({mod.stat, mod.value});
        else
            found->second += mod.value;
    }
}

const double* sum_of(const Sums& sums, Id stat) {
    for (auto& [key, value] : sums)
        if (key == stat)
            return &value;
    return nullptr;
}

}  // namespace

void ItemDetail::_add_comparison(const Item& item, const std::vector<CompareEntry>& compares, int active) {
    const CompareEntry& c = compares[size_t(active)];
    if (compares.size() > 1)
        _add_compare_buttons(compares, active);
    std::vector<RichText::Run> against;
    for (const ItemRef& worn : c.items) {
        against.push_back({against.empty() ? "比 " : " + ", UiKit::DIM});
        against.push_back({worn->name, UiKit::QUALITY[std::clamp(worn->q, 0, 4)]});
    }
    if (against.empty())
        against.push_back({"这个位置空着", UiKit::DIM});

    // If there is enough room, the changes are shown next to the item's affixes, so that both are visible at once.
    constexpr double WIDE = 290;  // px
    bool wide = size().x >= WIDE;
    Column *all = _lines, *left = all, *right = all;
    if (wide) {
        auto* sides = all->add_child(new Row(12));
        left = sides->add_child(UiScreen::column(42, 2));
        right = sides->add_child(UiScreen::column(58, 2));
    }
    _lines = left;
    _add_heading(c.label, against);
    _add_changes(c, wide ? 1 : 2);
    _lines = right;
    _add_affixes(item, c);
    _lines = all;
}

// Adds a button for each comparison, for example with the left and with the right ring.
void ItemDetail::_add_compare_buttons(const std::vector<CompareEntry>& compares, int active) {
    static auto* picked = new std::shared_ptr<const Button::Look>([] {
        auto look = std::make_shared<Button::Look>(*UiKit::button_look(11));
        look->normal = Box::plain({0.1, 0.2, 0.1}, UiKit::GREEN, 1, 2, 5);
        look->hover = look->down = look->on = look->normal;
        look->color = look->color_hover = look->color_down = UiKit::UP;
        return look;
    }());
    auto* row = _lines->add_child(new Row(4));
    for (int i = 0; i < int(compares.size()); i++) {
        const std::string& pick = compares[size_t(i)].pick;
        Button* button = row->add_child(UiKit::button(pick.empty() ? format("第 %d 组", {i + 1}) : pick, 11));
        if (i == active)
            button->set_look(*picked);
        button->pressed.connect(this, [this, i] { compare_picked.emit(i); });
    }
}

// Adds a list of the stats that change if the item is put on.
void ItemDetail::_add_changes(const CompareEntry& c, int columns) {
    if (!c.head.empty()) {
        double d = 0;
        for (auto& [row, value] : c.delta)
            if (row == c.head)
                d = value;
        _add_line(format("%s %s %s", {arrow(d), StatBlock::row(c.head).label, signed_whole(d)}), 13, color_of(d));
    }
    auto* grid = new Grid(columns, {6, 2});
    for (auto& [id, d] : c.delta) {
        if (id == c.head)
            continue;
        const StatBlock::Row& row = StatBlock::row(id);
        double good = row.lower_is_better ? -d : d;
        std::string shown = text::replace(row.label, "（每秒）", "");
        Label* cell = grid->add_child(UiKit::paragraph(
            format("%s %s %s", {arrow(good), shown, signed_whole(d) + (row.percent ? "%" : "")}), 11, color_of(good)));
        cell->expand_h = true;
    }
    if (grid->child_count() > 0)
        _lines->add_child(grid);
    else
        delete grid;
}

void ItemDetail::_add_affixes(const Item& item, const CompareEntry& compared) {
    // The first affixes belong to stats; the rest describe gear effects, which are shown below the item's name.
    size_t lines = std::min(item.mods.size(), item.affixes.size());
    if (lines > 0)
        _add_heading("词缀", {{"右边是和身上那件比", UiKit::DIM}});
    Sums now, before;
    std::vector<std::string> effects_before;
    add_mods(now, item);
    for (const ItemRef& worn : compared.items) {
        add_mods(before, *worn);
        for (const std::string& line : _effect_lines(*worn))
            effects_before.push_back(line);
    }
    std::vector<Id> marked_stats;
    for (size_t i = 0; i < lines; i++) {
        const std::string line = _affix_text(item, i, compared.merc);
        Id stat = item.mods[i].stat;
        if (std::find(marked_stats.begin(), marked_stats.end(), stat) != marked_stats.end()) {
            // The first affix with this stat already has a mark, which compares the sum of all affixes with this stat.
            _add_affix_row(line, UiKit::BLUE, Tag::NONE);
            continue;
        }
        marked_stats.push_back(stat);
        const double *old = sum_of(before, stat), sum = *sum_of(now, stat);
        if (!old)
            _add_affix_row(line, UiKit::BLUE, Tag::NEW);
        else if (std::fabs(sum - *old) < 0.05)
            _add_affix_row(line, UiKit::BLUE, Tag::SAME);
        else
            _add_affix_row(line, UiKit::BLUE, sum > *old ? Tag::UP : Tag::DOWN,
                           "原" + first_number(Items::stat_text(stat, *old)));
    }
    _add_sockets(item);

    std::vector<std::string> lost;
    for (auto& [stat, value] : before)
        if (!sum_of(now, stat) && _is_useful(stat, compared.merc))
            lost.push_back(Items::stat_text(stat, value));
    for (const std::string& line : effects_before)
        if (std::find(item.affixes.begin(), item.affixes.end(), line) == item.affixes.end())
            lost.push_back(line);
    if (lost.empty())
        return;
    _add_heading("会失去", {{"身上那件有、这件没有", UiKit::DIM}}, UiKit::DOWN);
    for (const std::string& line : lost)
        _lines->add_child(new RichText(11))->set_runs({{"－ ", UiKit::DOWN}, {line, UiKit::DOWN, true}});
}

void ItemDetail::_add_affix_row(const std::string& text, Color color, Tag tag, const std::string& before) {
    auto* row = _lines->add_child(new Row(4));
    Label* words = row->add_child(UiKit::paragraph(text, 12, color, 40));
    words->expand_h = true;
    words->wraps_at_spaces = true;
    if (tag == Tag::NONE)
        return;
    struct Look {
        std::string text;
        Color color, fill, line;
    };
    Look look{"一样", Color(UiKit::DIM, 0.8), CLEAR, CLEAR};
    if (tag == Tag::NEW)
        look = {"新", Color::hex(0x10200e), UiKit::UP, CLEAR};
    else if (tag == Tag::UP)
        look = {"↑ " + before, UiKit::UP, CLEAR, Color::hex(0x3a6a3a)};
    else if (tag == Tag::DOWN)
        look = {"↓ " + before, UiKit::DOWN, CLEAR, Color::hex(0x6a3a30)};
    auto* mark = row->add_child(new Panel(Box::plain(look.fill, look.line, 1, 2, {3, 0})));
    mark->fit_v = CENTER;
    mark->filter = PASS;
    mark->add_child(UiKit::label(look.text, 11, look.color));
}

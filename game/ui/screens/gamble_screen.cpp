#include "game/ui/screens/gamble_screen.h"

#include "engine/canvas/font.h"
#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/core/sfx.h"
#include "game/items/items.h"
#include "game/trade/facilities.h"
#include "game/trade/gamble.h"
#include "game/ui/item_detail.h"

#include <cmath>

using text::format;

namespace {

constexpr double REVEAL = 0.9;  // time for which the card trembles, s

std::string percent(const std::string& what, double share) {
    return what + format(share > 0 && share < 0.1 ? "%.2f%%" : "%.0f%%", {100 * share});
}

}  // namespace

// The card that shows the item that the player has bought. It trembles for a moment before it shows the item's name
// and quality.
class GambleCard : public Control {
public:
    GambleCard() { min_size = {150, 170}; }
    void show_item(const ItemRef& item, const std::string& part) {
        _item = item;
        _part = part;
        _time_left = REVEAL;
    }
    bool revealing() const { return _time_left > 0; }

protected:
    void _draw(Canvas& canvas) override {
        Rect all{Vec2(), size()};
        if (revealing())
            all.position += Vec2(std::sin(60 * _time_left), std::cos(47 * _time_left)) * 1.5f;
        canvas.rect(all, {0.06, 0.04, 0.03, 0.95});
        UiKit::frame_box().draw(canvas, all);
        if (!_item)
            return canvas.text({0, all.size.y / 2}, all.size.x, Align::CENTER, "选一个部位", 12, UiKit::DIM);

        int quality = std::clamp(_item->q, 0, 4);
        Color color = revealing() ? UiKit::DIM : UiKit::QUALITY[quality];
        canvas.frame(all.grow(-2), color, revealing() ? 1 : 3);
        if (!revealing() && quality >= 3)
            canvas.frame(all.grow(4), Color(color, 0.25), 2);

        constexpr double ICON = 48;
        Rect icon{all.position + Vec2((all.size.x - ICON) / 2, 16), {ICON, ICON}};
        if (Texture picture = Items::icon(*_item))
            canvas.texture(picture, icon);
        auto line = [&](double y, const std::string& text, double size, Color color) {
            while (size > 8 && Font::width(text, size) > all.size.x - 12)
                size -= 0.5;
            canvas.text(all.position + Vec2(0, y), all.size.x, Align::CENTER, text, size, color);
        };
        std::string name = revealing() ? "？？？" : _item->name;
        if (size_t bracket = name.find('('); Font::width(name, 14) > all.size.x - 12 && bracket != name.npos) {
            line(84, name.substr(0, bracket), 13, color);
            line(99, name.substr(bracket), 11, color);
        } else {
            line(90, name, 14, color);
        }
        line(118, _part + " · " + _item->base, 11, UiKit::DIM);
        if (revealing())
            return;
        canvas.text(icon.position + Vec2(0, ICON), ICON + 4, Align::RIGHT, std::to_string(_item->ilvl), 11, UiKit::TEXT,
                    1);
        line(all.size.y - 12, Items::QUALITY_NAMES[size_t(quality)], 12, color);
    }

private:
    void _frame(double delta) override {
        if (!revealing())
            return;
        _time_left -= delta;
        queue_redraw();
    }
    ItemRef _item;
    std::string _part;
    double _time_left = 0;  // s until the name and the quality are shown
};

void GambleScreen::_build() {
    int level = hero_level();
    tabs_box
        ->add_child(UiKit::label(
            format("%s · 物品等级 %d～%d", {Facilities::keeper_name("gamble"),
                                            std::max(1, level - Gamble::LEVEL_SPREAD), level + Gamble::LEVEL_SPREAD}),
            12, UiKit::DIM))
        ->fit_v = CENTER;
    auto* columns = body->add_child(new Row(10));
    auto* left = columns->add_child(column(60));
    auto* grid = left->add_child(new Grid(3, {6, 6}));
    grid->expand_v = true;
    for (int i = 0; i < int(Gamble::PARTS.size()); i++) {
        Button* button = grid->add_child(UiKit::button("", 12, 76));
        button->min_size.y = 48;
        button->expand_h = button->expand_v = true;
        button->pressed.connect(this, [this, i] { _gamble(i); });
        auto* inside = button->add_child(new Row(8));
        inside->anchor({0, 0, 1, 1}, {10, 0, -6, 0});
        inside->filter = IGNORE;
        auto* icon = inside->add_child(
            new TextureBox(Items::icon_named(Gamble::PARTS[size_t(i)].slot.text()), TextureBox::FITTED));
        icon->min_size = {32, 32};
        auto* words = inside->add_child(new Column(1));
        words->fit_v = CENTER;
        words->add_child(UiKit::label(Gamble::PARTS[size_t(i)].name, 12));
        _prices.push_back(words->add_child(UiKit::label("", 11, UiKit::GOLD)));
        Loot::Odds odds = Gamble::odds(i);
        words->add_child(UiKit::label(percent("★ ", odds[3] + odds[4]), 10, UiKit::DIM));
        for (Control* one : {static_cast<Control*>(icon), static_cast<Control*>(words)})
            one->filter = IGNORE;
        for (Node* one : words->children())
            static_cast<Control*>(one)->filter = IGNORE;
    }
    _ad_button = left->add_child(UiKit::ad_button("", 12));
    _ad_button->pressed.connect(this, &GambleScreen::_offer_free);
    left->add_child(
        UiKit::label("★ 暗金或套装 · " + percent("稀有 ", Gamble::odds(0)[2]) + " · 别的是魔法", 11, UiKit::DIM));

    auto* right = columns->add_child(column(40));
    auto* table = right->add_child(new Panel(UiKit::felt_box()));
    table->expand_v = true;
    _card = table->add_child(new Center)->add_child(new GambleCard);
    auto* after = right->add_child(new Row(6));
    after->min_size.y = 26;  // keeps the layout stable while the buttons are hidden
    _again_button = after->add_child(UiKit::button("", 12));
    _again_button->expand_h = true;
    _again_button->pressed.connect(this, [this] { _gamble(_last_part); });
    _details_button = after->add_child(UiKit::button("查看详情", 12));
    _details_button->expand_h = true;
    _details_button->pressed.connect(this, &GambleScreen::_show_item);
    _again_button->hide();
    _details_button->hide();
    _refresh();
}

std::string GambleScreen::_price_text(int part) {
    return Gamble::free() ? "免费" : UiKit::gold_text(Gamble::part_price(part));
}

void GambleScreen::_refresh() {
    refresh_gold();
    for (size_t i = 0; i < _prices.size(); i++)
        _prices[i]->set_text(_price_text(int(i)));
    int left = Gg::left_today("gamble");
    _ad_button->set_visible(left != 0 && !Gamble::free());
    _ad_button->set_text(format("◆ 看广告 · 免费赌一次（今天还剩 %d 次）", {left}));
}

void GambleScreen::_offer_free() {
    Gg::watch("gamble", this, [this](bool rewarded) {
        if (!rewarded)
            return flash_error("广告没看完，没有免费次数");
        Gamble::give_free();
        _refresh();
        flash("下一次免费：挑一个部位");
    });
}

void GambleScreen::_gamble(int part) {
    if (part < 0 || _card->revealing())
        return;
    auto [item, refused] = Gamble::play(part);
    if (!item)
        return flash_error(refused);
    Sfx::play("gamble_reveal"_id, -4);
    _last_part = part;
    _item = item;
    _card->show_item(item, Gamble::PARTS[size_t(part)].name);
    _refresh();
    _again_button->hide();
    _details_button->hide();
    after_real(REVEAL + 0.2, [this, part] {
        _again_button->set_text(format("再来一次（%s）", {_price_text(part)}));
        _again_button->show();
        _details_button->show();
    });
}

void GambleScreen::_show_item() {
    Column* box = popup("物品详情", 280);
    auto* detail = box->add_child(new ItemDetail);
    detail->min_size = {260, 180};
    detail->show_item(_item);
    box->add_child(UiKit::button("关闭", 12))->pressed.connect(box, [box] { close_popup(box); });
}

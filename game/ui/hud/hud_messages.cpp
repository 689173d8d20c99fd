#include "game/ui/hud/hud.h"

#include "engine/canvas/renderer.h"
#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/boss.h"
#include "game/actors/player/player.h"
#include "game/fx/on_body/fx_number.h"
#include "game/ui/hud/big_map.h"
#include "game/ui/hud/boss_bar.h"
#include "game/ui/hud/cast_bar.h"
#include "game/ui/hud/dummy_meter.h"
#include "game/ui/hud/minimap.h"
#include "game/ui/hud/status_bars.h"
#include "game/ui/hud/virtual_button.h"
#include "game/ui/hud/virtual_joystick.h"
#include "game/world/things/ground_loot.h"

namespace {
constexpr double ROWS_Y = 64;  // px; usual y position of offers, below the toasts
// px; position and height of toasts and news. At times they are near the lower edge instead; see `_update_messages`.
constexpr double TOAST_Y = 43, TOAST_H = 14;
// Distance of a tip from the lower edge (px), and from both sides (relative to the screen's width).
constexpr double TIP_EDGE = 4, TIP_SIDE = 0.08;
constexpr double GAIN_BELOW = 22;  // px; `show_gain` shows its text this far below the middle
// s; how long the text of `show_gain` fades out at the end, and how long its title shrinks at the beginning.
constexpr double GAIN_FADE = 0.6, GAIN_POP = 0.16;
constexpr double LOOT_TAKE = 8;      // s; for up to this long after a boss's loot has landed, messages keep clear of it
constexpr Vec2 LOOT_ROOM{140, 126};  // px; area around a fallen boss for its body, its last words and its loot
constexpr double LOOT_BELOW = 38;    // px; `LOOT_ROOM` ends this far below the spot where the boss fell
constexpr Vec2 AWAY{-4000, 0};       // px; position of hidden buttons, outside the screen
constexpr double ROW_GAP = 4, BUTTON_GAP = 6;

void outline(Label* label, double alpha, double width = 1.5) {
    label->outline = width;
    label->outline_color = Color(BLACK, alpha);
    label->align = Align::CENTER;
}
}  // namespace

void Hud::_build_messages() {
    for (Label** line : {&_news_line, &_toast}) {
        *line = _messages->add_child(new Label("", 12));
        outline(*line, 0.8);
        (*line)->hide();
    }
    _tip = _messages->add_child(new Label("", 11, {1, 0.92, 0.6}));
    _tip->wraps = true;
    outline(_tip, 0.85);
    _tip->hide();
}

void Hud::_update_messages(double delta) {
    _enter_covered_areas();
    bool loot_lies = _keep_loot_free(delta);
    // Offers are placed before toasts and news: a new message mustn't move a button that the player is about to tap.
    _update_offers(delta, loot_lies);
    _new_messages.clear();
    _news.tick(delta);
    // While the upper part of the screen shows a boss's life bar, the damage meter or a boss's loot, toasts and news
    // appear near the lower edge, above the tip.
    if (boss_bar->visible() || dummy_meter->visible() || loot_lies)
        _lines_low = true;
    else if (!has_message())
        _lines_low = false;
    _show_line(_news_line, _news.current());
    _show_line(_toast, _news.answer());
    _update_gain(delta);
    _update_tip(delta);
    _cover_numbers();
}

// Places the offers and the buttons for a cleared map, one below the other. An offer that was made before a boss fight
// is hidden until the fight is over and the player has had time to pick up the loot; its countdown stands still
// meanwhile.
void Hud::_update_offers(double delta, bool loot_lies) {
    for (Offer& offer : _offers) {
        if (!offer.shown())
            continue;
        offer.before_boss = offer.before_boss || !boss_bar->visible();
        offer.hidden = loot_lies || (boss_bar->visible() && offer.before_boss);
        if (offer.hidden) {
            offer.accept->set_position(AWAY);
            offer.decline->set_position(AWAY);
            continue;
        }
        offer.left -= delta;
        if (offer.left <= 0)
            offer.close();
        else
            _place_offer(offer);
    }
    if (replay_visible() && (loot_lies || !_is_peaceful())) {
        _replay->set_position(AWAY);
    } else if (replay_visible()) {
        Rect row = _covered.place_message(ROWS_Y, _replay->needed_size());
        _replay->set_size(row.size);
        _replay->set_position(row.position);
    }
}

void Hud::_update_gain(double delta) {
    if (!_gain || !_gain->visible())
        return;
    _gain_left -= delta;
    _gain->modulate = Color(WHITE, std::clamp(_gain_left / GAIN_FADE, 0.0, 1.0));
    _gain->set_visible(_gain_left > 0);
    if (_gain_left <= 0 && !_waiting_gains.empty()) {
        auto next = std::move(_waiting_gains.front());
        _waiting_gains.pop_front();
        next();
    }
    Rect place = _covered.place_message(Renderer::get().base_size().y / 2 + GAIN_BELOW, _gain->needed_size());
    _gain->set_size(place.size);
    _gain->set_position(place.position);
}

void Hud::_update_tip(double delta) {
    _tip_left -= delta;
    _tip->set_visible(_tip_left > 0);
    if (!_tip->visible())
        return;
    Vec2 screen = Renderer::get().base_size();
    double most = screen.x * (1 - 2 * TIP_SIDE), height = _tip->needed_height(most),
           width = std::min(Font::width(_tip->text(), 11), most);
    _tip->anchor({TIP_SIDE, 1, 1 - TIP_SIDE, 1}, {0, -height - TIP_EDGE, 0, -TIP_EDGE});
    _covered.add({(screen.x - width) / 2, screen.y - height - TIP_EDGE, width, height}, CoveredAreas::ALL_IN_WORLD);
}

// Tells `FxNumber` where panels and texts are. Damage numbers are almost transparent there.
void Hud::_cover_numbers() {
    FxNumber::covered_areas.clear();
    if (!world_viewport)
        return;
    Transform to_world = world_viewport->screen_transform().inverse();
    for (Rect area : _covered.all(CoveredAreas::NUMBERS)) {
        Vec2 corner = to_world * area.position;
        FxNumber::covered_areas.push_back({corner, to_world * area.end() - corner});
    }
}

// Until the player has had time to pick up the boss's loot, messages keep clear of `spot`, and offers are hidden.
void Hud::keep_loot_visible(Vec2 spot) {
    _boss_spot = spot;
    _loot_time = Boss::LAST_WORDS_TIME;
}

bool Hud::_keep_loot_free(double delta) {
    _loot_time -= delta;
    if (_loot_time <= 0 || !world_viewport)
        return false;
    bool lies = false;
    for (Node* node : tree().group_ref("loot"_id))
        if (auto* loot = dynamic_cast<GroundLoot*>(node); loot && !loot->is_freeing()) {
            lies |= loot->position().distance_to(_boss_spot) < LOOT_ROOM.x;
            if (!loot->landed())
                _loot_time = LOOT_TAKE;
        }
    if (!lies)
        _loot_time = std::min(_loot_time, Boss::LAST_WORDS_TIME);
    Vec2 corner = world_viewport->to_screen(_boss_spot) - Vec2(LOOT_ROOM.x / 2, LOOT_ROOM.y - LOOT_BELOW);
    _covered.add({corner, LOOT_ROOM}, CoveredAreas::MESSAGES);
    return true;
}

void Hud::_show_line(Label* label, const News::Line* line) {
    label->set_visible(line != nullptr);
    if (!line)
        return;
    label->set_text(line->text);
    label->set_color(line->color);
    label->set_font_size(line->color == WHITE ? 12 : 15);
    double y = _lines_low ? Renderer::get().base_size().y - CoveredAreas::MESSAGE_EDGE - TOAST_H : TOAST_Y;
    if (_lines_low && label == _toast && _news_line->visible())
        y -= TOAST_H + ROW_GAP;
    Rect place = _covered.place_message(y, {label->needed_width(), TOAST_H});
    label->set_size(place.size);
    label->set_position(place.position);
}

void Hud::_place_offer(Offer& offer) {
    offer.accept->set_text(text::format("◆ %s（%d）", {offer.text, std::ceil(offer.left)}));
    Vec2 size = offer.accept->needed_size(), decline_size{offer.decline->needed_size().x, size.y};
    Rect row = _covered.place_message(ROWS_Y, {size.x + BUTTON_GAP + decline_size.x, size.y});
    offer.accept->set_size(size);
    offer.accept->set_position(row.position);
    offer.decline->set_size(decline_size);
    offer.decline->set_position({row.end().x - decline_size.x, row.position.y});
}

// --- messages

void Hud::show_toast(const std::string& text, double seconds, Color color) {
    _news.answer({text, seconds, color});
    _note_message(text);
}

void Hud::show_news(const std::string& text, double seconds, Color color) {
    _news.add({text, seconds, color});
    _note_message(text);
}

void Hud::show_news_here(const std::string& text, double seconds) {
    _news.add({.text = text, .left = seconds, .here = true});
    _note_message(text);
}

void Hud::_note_message(const std::string& text) {
    if (visible && !text.empty())
        _new_messages.push_back(text);
    toast_shown.emit(text);
}

void Hud::show_tip(const std::string& text, double seconds, Id id) {
    // Sentences that begin with 「 are spoken by somebody and aren't marked as tips.
    _tip->set_text(text.starts_with("「") ? text : "提示：" + text);
    _tip_id = id;
    _tip_left = seconds;
    _tip->set_visible(seconds > 0);
}

std::string Hud::tip() const { return _tip_left > 0 ? _tip->text() : ""; }
Id Hud::tip_id() const { return _tip_left > 0 ? _tip_id : Id(); }

void Hud::show_gain(const std::string& title, const std::string& sub, Color color, double seconds) {
    if (_gain && _gain->visible() && _gain_left > 0) {  // another text is still shown
        _waiting_gains.push_back([this, title, sub, color, seconds] { show_gain(title, sub, color, seconds); });
        return;
    }
    if (!_gain) {
        _gain = _messages->add_child(new Column(0));
        _gain->filter = Control::IGNORE;
        _gain_title = _gain->add_child(new Label("", 21));
        _gain_sub = _gain->add_child(new Label("", 11, UiKit::TEXT));
        outline(_gain_title, 0.9, 2);
        outline(_gain_sub, 0.9, 2);
    }
    _gain_title->set_text(title);
    _gain_title->set_color(color);
    _gain_sub->set_text(sub);
    _gain_sub->set_visible(!sub.empty());
    _gain->modulate = WHITE;
    _gain->show();
    _gain_left = seconds;
    _gain_title->tween("pop"_id).to(GAIN_POP, [this](double t) {  // the title shrinks to its normal size
        _gain_title->pivot = _gain_title->size() * 0.5;
        _gain_title->set_scale(lerp(1.9, 1, t));
    });
}

void Hud::set_tide(const std::string& text, Color color) {
    big_map->warning = {text, color};
    if (!_tide && text.empty())
        return;
    if (!_tide) {
        _tide = _controls->add_child(new Label("", 11));
        outline(_tide, 0.85);
    }
    _tide->set_visible(!text.empty());
    _tide->set_text(text);
    _tide->set_color(color);
    Rect map = minimap->rect(),
         place{0, map.end().y + 3, _tide->needed_width(), 16 * (1 + std::count(text.begin(), text.end(), '\n'))};
    place.position.x = std::clamp(map.center().x - place.size.x / 2, 4.f, _controls->size().x - place.size.x - 4);
    // Large buttons leave no room below the minimap. The warning is then to its left.
    if (potion_btn->rect().overlaps(place))
        place.position = {map.position.x - place.size.x - 6, map.end().y - place.size.y};
    _tide->set_size(place.size);
    _tide->set_position(place.position.round());
}

// --- offers

Offer& Hud::_offer(OfferRow row) {
    Offer& offer = _offers[row];
    if (offer.accept)
        return offer;
    offer.accept = _messages->add_child(UiKit::ad_button("", 12));
    offer.decline = _messages->add_child(UiKit::button("取消", 12));
    offer.accept->pressed.connect(this, [&offer] {
        auto tap = std::move(offer.tap);
        offer.close();
        if (tap)
            tap();
    });
    offer.decline->pressed.connect(this, [&offer] { offer.close(); });
    blockers.push_back(offer.accept);
    blockers.push_back(offer.decline);
    return offer;
}

void Hud::offer_ad(const std::string& text, double seconds, Action on_tap, OfferRow row) {
    Offer& offer = _offer(row);
    offer.text = text;
    offer.left = seconds;
    offer.before_boss = offer.hidden = false;
    offer.tap = std::move(on_tap);
    offer.accept->show();
    offer.decline->show();
    offer.accept->set_text(text::format("◆ %s（%d）", {text, std::ceil(seconds)}));
}

std::string Hud::offer_text(OfferRow row) const { return _offers[row].shown() ? _offers[row].text : ""; }

void Hud::offer_replay(const std::string& revival) {
    if (!_replay) {
        _replay = _messages->add_child(new Row(BUTTON_GAP));
        auto button = [this](const std::string& text, Action what) {
            Button* made = _replay->add_child(UiKit::button(text, 12));
            made->pressed.connect(this, std::move(what));
            blockers.push_back(made);
            return made;
        };
        button("再刷一次（满状态）", [this] { replay_pressed.emit(); });
        _revival = button("", [this] { revival_pressed.emit(); });
        button("收起", [this] { close_replay(); });
    }
    _replay->show();
    set_revival(revival);
}

void Hud::set_revival(const std::string& text) {
    if (!_replay)
        return;
    _revival->set_text(text);
    _revival->set_visible(!text.empty());
}

void Hud::close_replay() {
    if (_replay)
        _replay->hide();
}

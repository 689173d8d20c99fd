#include "game/ui/screens/blackjack_screen.h"

#include "engine/controls/layout.h"
#include "engine/files/files.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/messages.h"
#include "game/core/purse.h"
#include "game/core/sfx.h"
#include "game/defs/class_defs.h"
#include "game/trade/facilities.h"

#include <algorithm>

using text::format;

namespace {

const std::string SUITS[] = {"黑桃", "红桃", "梅花", "方块"};
const std::string RANKS[] = {"A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
constexpr double CHIPS[] = {100, 1000, 10000, 100000, 1000000, 10000000};
constexpr double CONTROLS_W = 220;                 // px
constexpr double CHECK_TIME = 2, FIGHT_GAP = 0.9;  // s; duration of a card check, time between two lines of a fight
constexpr double MARKED_CHANCE = 0.45;             // probability that a check finds marked cards
constexpr Color SPEECH = Color::hex(0xe0b080), PAPER = Color::hex(0xe8dfc8), BACK = Color::hex(0x3a1c22);
const std::string RULES = "比谁更接近 21 点，超过 21 点就输。A 算 1 或 11，J、Q、K 算 10。庄家不到 17 点一直要牌。"
                          "赢了赔一倍，头两张就是 21 点赔一倍半。";

constexpr Vec2 CARD{44, 60};  // px

Control* card_picture(PlayingCard card, bool hidden) {
    auto* panel = new Panel(Box::plain(hidden ? BACK : PAPER, Color::hex(0x1a1410), 1, 3, {2, 6}));
    panel->min_size = CARD;
    auto* words = panel->add_child(new Column(2));
    words->align = Control::CENTER;
    auto line = [words](const std::string& text, double size, Color color) {
        words->add_child(UiKit::label(text, size, color))->align = Align::CENTER;
    };
    if (hidden) {
        line("？", 18, UiKit::DIM);
    } else {
        Color color = card.suit % 2 ? Color::hex(0xb03028) : Color::hex(0x201810);
        line(SUITS[card.suit], 11, color);
        line(RANKS[card.rank - 1], 18, color);
    }
    return panel;
}

}  // namespace

// --- playing a hand

BlackjackScreen::BlackjackScreen() { title = "21点"; }

void BlackjackScreen::set_bet(double gold) {
    game.set_bet(gold);
    if (gold >= Purse::gold() && !Blackjack::broke())
        say("allin");
    _refresh();
}

void BlackjackScreen::deal() {
    if (game.phase == Blackjack::PLAY)
        return;
    if (!game.deal()) {
        flash_error("金币不够：要 " + UiKit::gold_text(game.bet));
        say("broke");
        return _refresh();
    }
    Sfx::play("ui_open"_id, -8);
    _after_move("deal");
}

void BlackjackScreen::hit() {
    Layout::start_guard();  // ignores touches for a moment, so that the player sees the new card first
    if (game.hit())
        _after_move("hit");
}

void BlackjackScreen::stand() {
    if (game.stand())
        _after_move({});
}

void BlackjackScreen::double_down() {
    if (game.double_down())
        _after_move("double");
    else if (game.phase == Blackjack::PLAY && game.player.size() == 2)
        flash_error("金币不够加倍");
    else if (game.phase == Blackjack::PLAY)
        flash("只有头两张牌能加倍");
}

// Called after each move. The gambler comments on the move `word`, or on the result if the hand has ended.
void BlackjackScreen::_after_move(Id word) {
    if (game.phase == Blackjack::DONE) {
        Id sound = game.back == 0 ? "ui_error" : "ui_click";
        Sfx::play(game.back > game.stake ? "coins"_id : sound, -6);
        word = Blackjack::broke() ? "broke"_id : game.outcome;
    }
    say(word);
    _refresh();
}

std::string BlackjackScreen::_result() const {
    int mine = Blackjack::total(game.player), his = Blackjack::total(game.dealer);
    std::string stake = UiKit::gold_text(game.stake), won = UiKit::gold_text(game.back - game.stake);
    if (game.outcome == "bj")
        return format("21 点！赢了 %s 金币。", {won});
    if (game.outcome == "dealer_bj")
        return format("庄家 21 点。输了 %s 金币。", {stake});
    if (game.outcome == "bust")
        return format("爆了（%d 点）。输了 %s 金币。", {mine, stake});
    if (game.outcome == "push")
        return Blackjack::natural(game.player) ? format("两边都是 21 点，平局，退回 %s。", {stake})
                                               : format("都是 %d 点，平局，退回 %s。", {mine, stake});
    if (game.outcome == "lose")
        return format("%d 点比 %d 点，输了 %s 金币。", {mine, his, stake});
    return his > 21 ? format("庄家爆了（%d 点）。赢了 %s 金币。", {his, won})
                    : format("%d 点比 %d 点，赢了 %s 金币。", {mine, his, won});
}

// Closes the screen. If a hand is being played, the hero stands, and a message above the game tells the result.
void BlackjackScreen::close() {
    bool plays = game.phase == Blackjack::PLAY;
    stand();
    std::string end = plays ? "21点：" + _result() : "";
    UiScreen::close();
    if (plays)
        Messages::posted.emit(end, 3);
}

// --- the table

void BlackjackScreen::say(Id kind) {
    if (List lines = _talk.dict("taunts"_id).list(kind); !lines.empty())
        _comment = lines[_random.whole(0, lines.size() - 1)].text();
}

void BlackjackScreen::_build() {
    _talk = json::parse(files::read_or("data/cards.json")).value.dict();
    _keeper = Facilities::keeper_name("gamble");
    tabs_box->add_child(UiKit::label(_keeper + " 坐庄", 12, UiKit::DIM))->fit_v = CENTER;
    _page = body->add_child(new Column(4));
    if (game.phase == Blackjack::PLAY)
        say("deal");
    else
        say(Blackjack::broke() ? "broke" : "idle");
    _refresh();
}

void BlackjackScreen::_add_hand(Column* page, const Hand& cards, bool hidden) {
    auto* row = page->add_child(new Row(4));
    for (size_t i = 0; i < cards.size(); i++)
        row->add_child(card_picture(cards[i], hidden && i == 1));
    while (row->child_count() < 2)  // empty places for the first two cards
        row->add_child(new Panel(Box::plain({0, 0, 0, 0.15}, Color(UiKit::GOLD, 0.35), 1, 3)))->min_size = CARD;
}

void BlackjackScreen::_refresh() {
    if (!_page)
        return;
    refresh_gold();
    clear(_page);
    auto* sides = _page->add_child(new Row(16));
    sides->expand_v = true;
    auto* table = sides->add_child(new Panel(UiKit::felt_box()));
    table->expand_h = true;
    _show_table(table->add_child(new Column(4)));
    auto* mine = sides->add_child(new Column(4));
    mine->min_size.x = CONTROLS_W;
    _show_controls(mine);
}

void BlackjackScreen::_show_table(Column* table) {
    Column* his_place = UiKit::text_beside(table, UiKit::portrait(UiKit::face(Facilities::keeper("gamble"))));
    std::string his = format("庄家（%s）", {_keeper});
    if (game.phase == Blackjack::PLAY)
        his += format("：明牌 %d 点", {Blackjack::total({game.dealer[0]})});
    else if (game.phase == Blackjack::DONE)
        his += format("：%d 点%s", {Blackjack::total(game.dealer), Blackjack::total(game.dealer) > 21 ? "，爆了" : ""});
    his_place->add_child(UiKit::label(his, 12));
    _add_hand(his_place, game.dealer, game.phase == Blackjack::PLAY);
    his_place->add_child(UiKit::paragraph(format("%s：「%s」", {_keeper, _comment}), 12, SPEECH));
    table->add_child(UiKit::spacer(true));

    std::string mine = "你";
    if (game.phase != Blackjack::BET) {
        Blackjack::HandValue worth = Blackjack::value(game.player);
        mine += format("：%d 点", {worth.total});
        if (game.phase == Blackjack::PLAY && worth.soft && worth.total < 21)
            mine += format("（或 %d 点）", {worth.total - 10});
        if (worth.total > 21)
            mine += "，爆了";
        mine += "　押了 " + UiKit::gold_text(game.stake);
    }
    Column* my_place =
        UiKit::text_beside(table, UiKit::portrait(Texture::load(ClassDefs::def().standee()), ClassRecord::FACE));
    my_place->add_child(UiKit::label(mine, 12));
    _add_hand(my_place, game.player, false);
    table->add_child(UiKit::paragraph(RULES, 10, UiKit::DIM));
}

// Fills the right side of the screen with the result and the buttons.
void BlackjackScreen::_show_controls(Column* side) {
    auto buttons = [side](int columns) { return side->add_child(new Grid(columns, {4, 4})); };
    auto button = [this](Node* row, const std::string& text, bool enabled, std::function<void()> what) {
        Button* made = row->add_child(UiKit::button(text, 12));
        made->expand_h = true;
        made->set_disabled(!enabled);
        made->pressed.connect(this, std::move(what));
        return made;
    };
    bool free = game.phase != Blackjack::PLAY;
    side->add_child(UiKit::label("下注 " + UiKit::gold_text(game.bet), 13, UiKit::GOLD));
    auto* bets = buttons(2);
    for (double chip : CHIPS)
        button(bets, "+" + UiKit::gold_text(chip), free, [this, chip] { set_bet(game.bet + chip); });
    button(bets, "最少", free, [this] { set_bet(Blackjack::MIN_BET); });
    button(bets, "全押", free, [this] { set_bet(Purse::gold()); });

    side->add_child(UiKit::spacer(true));
    if (game.phase == Blackjack::DONE) {
        Color color = game.back == 0 ? UiKit::DOWN : UiKit::TEXT;
        side->add_child(UiKit::paragraph(_result(), 13, game.back > game.stake ? UiKit::UP : color));
    } else {
        side->add_child(UiKit::label(game.phase == Blackjack::BET ? "先下注，再点「发牌」。" : "要牌，还是停牌？", 13));
    }
    auto* actions = buttons(free ? 2 : 3);
    if (free) {
        UiKit::make_main(button(actions, game.phase == Blackjack::BET ? "发牌" : "再来一局", true, [this] { deal(); }));
        button(actions, "全押发牌", !Blackjack::broke(), [this] {
            set_bet(Purse::gold());
            deal();
        })->set_look(UiKit::button_look(12, UiKit::GOLD));
    } else {
        button(actions, "要牌", true, [this] { hit(); });
        button(actions, "停牌", true, [this] { stand(); });
        button(actions, "加倍", game.can_double(), [this] { double_down(); });
    }
    for (Node* action : actions->children())
        static_cast<Button*>(action)->min_size.y = 34;
    auto* doubts = buttons(2);
    button(doubts, "我要验牌", true, [this] { check_cards(); });
    button(doubts, "翻袖子", true, [this] { sleeve(); });
}

// --- accusing the dealer of cheating

void BlackjackScreen::check_cards() {
    if (_check_popup && !_check_popup->is_freeing())
        return;
    say("check");
    _refresh();
    Sfx::play("ui_click"_id, -6);
    Column* box = popup("验牌", 340);
    _check_popup = box;
    box->add_child(UiKit::label("验牌中……", 12, UiKit::DIM));
    bool marked = _random.chance(MARKED_CHANCE);
    if (marked)
        game.new_shoe();  // at once, because the player may close the popup before it shows the result
    box->after_real(CHECK_TIME, [this, box, marked] {
        if (marked) {
            box->add_child(UiKit::label("我靠，牌有问题！！！", 14, UiKit::DOWN));
            Sfx::play("plank_break"_id, -4);
            List fights = _talk.list("fights"_id);
            _fight = fights[_random.whole(0, std::max(fights.size() - 1, 0))].list();
            return _tell_fight(box, 0);
        }
        box->add_child(UiKit::label("牌没有问题~", 14, UiKit::UP));
        if (List lines = _talk.list("check_ok"_id); !lines.empty())
            box->add_child(UiKit::paragraph(format("%s：「%s」", {_keeper, lines[_random.whole(0, lines.size() - 1)]}),
                                            12, SPEECH));
        Sfx::play("gravedigger_laugh"_id, -10);
        box->add_child(UiKit::button("接着玩", 12))->pressed.connect(box, [box] { close_popup(box); });
    });
}

void BlackjackScreen::_tell_fight(Column* story, int line) {
    if (line >= _fight.size()) {
        story->add_child(UiKit::label("（牌重新洗过了）", 11, UiKit::DIM));
        story->add_child(UiKit::button("接着玩", 12))->pressed.connect(story, [story] { close_popup(story); });
        return;
    }
    std::string told = _fight[line].text();
    bool speech = told.starts_with("{w}：");
    story->add_child(UiKit::paragraph(text::replace(told, "{w}", _keeper), 12, speech ? SPEECH : UiKit::TEXT));
    static const std::vector<Id> HIT_SOUNDS = {"hit_light", "hit_heavy", "body_thud", "plank_break"};
    if (line > 0 && line < _fight.size() - 1)
        Sfx::play(_random.pick(HIT_SOUNDS), -6);
    story->after_real(FIGHT_GAP, [this, story, line] { _tell_fight(story, line + 1); });
}

void BlackjackScreen::sleeve() {
    List sleeves = _talk.list("sleeves"_id);
    if ((_check_popup && !_check_popup->is_freeing()) || sleeves.empty())
        return;
    List found = sleeves[_random.whole(0, sleeves.size() - 1)].list();
    Column* box = popup("翻袖子", 300);
    box->add_child(UiKit::paragraph(format("你一把抓住%s的袖子使劲抖……%s", {_keeper, found[0]}), 12));
    box->add_child(UiKit::paragraph(format("%s：「%s」", {_keeper, found[1]}), 12, SPEECH));
    Sfx::play("hit_light"_id, -8);
    box->add_child(UiKit::button("接着玩", 12))->pressed.connect(box, [box] { close_popup(box); });
}

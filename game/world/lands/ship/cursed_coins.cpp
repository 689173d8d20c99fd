#include "game/world/lands/ship/cursed_coins.h"

#include "engine/canvas/sprite.h"
#include "engine/values/text.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/soft_glow.h"
#include "game/world/lands/ship/log_pages.h"
#include "game/world/level.h"

namespace {

struct Coin {
    Id id;
    Deck deck;
    const char *place, *found;
    double reach;  // px within which the hero takes the coin
};
// The coins, in the order of the log's pages that tell about them.
// clang-format off
const Coin COINS[] = {
    {"pot",    Deck::CREW, "厨房的锅",             "从锅底摸出一枚金币",   ShipPart::USE_R + 4},
    {"hold",   Deck::HOLD, "货舱的水底",           "从水底捡起一枚金币",   ShipPart::USE_R},
    {"cannon", Deck::GUNS, "炮甲板最东边那门炮",   "从炮膛里掏出一枚金币", ShipPart::USE_R + 4},
};
// clang-format on
constexpr double REMINDS_EVERY = 2;  // s

}  // namespace

std::string CursedCoins::goal(const ShipDeeds& deeds) {
    int coins = deeds.count("coins"_id), pages = deeds.count("pages"_id);
    if (coins == 3)
        return "目标：把三枚金币放回货舱里那口箱子";
    std::vector<std::string> hints, places;
    if (pages < 3)
        hints.push_back(text::format("船员舱里找航海日志（%d/3）", {pages}));
    for (int i = 0; i < 3; i++)
        if (deeds.has("pages"_id, i) && !deeds.has("coins"_id, COINS[i].id))
            places.push_back(COINS[i].place +
                             std::string(COINS[i].id == "hold"_id && !deeds.done("pump"_id) ? "（先去底舱压泵）" : ""));
    if (!places.empty())
        hints.push_back("金币在：" + text::join(places, "、"));
    if (!deeds.done("hold"_id))
        hints.push_back("货舱入口被钉死了：火药桶装进旁边那门炮");
    return text::format("目标：找齐三枚金币（%d/3）· %s", {coins, text::join(hints, " · ")});
}

void CursedCoins::_set_up() {
    _put('k');
    _chest = _put('C');
    if (_done("curse"_id))
        _set_image(_chest, "chest_full");
    if (!_ship->deeds.has("coins"_id, "hold"_id))
        _sunken_coin = _put('$');
    _ship->deeds.changed.connect(this, [this](Id) { _update_glows(); });
    _update_glows();
}

Vec2 CursedCoins::_coin_position(int coin) const {
    const std::vector<Cell>& guns = _ship->map->all('N');
    return coin == 0   ? _spot('k')
           : coin == 1 ? _spot('$')
                       : MapGrid::center(*std::ranges::max_element(guns, {}, &Cell::x));
}

Vec2 CursedCoins::_goal_position(int coin) const {
    const ShipDeeds& deeds = _ship->deeds;
    if (deeds.has("coins"_id, COINS[coin].id))
        return NOWHERE;
    if (!deeds.has("pages"_id, coin))
        return LogPages::current->at(coin);
    return coin == 1 && !deeds.done("pump"_id) ? NOWHERE : _coin_position(coin) + Vec2(0, 10);
}

void CursedCoins::_update_glows() {
    if (_sunken_coin)
        _sunken_coin->set_visible(_done("pump"_id));
    auto shine = [&](int i, Vec2 at) {
        if (_goal_glow[i])
            at.finite() ? _goal_glow[i]->set_position(at) : _goal_glow[i]->queue_free();
        else if (at.finite())
            _goal_glow[i] = _add_goal_glow(at);
    };
    for (int i = 0; i < 3; i++)
        shine(i, _goal_position(i));
    shine(3, _ship->deeds.count("coins"_id) == 3 && !_done("curse"_id) ? _chest->position() : NOWHERE);
}

void CursedCoins::live(double delta, Player*) {
    for (int i = 0; i < 3; i++)
        if (_hero_on(COINS[i].deck) && !_ship->deeds.has("coins"_id, COINS[i].id) && (i != 1 || _done("pump"_id)) &&
            _hero_near(_coin_position(i), COINS[i].reach))
            return _take(i);
    _reminds_in = std::max(_reminds_in - delta, 0.0);
    if (!_hero_on(Deck::HOLD) || _done("curse"_id) || !_hero_near(_spot('C'), USE_R + 8))
        return;
    int missing = 3 - _ship->deeds.count("coins"_id);
    if (missing == 0)
        return _return_coins();
    if (_reminds_in <= 0) {
        _reminds_in = REMINDS_EVERY;
        _say(text::format("箱子上有三个圆槽，冒着绿光 · 还差 %d 枚金币", {missing}), 2.4);
    }
}

void CursedCoins::_take(int coin) {
    int count = _ship->deeds.count("coins"_id) + 1;
    if (coin == 1 && _sunken_coin)
        _sunken_coin->queue_free();
    Sfx::play("coins"_id);
    FxLib::glow(_coin_position(coin), 22, {1.0, 0.85, 0.4});
    _say(text::format("%s（%d/3）%s", {COINS[coin].found, count, count == 3 ? " · 拿去货舱的箱子" : ""}), 2.6);
    _ship->deeds.add("coins"_id, COINS[coin].id);
}

void CursedCoins::_return_coins() {
    _set_image(_chest, "chest_full");
    Sfx::play("coins"_id);
    Sfx::play("ship_creak"_id);
    FxLib::glow(_spot('C'), 60, {0.4, 1.0, 0.55});
    GameFeel::shake(0.5);
    _say("三枚金币回到箱子里 · 诅咒破了，船开始往下沉！船长出来了，回上甲板", 4);
    _ship->deeds.mark_done("curse"_id);
}

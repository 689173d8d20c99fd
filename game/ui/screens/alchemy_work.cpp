#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/core/sfx.h"
#include "game/items/items.h"
#include "game/trade/facilities.h"
#include "game/ui/loss_warning.h"
#include "game/ui/screens/alchemy_screen.h"
#include "game/ui/screens/item_change.h"

#include <algorithm>

using text::format;

// The part of `AlchemyScreen` that carries out the chosen recipe and shows its result.

namespace {

// Returns "old → new" for each line of an item's text, or only for those that have changed. A missing line appears as
// "（无）".
std::vector<std::string> changes(const std::vector<std::string>& before, const std::vector<std::string>& after,
                                 bool only_changed) {
    std::vector<std::string> lines;
    for (size_t i = 0; i < std::max(before.size(), after.size()); i++) {
        std::string old = i < before.size() ? before[i] : "（无）", now = i < after.size() ? after[i] : "（无）";
        if (!only_changed || old != now)
            lines.push_back(old + " → " + now);
    }
    return lines;
}

}  // namespace

void AlchemyScreen::_start() {
    std::string warning = _bench.kind == Alchemy::SALVAGE ? loss_warning(_bench.items) : "";
    if (warning.empty())
        return _work(_bench, false);
    UiKit::confirm(
        this, format("分解选中的 %d 件？%s\n分解了就没了。", {int(_bench.items.size()), warning}),
        [this] { _work(_bench, false); }, "分解", "取消");
}

void AlchemyScreen::_refuse(const Alchemy::Refusal& refusal) {
    refusal.is_error ? flash_error(refusal.text) : flash(refusal.text);
}

void AlchemyScreen::_work(Alchemy& bench, bool free) {
    if (Alchemy::Refusal refusal = bench.missing(free); !refusal.empty())
        return _refuse(refusal);
    Alchemy::Kind kind = bench.kind;
    bool guided = Alchemy::guide();
    Alchemy::Made made = bench.work(free);
    // The player may have selected an affix of this item while a video was running. The item has other affixes now.
    if (_bench.item() == made.item)
        _bench.affix = -1;
    Sfx::play("alchemy"_id, -4, 0);

    Column* box = popup("结果", 260);
    auto* lines = box->add_child(new Column(3));
    auto say = [lines](const std::string& line, Color color = UiKit::TEXT) {
        lines->add_child(UiKit::paragraph(line, 12, color, 240));
    };
    ItemRef item = made.item;
    switch (kind) {
    case Alchemy::SALVAGE:
        for (const MaterialStack& stack : made.gains)
            say(format("%s ×%d", {stack.name, stack.count}));
        break;
    case Alchemy::RUNE:
    case Alchemy::GEM: say("得到 " + made.gains[0].name); break;
    case Alchemy::SOCKET:
        say(format("「%s」打出了 %d 个孔", {item->name, item->sockets}));
        if (guided)
            say(Facilities::keeper_name("alchemy") +
                    "：孔打好了。在「背包」里点这件装备，选「镶嵌」，就能把宝石或符文放进去。",
                UiKit::GOLD);
        break;
    case Alchemy::REFORGE:
        say(item->name, UiKit::QUALITY[2]);
        for (const std::string& line : changes(made.before.affixes, item->affixes, false))
            say(line);
        break;
    case Alchemy::ENCHANT:
        say(format("第 %d 次附魔：%s",
                   {item->enchant_count, made.before.affixes == item->affixes ? "洗出来一样的" : "洗出了新的一条"}),
            UiKit::GOLD);
        lines->add_child(item_change("附魔前", ItemLook::of(made.before), "附魔后", ItemLook::of(*item)));
        break;
    case Alchemy::UPGRADE:
        say(format("「%s」升到 %d 级，需求等级 %d", {item->name, item->ilvl, item->req}),
            UiKit::QUALITY[std::clamp(item->q, 0, 4)]);
        for (const std::string& line : changes(ItemLook::of(made.before).lines, ItemLook::of(*item).lines, true))
            say(line);
        break;
    }
    _add_ok(box);
    _refresh();
}

void AlchemyScreen::_work_free() {
    if (Alchemy::Refusal refusal = _bench.missing(true); !refusal.empty())
        return _refuse(refusal);
    // The player may put other things on the bench while the video is running, so keep a copy of the bench.
    Gg::watch("alchemy", this, [this, asked = _bench, affixes = _bench.item()->affixes](bool rewarded) mutable {
        if (!rewarded)
            return flash_error("广告没看完，这次没有免金币");
        // False if the player has meanwhile paid gold to change the same item. He may want to keep that result.
        bool same = asked.item()->affixes == affixes;
        if (same && Items::bag_has(asked.item()) && asked.missing(true).empty())
            return _work(asked, true);
        Gg::refund("alchemy");
        _refresh();
    });
}

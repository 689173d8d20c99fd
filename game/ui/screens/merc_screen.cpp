#include "game/ui/screens/merc_screen.h"

#include "engine/values/random.h"
#include "engine/values/text.h"
#include "game/actors/allies/merc_defs.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/items/items.h"

#include <iterator>

void MercScreen::_build() {
    auto* row = body->add_child(new Row(CARD_SEP));
    for (const MercKind& kind : MercDefs::KINDS)
        row->add_child(_card(kind));
}

Control* MercScreen::_card(const MercKind& kind) {
    int level = hero_level();
    bool mine = MercDefs::current().id("kind"_id) == kind.id;

    auto* card = UiKit::inset();
    card->expand_h = card->expand_v = true;
    auto* column = card->add_child(new Column(4));

    auto* head = column->add_child(new Row(6));
    auto* picture = head->add_child(new TextureBox(Texture::load(kind.texture()), TextureBox::FITTED));
    picture->min_size = {48, 48};
    picture->fit_v = Control::BEGIN;
    auto* words = head->add_child(new Column(2));
    words->expand_h = true;
    words->add_child(UiKit::label(kind.name + " · " + kind.tag, 13, UiKit::GOLD));
    words->add_child(UiKit::paragraph(kind.role, 11, UiKit::DIM));

    Equipment fresh;
    if (!mine) {
        Random random;
        fresh.set("weapon"_id, MercDefs::starter_weapon(kind.id, level, random));
    }
    StatBlock sb = MercDefs::compute(kind.id, mine ? Items::state().merc : fresh, level);
    auto whole = [](double value) { return int(std::lround(value)); };
    column->add_child(UiKit::label(text::format("生命 %d · 伤害 %d", {whole(sb.life), whole(sb.dps())}), 12));
    column->add_child(UiKit::label(text::format("护甲 %d · 格挡 %d%%", {whole(sb.armor), whole(sb.block)}), 12));
    column->add_child(UiKit::rule());
    for (auto& [name, what] : kind.skills)
        column->add_child(UiKit::paragraph(name + "：" + what, 12));
    column->add_child(UiKit::spacer(true));

    if (mine) {
        bool down = MercDefs::is_down();
        column->add_child(UiKit::paragraph(down ? "倒下了 · 在对话框里选「复活」" : "正跟着你", 12,
                                           down ? UiKit::RED : UiKit::GREEN));
    } else {
        int cost = MercDefs::hire_cost(level);
        auto* button = column->add_child(UiKit::button(text::format("雇佣 · %s 金币", {UiKit::gold_text(cost)}), 12));
        button->pressed.connect(this, [this, &kind, cost] { _hire(kind, cost); });
    }
    return card;
}

void MercScreen::_hire(const MercKind& kind, int cost) {
    std::string question = text::format("花 %s 金币雇一个%s？", {UiKit::gold_text(cost), kind.name});
    const Equipment& worn = Items::state().merc;
    bool has_room = std::distance(worn.begin(), worn.end()) <= Items::bag_room();
    if (Id now = MercDefs::current().id("kind"_id))
        question += text::format("\n现在的%s会走，身上的装备退回背包%s。",
                                 {MercDefs::name(now), has_room ? "" : "，放不下的进共享仓库"});
    UiKit::confirm(
        this, question,
        [this, &kind] {
            if (std::string refused = MercDefs::hire(kind.id); !refused.empty())
                return flash_error(refused);
            Sfx::play("coins"_id, -4);
            close();
        },
        "雇佣");
}

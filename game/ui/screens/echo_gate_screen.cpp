#include "game/ui/screens/echo_gate_screen.h"

#include "engine/values/text.h"
#include "game/core/gg.h"
#include "game/core/saves/save_manager.h"
#include "game/core/sfx.h"
#include "game/defs/region_defs.h"
#include "game/items/items.h"

using text::format;

EchoGateScreen::EchoGateScreen() {
    title = "断锁之门";
    show_gold = false;
}

void EchoGateScreen::_build() {
    _list = scroll_list(6);
    body->add_child(_list.scroll);
    _refresh();
}

void EchoGateScreen::_refresh() {
    clear(_list.column);
    _list.column->add_child(UiKit::paragraph(
        "锁断了，回响还在锁里。拿钥匙进去，打碎它。用钥匙进过一次的门永远开着，以后进去不要钥匙。\n"
        "碎片：噩梦（深渊也算）的血之女王、骸骨君王、熔炉之主、永夜魔君分别掉血、骨、炉、门碎片。"
        "回响也会掉；每天还能看广告领一块。" +
            format("合一把钥匙要 %d 块碎片、1 个%s。",
                   {EchoGate::FRAGS_PER_KEY, Items::material_def(EchoGate::KEY_ESSENCE).text("name"_id)}),
        11, UiKit::DIM));
    for (const EchoDoor& door : EchoGate::DOORS) {
        _list.column->add_child(UiKit::rule());
        _add_door(door);
    }
}

void EchoGateScreen::_add_door(const EchoDoor& door) {
    bool open = door.id == open_door, unlocked = EchoGate::unlocked(door.id);
    int keys = Items::material_count(door.key);
    std::string about;
    if (open) {
        about = "回城、死了以后副本还留着，进去不用钥匙。去了别的地图、退出游戏，里面就从头打起。";
    } else if (unlocked) {
        about = "已经解锁：以后进去都不要钥匙。";
    } else if (!door.frag) {
        std::vector<std::string> hearts;
        for (const EchoDoor& other : EchoGate::DOORS)
            if (other.heart)
                hearts.push_back(
                    format("%s %d", {text::substring(other.name, 0, 1), Items::material_count(other.heart)}));
        about = format("回响之心：%s · 门后之钥 %d　（四种回响之心各一块合一把）", {text::join(hearts, " "), keys});
    } else {
        about = format("碎片 %d/%d · 钥匙 %d · 传奇精华 %d", {Items::material_count(door.frag), EchoGate::FRAGS_PER_KEY,
                                                              keys, Items::material_count(EchoGate::KEY_ESSENCE)});
    }

    auto* row = _list.column->add_child(new Row(6));
    auto* words = row->add_child(new Column(2));
    words->expand_h = true;
    std::string heading = door.name + format("　· 怪物等级 %d", {RegionDefs::level_range(door.first).max});
    if (open)
        heading += "　· 门开着";
    else if (unlocked)
        heading += "　· 已解锁";
    words->add_child(UiKit::label(heading, 13, door.color));
    words->add_child(UiKit::paragraph(about, 11, open || unlocked ? UiKit::GREEN : UiKit::TEXT));
    auto button = [&](const std::string& text, bool enabled, std::function<void()> what) {
        Button* made = row->add_child(UiKit::button(text, 12, 64));
        made->fit_v = CENTER;
        made->set_disabled(!enabled);
        made->pressed.connect(this, std::move(what));
    };
    bool lacks = keys == 0 && Items::material_count(door.frag) < EchoGate::FRAGS_PER_KEY;
    if (door.frag && !unlocked && lacks && Gg::left_today("key_frag") != 0) {
        Button* offer = row->add_child(UiKit::ad_button("领碎片", 12));
        offer->fit_v = CENTER;
        offer->pressed.connect(this, [this, &door] { _offer_frag(door); });
    }
    if (!unlocked)  // the first use of a key unlocks the door for good, so another key would be useless
        button(door.frag ? "合钥匙" : "合门后之钥", keys == 0 && EchoGate::can_forge(door),
               [this, &door] { _forge(door); });
    button(open ? "接着打" : "进去", open || unlocked || keys > 0, [this, &door] { enter.emit(door.id); });
}

void EchoGateScreen::_offer_frag(const EchoDoor& door) {
    Gg::watch("key_frag", this, [this, &door](bool rewarded) {
        if (!rewarded)
            return flash_error("广告没看完，没有碎片");
        Items::add_material(door.frag, 1);
        SaveManager::get().save_current();
        Sfx::play("coins"_id, -4);
        flash("得到 1 块" + Items::material_def(door.frag).text("name"_id));
        _refresh();
    });
}

void EchoGateScreen::_forge(const EchoDoor& door) {
    if (!EchoGate::can_forge(door))
        return flash_error("材料不够");
    EchoGate::forge(door);
    Sfx::play("alchemy"_id, -4);
    flash("得到 " + Items::material_def(door.key).text("name"_id));
    _refresh();
}

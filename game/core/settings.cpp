#include "engine/app/device.h"
#include "engine/files/files.h"
#include "engine/files/settings_file.h"
#include "engine/sound/sound.h"
#include "engine/values/text.h"
#include "game/core/game_feel.h"
#include "game/core/settings.h"
#include "game/core/tuning.h"
#include "game/items/item.h"
#include "game/items/loot.h"

using R = SettingRow;

static const std::vector<std::string> ON_OFF = {"开", "关"}, SHOWN_OR_NOT = {"显示", "不显示"};

// Most rows have a key, a text, their kind and the default value, which is the index of an option for a CHOICE. A row
// with only a text is a NOTE.
const std::vector<SettingPage> Settings::PAGES = {
    {"sound",
     "声音",
     {
         {"master_volume", "总音量", R::SLIDER, 100},
         {"music_volume", "音乐", R::SLIDER, 70},
         {"sfx_volume", "音效", R::SLIDER, 100},
     }},
    {"graphics",
     "画面",
     {
         {"fps", "帧率上限", R::CHOICE, 1, {"30", "60"}},
         {"particles", "粒子效果", R::CHOICE, 1, {"低", "高"}},
         {"shake", "屏幕震动", R::CHOICE, 2, {"关", "弱", "开"}},
         {"screen_flash", "屏幕闪光", R::CHOICE, 0, ON_OFF},
         {"lighting", "光照效果", R::CHOICE, 0, ON_OFF},
         {"camera_edge", "镜头", R::CHOICE, 0, {"始终跟着角色", "到地图边停住"}},
         {"brightness", "画面亮度", R::SLIDER, 76, {}, 40, 100},
         {"damage_numbers", "伤害数字", R::CHOICE, 0, {"全部", "只显示暴击", "关闭"}},
         {"keep_awake", "游戏时屏幕常亮", R::CHOICE, 0, ON_OFF},
     }},
    {"controls",
     "操作",
     {
         {"button_scale", "按键大小", R::SLIDER, 100, {}, 80, 110},
         {"button_alpha", "按键透明度", R::SLIDER, 80, {}, 30, 100},
         {"joystick_follow", "摇杆方式", R::CHOICE, 0, {"固定", "动态"}},
         {"attack_preview", "攻击范围提示", R::CHOICE, 1, ON_OFF},
         {"auto_attack", "自动攻击", R::CHOICE, 1, ON_OFF},
         {{}, "开着：不推摇杆、不按键时，自动普通攻击够得着的敌人（近战不会追过去）；一动手就停，停手一会儿再接着打"},
         {"left_hand", "左手模式", R::CHOICE, 1, ON_OFF},
         {"edit_layout", "自定义按键位置", R::BUTTON},
         {"target_priority", "自动锁定优先级", R::CHOICE, 0, {"最近的敌人", "精英优先"}},
         {"vibration", "触感震动", R::CHOICE, 0, ON_OFF},
     }},
    {"pickup",
     "拾取与过滤",
     {
         {"auto_pickup", "自动拾取装备", R::CHOICE, 0, ON_OFF},
         {"pickup_range", "自动拾取范围", R::SLIDER, 2, {}, 2, 10, 1, " 格", "一屏"},
         {{}, "金币、药水、材料在范围里会飞过来；装备要开着自动拾取才捡；拾取键范围不变"},
         {"pickup_lock", "捡到的装备自动上锁", R::CHOICE, 1, ON_OFF},
         {"pickup_rule", "拾取规则", R::CHOICE, 1, ON_OFF},
         {"pickup_quality", "规则：品质", R::CHOICE, 0, {"白装起", "绿装起", "蓝装起", "只要套装、暗金"}},
         {"pickup_level", "规则：物品等级", R::CHOICE, 0, {"不限", "低 10 级内", "低 5 级内", "不低于我"}},
         {{}, "规则开着：品质、等级都够才自动捡；套装、暗金不看等级"},
         {"pickup_set", "自动捡套装（紫装）", R::CHOICE, 0, {"捡", "不捡"}},
         {{}, "拾取键、点地上的装备不管规则，都能捡"},
         {"show_white", "显示白装", R::CHOICE, 0, ON_OFF},
         {"show_blue", "显示绿装", R::CHOICE, 0, ON_OFF},
         {"show_socketed", "显示带孔白装", R::CHOICE, 0, ON_OFF},
         {"show_rare", "显示蓝装、套装、暗金", R::FIXED, 0, {"始终显示"}},
         {{}, "金币、药水、符文、宝石、精华始终自动拾取"},
         {"item_compare", "背包里的装备对比", R::CHOICE, 0, ON_OFF},
         {{}, "关了：点背包里的装备只看它自己的属性，不和身上的比"},
     }},
    {"game",
     "游戏",
     {
         {"skip_read", "跳过已读对话", R::CHOICE, 0, ON_OFF},
         {"auto_potions", "回城自动补满药水", R::CHOICE, 0, ON_OFF},
         {"monster_count", "怪物数量", R::CHOICE, 2, {"低", "中", "高"}},
         {{}, "高：小怪 3 倍、冠军 2 倍、精英 1.5 倍"},
         {{}, "中：小怪、冠军 2 倍 · 改了下一张图生效"},
         {{}, "怪多的每只经验少一点：整张图的经验 中 约多三成、高 约多九成"},
         {"ad_boss_offer", "Boss 倒下的广告奖励", R::CHOICE, 0, SHOWN_OR_NOT},
         {"ad_sealed_chest", "精英的封印宝箱", R::CHOICE, 0, SHOWN_OR_NOT},
         {"ad_power_offer", "深渊之力的广告加成", R::CHOICE, 0, SHOWN_OR_NOT},
         {{}, "不显示：不出这几个看广告的按钮和宝箱（广告本来都是自愿看的）"},
         {"tips", "新手提示", R::CHOICE, 0, ON_OFF},
         {"reset_tips", "重置所有提示", R::BUTTON},
         {"language", "语言", R::FIXED, 0, {"简体中文"}},
     }},
    {"about", "关于", {}},
};

Dict Settings::values;

int Settings::value(Id key) {
    if (values.has(key))
        return values.whole(key);
    for (const SettingPage& page : PAGES)
        for (const SettingRow& row : page.rows)
            if (row.key == key && row.stored())
                return row.default_value;
    return 0;
}

void Settings::set_value(Id key, int value) {
    values.set(key, value);
    apply(key, value);
    save_all();
}

// Loads and applies the settings. If the file can't be read or contains no settings, it is renamed, so that the next
// save doesn't overwrite it.
void Settings::load_all() {
    SettingsFile file;
    bool read = file.load(CFG);
    if ((!read && files::exists(CFG)) || (read && files::size(CFG) > 0 && file.sections().empty()))
        files::rename(CFG, std::string(CFG) + ".broken");
    for (const std::string& key : file.keys(SECTION))
        values.set(key, file.get(SECTION, key));  // even if only a later version of the game knows this option
    for (const SettingPage& page : PAGES)
        for (const SettingRow& row : page.rows) {
            if (const Value& stored = values.get(row.key); row.stored() && !stored.is_none())
                values.set(row.key, stored.is_text() ? Value(text::to_number(stored.text())).whole() : stored.whole());
            // The file may contain anything. With buttons of size 0, for example, the player couldn't correct the
            // value.
            if (row.kind == R::SLIDER && values.has(row.key))
                values.set(row.key, std::clamp(value(row.key), row.low, row.high));
            if (row.stored())
                apply(row.key, value(row.key));
        }
}

bool Settings::save_all() {
    SettingsFile file;
    file.load(CFG);
    file.erase_section(SECTION);
    for (const Dict::Entry& entry : values)
        file.set(SECTION, entry.key.text(), entry.value);
    return file.save(CFG);
}

void Settings::apply(Id key, int v) {
    auto volume = [v](sound::Bus bus) {
        sound::set_mute(bus, v <= 0);
        sound::set_volume(bus, std::max(v, 1) / 100.0);
    };
    if (key == "master_volume"_id) {
        volume(sound::MASTER);
    } else if (key == "music_volume"_id) {
        volume(sound::MUSIC);
    } else if (key == "sfx_volume"_id) {
        Tuning::set_value("sfx_volume"_id, v / 100.0);
    } else if (key == "fps"_id) {
        Device::set_frame_cap(v == 0 ? 30 : 60);
    } else if (key == "particles"_id) {
        Tuning::set_value("fx_intensity"_id, v == 0 ? 0.5 : 1.0);
    } else if (key == "shake"_id) {
        Tuning::set_value("shake_mult"_id, std::clamp(v, 0, 2) * 0.5);
        Tuning::set_value("camera_kick"_id, std::clamp(v, 0, 2) * 0.5);
    } else if (key == "screen_flash"_id || key == "lighting"_id || key == "left_hand"_id) {
        Tuning::set_value(key, v == 0);
    } else if (key == "keep_awake"_id) {
        Device::keep_screen_on(v == 0);
    } else if (key == "button_scale"_id || key == "button_alpha"_id) {
        Tuning::set_value(key, v / 100.0);
    } else if (key == "joystick_follow"_id) {
        Tuning::set_value(key, v == 1);
    } else if (key == "brightness"_id) {
        GameFeel::night = GameFeel::night_town = v / 100.0;
    }
}

void Settings::reset() { values.clear(); }

bool Settings::pickup_wants(const Item& item, int hero_level) {
    if (item.q == 4 && !on("pickup_set"_id))
        return false;
    if (!on("pickup_rule"_id))
        return true;
    if (std::min(item.q, 3) < value("pickup_quality"_id))
        return false;
    int gap = PICKUP_LEVEL_GAP[std::clamp(value("pickup_level"_id), 0, 3)];
    return gap < 0 || item.q >= 3 || item.ilvl >= std::min(hero_level - gap, Loot::ILVL_MAX);
}

void Settings::vibrate(int ms) {
    if (on("vibration"_id) && Device::is_phone())
        Device::vibrate(ms);
}

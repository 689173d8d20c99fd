#include "game/core/saves/cloud_compare.h"

#include "engine/tree/clock.h"
#include "engine/values/text.h"

#include <algorithm>
#include <cmath>

using text::format;

const CharInfo* CloudCompare::find(const CharInfos& chars, const std::string& id) {
    auto found = std::find_if(chars.begin(), chars.end(), [&](const CharInfo& one) { return one.id == id; });
    return found == chars.end() ? nullptr : &*found;
}

CloudCompare::Diff CloudCompare::diff(const CharInfos& from, const CharInfos& to) {
    Diff diff;
    for (const CharInfo& now : to) {
        const CharInfo* then = find(from, now.id);
        double more = then ? then->play - now.play : 0;
        diff.loss = diff.loss || !then || more < -PLAY_TOLERANCE;
        if (!then)
            diff.lines.push_back(format("「%s」会没有（%d 级，玩了 %s）", {now.name, now.level, play_text(now.play)}));
        else if (std::fabs(more) <= PLAY_TOLERANCE)
            diff.lines.push_back(format("「%s」不变", {now.name}));
        else
            diff.lines.push_back(
                format("「%s」%d 级 → %d 级（%s玩 %s）",
                       {now.name, now.level, then->level, more > 0 ? "多" : "少", play_text(std::fabs(more))}));
    }
    for (const CharInfo& one : from)
        if (!find(to, one.id))
            diff.lines.push_back(format("「%s」会多出来（%d 级）", {one.name, one.level}));
    return diff;
}

int CloudCompare::item_count(const Dict& chest) {
    int things = 0;
    for (const Value& page : chest.list("pages"_id))
        things += page.list().size();
    for (const Dict::Entry& material : chest.dict("materials"_id))
        things += material.value.whole();
    return things;
}

std::string CloudCompare::chest_text(const Dict& from, const Dict& to) {
    int now = item_count(to), then = item_count(from);
    return now + then == 0 || from == to ? "共享仓库不变"
                                         : format("共享仓库会换掉（现在 %d 件，换成 %d 件）", {now, then});
}

double CloudCompare::total_play(const CharInfos& chars) {
    double sum = 0;
    for (const CharInfo& one : chars)
        sum += one.play;
    return sum;
}

std::string CloudCompare::play_text(double seconds) {
    double whole = std::floor(std::max(seconds, 0.0)), minutes = std::floor(whole / 60);
    if (minutes < 1)
        return "不到 1 分钟";
    return minutes < 60 ? format("%d 分钟", {minutes})
                        : format("%d 小时 %d 分", {std::floor(minutes / 60), std::fmod(minutes, 60)});
}

std::string CloudCompare::time_text(double unix_seconds) {
    constexpr size_t TO_THE_MINUTE = 16;  // length of "2026-12-31 23:59"
    return unix_seconds > 0 && unix_seconds < 1e11 ? Clock::date_time(unix_seconds).substr(0, TO_THE_MINUTE)
                                                   : "时间不明";
}

#include "tools/bot/bot_tally.h"

#include "engine/values/text.h"

#include <algorithm>
#include <cstdio>

namespace {

template <class... Values>
std::string line(const char* format, Values... values) {
    char text[240];
    std::snprintf(text, sizeof text, format, values...);
    return text;
}

std::string by_quality(const int (&count)[BotTally::QUALITIES]) {
    return text::format("%d/%d/%d/%d", {count[1], count[2], count[3], count[4]});
}

}  // namespace

std::string BotTally::Strength::text() const { return line("%.1f %.1f %.1f %.1f", hit, rate, life, armour); }

BotTally::Stay& BotTally::at(Id region, int level_now) {
    auto stay = std::ranges::find(stays, region, &Stay::region);
    if (stay == stays.end())
        stay = stays.insert(stays.end(), {.region = region, .from_level = level_now});
    stay->to_level = level_now;
    return *stay;
}

BotTally::Duel& BotTally::with(Id boss, const Strength& now) {
    auto duel = std::ranges::find(duels, boss, &Duel::boss);
    if (duel == duels.end())
        duel = duels.insert(duels.end(), {.boss = boss, .door = now});
    return *duel;
}

void BotTally::died(Id region, const std::string& cause, Id move) {
    size_t from = cause.find("「"), to = cause.find("」");  // the name in brackets is enough
    bool named = from != cause.npos && to != cause.npos && from < to;
    killers[region.text() + " " + (named ? cause.substr(from + 3, to - from - 3) : cause) +
            (move ? " (" + move.text() + ")" : "")]++;
}

BotTally::Stay BotTally::all() const {
    Stay sum{.from_level = stays.empty() ? 0 : stays.front().from_level, .to_level = level};
    for (const Stay& stay : stays)
        sum.visits += stay.visits, sum.time += stay.time, sum.kills += stay.kills, sum.deaths += stay.deaths,
            sum.potions += stay.potions, sum.lives += stay.lives;
    return sum;
}

std::string BotTally::maps() const {
    std::string table = "map                 visits  minutes  kills  level    deaths  potions\n";
    auto row = [&](const std::string& name, const Stay& stay) {
        table += line("%-20s%6d  %7.1f  %5d  %2d - %2d  %6d  %7d\n", name.c_str(), stay.visits, stay.time / 60,
                      stay.kills, stay.from_level, stay.to_level, stay.deaths, stay.potions);
    };
    for (const Stay& stay : stays)
        row(stay.region.text(), stay);
    row("all", all());
    table += "boss                seconds  deaths\n";
    for (const Duel& duel : duels)
        table += line("%-20s%7.0f  %6d\n", duel.boss.text().c_str(), duel.time, duel.deaths);
    auto words = [](const int(&count)[QUALITIES]) {
        return text::format("%d plain, %d magic, %d rare, %d unique, %d set pieces",
                            {count[0], count[1], count[2], count[3], count[4]});
    };
    return table + text::format("found: %s\nworn: %s\n%d sold\n", {words(found), words(worn), sold});
}

std::string BotTally::row(const std::string& title) const {
    Stay sum = all();
    std::string rows =
        line("%-16s %7.1f  %6d  %5.0f  %7d  %5d  %7d  %15s  %14s\n", title.c_str(), sum.time / 60, sum.deaths,
             sum.lives, sum.potions, level, gold, by_quality(found).c_str(), by_quality(worn).c_str());
    std::string bosses, deaths;
    for (const Duel& duel : duels)
        bosses += line("%s%s %.0f s%s (%s)", bosses.empty() ? "" : " · ", duel.boss.text().c_str(), duel.time,
                       duel.deaths ? line(", %d dead", duel.deaths).c_str() : "", duel.door.text().c_str());
    for (auto& [what, times] : killers)
        deaths +=
            line("%s%s%s", deaths.empty() ? "" : " · ", what.c_str(), times > 1 ? line(" x%d", times).c_str() : "");
    if (!bosses.empty())
        rows += "    bosses: " + bosses + "\n";
    if (!deaths.empty())
        rows += "    killed by: " + deaths + "\n";
    return rows;
}

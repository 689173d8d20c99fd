#include "engine/values/color.h"
#include "engine/values/json.h"
#include "engine/values/random.h"
#include "engine/values/text.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>
#include <thread>

TEST(Id, IsTheSameInAllThreads) {
    std::vector<std::thread> makers;
    std::vector<std::vector<Id>> made(4);
    for (auto& list : made)
        makers.emplace_back([&list] {
            for (int i = 0; i < 5000; i++)
                list.push_back(Id("made_" + std::to_string(i)));
        });
    for (std::thread& maker : makers)
        maker.join();
    for (auto& list : made)
        EXPECT_TRUE(list == made[0]);
    EXPECT_TRUE(Id("") == Id());
    EXPECT_TRUE("wilds"_id == Id(std::string("wilds")));
}

TEST(Value, GivesTheDefaultIfItHasAnotherType) {
    Value text = "12", number = 2.9, truth = true, list = List{1, 2};
    EXPECT_EQ(text.num(7), 7);
    EXPECT_EQ(number.whole(), 2);
    EXPECT_EQ(Value(1e30).whole(), std::numeric_limits<int>::max());
    EXPECT_EQ(Value(NAN).num(3), 3);
    EXPECT_EQ(truth.num(), 1);
    EXPECT_EQ(number.text("none"), "none");
    EXPECT_EQ(list.dict().size(), 0);
    EXPECT_TRUE(list.list().get(5).is_none());
    EXPECT_TRUE(Value(1) == Value(true) && Value(1) == Value(1.0) && !(Value(1) == Value("1")));
}

TEST(Dict, SharesEntriesWithCopiesAndCanChangeDuringALoop) {
    Dict record{{"a", 1}};
    Dict also = record;
    for (int i = 0; i < 100; i++)
        record["key" + std::to_string(i)] = record["a"];  // the dictionary may have to grow at each of them
    EXPECT_EQ(also.size(), 101);
    EXPECT_EQ(also.num("key99"), 1);
    for (const Dict::Entry& entry : record)
        if (entry.key == "key3")
            record["new"] = entry.value;
    for (int i = 0; i < 100; i += 2)
        EXPECT_TRUE(record.erase("key" + std::to_string(i)));
    EXPECT_EQ(record.size(), 52);
    EXPECT_TRUE(record.has("key51") && !record.has("key50") && record.has("new"));
    EXPECT_EQ(record.begin()->key, "a"_id);
    EXPECT_EQ((record.begin() + 2)->key, "key3"_id);

    Dict copy = record.deep_copy();
    copy.open_dict("bag")["gold"] = 5;
    EXPECT_FALSE(record.has("bag"));
    EXPECT_EQ(copy.dict("bag").num("gold"), 5);
    record.clear();
    EXPECT_TRUE(also.empty());
    also["b"] = 2;
    EXPECT_EQ(record.num("b"), 2);
}

TEST(Json, ReadsBackWhatItWrote) {
    Dict record{{"名字", "阿\"夜\\\n\x01"},
                {"n", 0.1},
                {"big", 1e300},
                {"k", 100000},
                {"t", true},
                {"none", Value()},
                {"list", List{1, -2.5, "x", List{}, Dict{}}}};
    for (int indent : {0, 2}) {
        json::Parsed back = json::parse(json::write(record, indent));
        ASSERT_TRUE(back.ok()) << back.error;
        EXPECT_TRUE(back.value == Value(record));
    }
    EXPECT_EQ(json::write(Dict{{"k", 100000}, {"x", 0.1}}), R"({"k":100000,"x":0.1})");
}

TEST(Json, AllowsCommentsAndReportsTheLineOfAnError) {
    json::Parsed table =
        json::parse("// monsters\n{\n \"a\": [1, 2,], // two\n \"b\": \"\\u6c38\\ud83d\\ude00\",\n}\n");
    ASSERT_TRUE(table.ok()) << table.error;
    EXPECT_EQ(table.value.dict().text("b"), "永😀");

    for (const char* bad : {"", "{", "[1 2]", "{\"a\" 1}", "{a:1}", "\"abc", "\"\\u12\"", "nul", "1 2", "[1,,2]", "-",
                            "\"\\", "infinity"})
        EXPECT_FALSE(json::parse(bad).ok()) << bad;
    EXPECT_EQ(json::parse("{\n\"a\": 1\n\"b\": 2}").line, 3);
    EXPECT_EQ(json::parse(R"([{"a": {"b": 1, "c": 2, "b": 3}}])").duplicate_key, "b");
    EXPECT_FALSE(json::parse(std::string(1000000, '[')).ok());
    EXPECT_TRUE(std::isfinite(json::parse("1e999").value.num()));
}

TEST(Json, DoesntCrashOnDamagedText) {
    Random random(5);
    std::string good = json::write(Dict{{"a", List{1, 2.5, "永夜"}}, {"b", Dict{{"c", true}}}});
    for (int i = 0; i < 20000; i++) {
        std::string bad = good.substr(0, size_t(random.whole(0, int(good.size()))));
        for (int flips = random.whole(0, 4); flips > 0 && !bad.empty(); flips--)
            bad[size_t(random.whole(0, int(bad.size()) - 1))] = char(random.whole(0, 255));
        text::characters(json::write(json::parse(bad).value));
    }
}

TEST(Text, FormatsNumbersAndCountsChineseCharacters) {
    struct {
        const char* pattern;
        Value argument;
        const char* expected;
    } rows[] = {
        {"%d 级", 12.9, "12 级"}, {"%+d", 5, "+5"},     {"%03d", 7, "007"},        {"%.1f%%", 12.34, "12.3%"},
        {"%s", 1.5, "1.5"},       {"%s", "夜", "夜"},   {"%4s|", "夜", "   夜|"},  {"%-3s|", "夜", "夜  |"},
        {"%x", 255, "ff"},        {"%c", 0x6C38, "永"}, {"%05.1f", 2.25, "002.2"}, {"100%", 1, "100%"},
        {"%s%s", "a", "a"},
    };
    for (const auto& row : rows)
        EXPECT_EQ(text::format(row.pattern, {row.argument}), row.expected);
    EXPECT_EQ(text::substring("永夜魔君", 1, 2), "夜魔");
    EXPECT_EQ(text::length("永\xff夜\xe6"), 4);
    EXPECT_EQ(text::join(text::split("a,,b", ",", false), "-"), "a-b");
    EXPECT_EQ(text::split("a,,b", ",").size(), 3u);
    EXPECT_EQ(text::to_number(" 12.5px"), 12.5);
    EXPECT_EQ(text::to_number("px", 3), 3);
}

TEST(Random, IsEvenlyDistributedAndRepeatsWithTheSameSeed) {
    Random random(1);
    int seen[6] = {};
    for (int i = 0; i < 60000; i++)
        seen[random.whole(-2, 3) + 2]++;
    for (int count : seen)
        EXPECT_NEAR(count, 10000, 400);
    EXPECT_EQ(random.whole(4, 4), 4);

    Random::seed_all(9);
    uint32_t first = Random::shared().raw(), made = Random().raw();
    Random::seed_all(9);
    EXPECT_EQ(Random::shared().raw(), first);
    EXPECT_EQ(Random().raw(), made);
    EXPECT_NE(first, made);

    EXPECT_EQ(hash_of({5, "decor"}), hash_of({5.0, Id("decor")}));
    EXPECT_NE(hash_of({5, "decor"}), hash_of({"decor", 5}));
}

TEST(Color, ReadsHexCodes) {
    EXPECT_EQ(Color::html("#ff8000"), Color::hex(0xff8000));
    EXPECT_EQ(Color::html("f80"), Color::hex(0xff8800));
    EXPECT_EQ(Color::html("gold", BLACK), BLACK);
}

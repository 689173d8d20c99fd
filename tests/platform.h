#pragma once
#include "engine/files/crypto.h"
#include "engine/files/files.h"
#include "engine/tree/clock.h"
#include "engine/values/json.h"
#include "engine/values/text.h"
#include "game/core/game_platform.h"

#include <algorithm>
#include <deque>
#include <functional>
#include <map>

// A game platform that answers as the test wants. Its cloud is a list in memory for each account.
struct ScriptedPlatform : GamePlatform {
    bool known = false;
    Dict who{{"openid"_id, "a1"}, {"name"_id, "阿夜"}};
    std::string asked;  // the requests it received, one word each
    bool logged_in() override { return known; }
    void log_in(bool) override { asked += "in "; }
    void log_out() override { asked += "out "; }
    Dict account() override { return who; }
    void check_compliance() override { asked += "check "; }

    struct Copy {
        std::string uuid, extra, summary, bytes;
        int playtime = 0;
        double modified = 0;
    };
    std::map<std::string, std::vector<Copy>> clouds;
    std::vector<Copy>& cloud() { return clouds[who.text("openid"_id)]; }

    // What happens to the next requests, one entry each. Later requests succeed.
    // WELL: the request succeeds. REFUSED: it fails. LOST: it is carried out, but no answer comes. SILENT: it isn't
    // carried out, and no answer comes. TWICE: the answer comes twice. LATE: the answer comes when the test calls
    // answer_late(). ODD: the answer has an unknown code. CUT: only half of the answer comes.
    enum Mood { WELL, REFUSED, LOST, SILENT, TWICE, LATE, ODD, CUT };
    std::deque<Mood> moods;
    std::deque<std::function<void()>> late;
    void answer_late() {
        for (auto& answer : std::exchange(late, {}))
            answer();
    }

    void list_archives() override {
        asked += "list ";
        _answer(3015, 3016, [this] {
            List list;
            for (const Copy& one : cloud())
                list.add(Dict{{"name", "yongyemojun"},
                              {"uuid", one.uuid},
                              {"fileId", one.uuid},
                              {"modifiedTime", one.modified},
                              {"extra", one.extra},
                              {"playtime", one.playtime},
                              {"summary", one.summary}});
            return json::write(Dict{{"list", list}});
        });
    }
    void load_archive(const std::string& uuid, const std::string&) override {
        asked += "load ";
        _answer(3017, 3018, [this, uuid] {
            Copy* copy = _find(uuid);
            std::string text = copy ? crypto::base64(copy->bytes) : "";
            return text.insert(text.size() / 2, "\r\n");
        });
    }
    void create_archive(const Archive& archive) override {
        asked += "create ";
        _answer(3013, 3014, [this, archive] {
            cloud().push_back({"u" + std::to_string(++_made), "", "", "", 0, 0});
            _put(cloud().back(), archive);
            return cloud().back().uuid + "\n";
        });
    }
    void update_archive(const std::string& uuid, const Archive& archive) override {
        asked += "update ";
        _answer(3021, 3022, [this, uuid, archive] {
            if (Copy* copy = _find(uuid))
                _put(*copy, archive);
            return std::string();
        });
    }
    void delete_archive(const std::string& uuid) override {
        asked += "delete ";
        _answer(3019, 3020, [this, uuid] {
            std::erase_if(cloud(), [&](const Copy& one) { return one.uuid == uuid; });
            return std::string();
        });
    }

    std::vector<int> scores;
    void submit_score(const std::string&, int score) override { scores.push_back(score); }
    void load_scores(const std::string&, int) override {}
    void open_board(const std::string&, int) override {}

private:
    int _made = 0;
    Copy* _find(const std::string& uuid) {
        for (Copy& one : cloud())
            if (one.uuid == uuid)
                return &one;
        return nullptr;
    }
    void _put(Copy& copy, const Archive& archive) {
        copy.extra = archive.extra;
        copy.summary = archive.summary;
        copy.playtime = archive.playtime;
        copy.modified = Clock::unix_time();
        copy.bytes = files::read_or(archive.file);
    }
    void _answer(int good, int bad, const std::function<std::string()>& work) {
        Mood mood = moods.empty() ? WELL : moods.front();
        if (!moods.empty())
            moods.pop_front();
        std::string text = mood == REFUSED || mood == SILENT ? "" : work();
        if (mood == CUT)
            text.resize(text.size() / 2);
        auto answer = [this,
                       code = mood == REFUSED ? bad
                              : mood == ODD   ? 77
                                              : good,
                       text] { cloud_result.emit(code, text); };
        if (mood == LATE)
            late.push_back(answer);
        else if (mood != LOST && mood != SILENT)
            answer();
        if (mood == TWICE)
            answer();
    }
};

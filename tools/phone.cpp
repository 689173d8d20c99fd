#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "engine/values/random.h"
#include "game/core/game_config.h"
#include "game/core/gg.h"
#include "game/core/tap_login.h"
#include "game/core/video_platform.h"
#include "tests/platform.h"

// `phone 7` makes the game run as on a phone, until it ends. Logins, the cloud and videos answer at
// random: late, twice or never. Sometimes another account logs in, or the playing time of the day is over.
namespace {

struct Videos : VideoPlatform {
    int asked = 0;
    void start(const std::string&, const std::string&) override {}
    void show_video(const std::string&, int) override { asked++; }
};

// These objects stay alive when the game ends.
ScriptedPlatform platform;
Videos videos;

class Phone : public Node {
public:
    explicit Phone(int seed) : _random(hash_of({seed, "phone"})) {
        name = "Phone";
        set_mode(ALWAYS);
    }

protected:
    void _enter() override {
        platform.login_result.disconnect_all();
        platform.compliance_result.disconnect_all();
        platform.cloud_result.disconnect_all();
        videos.result.disconnect_all();
        TapLogin::platform = &platform;
        TapLogin::start(true);
        GameConfig::ads_enabled = true;
        GameConfig::AD_MEDIA_ID = GameConfig::AD_SLOT = "test";
        Gg::platform = &videos;
        Gg::start(true);
    }

private:
    void _frame(double delta) override {
        _silence -= delta;
        if (_silence > 0 || !_random.chance(delta))  // answers about once a second
            return;
        if (_random.chance(0.004))
            _silence = _random.range(5, 200);  // longer than any timeout
        platform.moods.assign(1, _random.chance(0.6) ? ScriptedPlatform::WELL
                                                     : ScriptedPlatform::Mood(_random.whole(0, ScriptedPlatform::CUT)));
        platform.answer_late();
        _answer_login();
        if (videos.asked > 0) {
            videos.asked = 0;
            for (int code : _random.pick(WAYS))
                videos.result.emit(code);
        }
    }

    void _answer_login() {
        TapLogin::Stage stage = TapLogin::stage();
        if (stage == TapLogin::LOGGING) {
            platform.known = _random.chance(0.9);
            platform.who = Dict{{"openid", _random.chance(0.8) ? "a1" : "a2"}, {"name", "阿夜"}};
            for (int times = _random.whole(1, 2); times > 0; times--)
                platform.login_result.emit(platform.known ? 1001 : 1002);
        } else if (stage == TapLogin::LEAVING) {
            platform.known = false;
            platform.compliance_result.emit(1000);
        } else if (stage == TapLogin::CHECKING || stage == TapLogin::LIMITED) {
            platform.compliance_result.emit(500);
        } else if (_random.chance(0.01)) {
            platform.known = false;
            platform.compliance_result.emit(_random.pick(INTERRUPTIONS));
        }
    }

    static inline const std::vector<std::vector<int>> WAYS = {
        {201, 203, 202}, {201, 203, 207, 202}, {201, 202}, {201, 202, 203}, {201, 206, 202}, {204}, {}};
    // Logged out, another account, not now, no playing time left.
    static inline const std::vector<int> INTERRUPTIONS = {1000, 1001, 1030, 1050, 9002};
    Random _random;
    double _silence = 0;  // s during which the platform doesn't answer
};

const bool phone = Commands::add("phone", [](const Words& words) -> std::string {
    if (!tree().root()->find("Phone"))
        tree().root()->add_child(new Phone(int(words.number(0, 1))));
    return "";
});

}  // namespace

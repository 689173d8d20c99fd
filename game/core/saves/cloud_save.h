#pragma once
#include "engine/tree/node.h"
#include "game/core/saves/cloud_archives.h"
#include "game/core/saves/cloud_bundle.h"

#include <deque>
#include <functional>
#include <optional>
#include <string>

// Keeps a copy of all saves in the cloud of the account that is logged in. It never replaces anything
// on the device by itself: downloads and restores are the player's choice. Uploads happen by
// themselves only once he switched that on, and stop when another device wrote up there.
//
// Whatever is asked of it is done in turn, and each waits for the platform's answers; a closed screen
// makes sure itself that it still stands when it hears the end. Without a platform every call says why.
class CloudSave : public Node {
public:
    static inline Ref<CloudSave> inst;               // the entry scene makes the only one
    static inline const std::string SAY_OFFLINE = "没连上云存档，请检查网络", SAY_UPLOADED = "已上传到云";
    static constexpr double UPLOAD_GAP = 120, MIN_GAP = 60;      // s between uploads: by themselves, and at all
    static constexpr double QUIT_WAIT = 8;           // s

    CloudSave();
    static std::string why_not();                    // why there is no cloud; empty when there is one
    static void touch();                             // the saves here have changed
    static std::string why_locked();                 // why nobody may play with the saves here; empty when he may

    // --- the heroes here
    static bool has_local_chars();
    static CharInfos local_chars();                  // the oldest first; the one being played as he is now
    static double local_time();                      // when one was last written, in unix seconds
    static std::string local_problem();              // why there is nothing to upload

    // --- the copy up there
    struct Fetched {
        std::string problem;                         // empty: the cloud answered
        Dict archive;                                // empty: there is none
        CloudBundle bundle;                          // empty: it can't be read
        bool later = false;                          // only a later version of the game can
        std::string unread;                          // what came of one that can't be read at all
    };
    using Said = std::function<void(const std::string& what)>;
    // Binds the saves to the account. A problem: those here are still another's; an archive: only the cloud has heroes.
    void on_start(std::function<void(const Fetched&)> then);
    void fetch(std::function<void(const Fetched&)> then);
    void download(Said then);
    std::string apply_cloud(const Fetched& fetched);
    // Only in the place of what he saw there.
    void upload_now(const Fetched& seen, Said then);
    void delete_cloud(const Fetched& seen, Said then);          // it is kept here
    static constexpr int UNREADABLE = -1, REFUSED = -2;
    static int restore_backup(const std::string& folder);       // how many heroes, or why nothing changed
    // Before saves go from here: what is damaged may be whole up there, and nothing else will tell of it. No upload goes
    // over that copy by itself from then on. False: the disk refuses the note.
    static bool spare_better_copy();

    // --- by itself
    bool auto_on() const { return _automatic; }
    void set_auto(bool on);
    bool is_ours(const std::string& stamp) const;    // this device wrote it
    void flush() { _try_upload(MIN_GAP); }           // a good moment
    void before_quit(std::function<void()> then);    // soon, at the latest after QUIT_WAIT

protected:
    void _enter() override;

private:
    void _frame(double delta) override;

    // One thing after the other: a job ends with _done().
    void _queue(std::function<void()> job);
    void _next();
    void _done();

    // What the job under way waits for besides the platform, looked at in each frame.
    void _until(std::function<bool()> come, std::function<void()> then);

    std::string _key() const;                        // of the account that is bound
    bool _bind();
    bool _switch_account(const std::string& from, const std::string& to);
    void _load(const Dict& archive, int tries, std::function<void(const Fetched&)> then);
    struct Packed;
    // `then` hears what went wrong; empty: nothing.
    void _upload(const std::optional<Fetched>& seen, Said then);               // by itself: nothing was seen
    void _look_before(const std::optional<Fetched>& seen, const std::shared_ptr<Packed>& packed, Said then);
    std::string _why_not_over(const Dict& there, const CloudBundle& packed);   // by itself
    void _let_go(const Fetched& seen, const Dict& there, const std::string& note, Said then);
    void _send(const std::string& uuid, const Packed& packed, Said then);
    void _confirm(const std::string& stamp, const std::vector<std::string>& worse, Said then);
    void _try_upload(double gap);
    static void _clean_cache();
    static void _say(const std::string& text, double seconds = 4);

    CloudArchives _archives;
    bool _dirty = false, _automatic = false;
    bool _stopped = false;                           // another device wrote there
    std::string _odd;                                // the copy that came at the last look, when the list spoke of another
    double _last_upload = -1e9, _last_try = -1e9;    // s, of the running clock

    std::deque<std::function<void()>> _jobs;
    bool _busy = false;
    std::function<bool()> _come;
    std::function<void()> _then;
    std::function<void()> _quit;
    double _quit_at = 0;
};

#pragma once
#include "engine/tree/node.h"
#include "game/core/saves/cloud_archives.h"
#include "game/core/saves/cloud_bundle.h"

#include <deque>
#include <functional>
#include <optional>
#include <string>

// Keeps a copy of all saves in the cloud of the account that is logged in. It never replaces saves on the
// device by itself: only the player starts a download or restores a backup. Automatic uploads run only if the
// player has switched them on, and stop when another device has uploaded.
//
// Requests are queued, because each has to wait for the platform. Their callbacks run even if the screen that
// asked has been closed, so they must check that it still exists. Without a platform, each call reports why
// there is no cloud.
class CloudSave : public Node {
public:
    static inline Ref<CloudSave> inst;  // the only instance, created by the entry scene
    static inline const std::string SAY_OFFLINE = "没连上云存档，请检查网络", SAY_UPLOADED = "已上传到云";
    static constexpr double UPLOAD_GAP = 120, MIN_GAP = 60;  // s between automatic uploads, and between any two uploads
    static constexpr double QUIT_WAIT = 8;                   // s to wait for an upload before quitting

    CloudSave();
    static std::string why_not();     // why the cloud isn't available; empty if it is
    static void touch();              // call when saves on this device have changed
    static std::string why_locked();  // why nobody can play with the saves here; empty if it is possible

    // --- the heroes on this device
    static bool has_local_chars();
    static CharInfos local_chars();      // in the order of their creation; the current hero as he is now
    static double local_time();          // when a save was last written, in unix seconds
    static std::string local_problem();  // why there is nothing to upload

    // --- the copy in the cloud
    struct Fetched {
        std::string problem;  // empty: the cloud answered
        Dict archive;         // empty: the cloud has no copy
        CloudBundle bundle;   // empty: the copy can't be read
        bool later = false;   // only a later version of the game can read the copy
        std::string unread;   // raw text of a copy that can't be read
    };
    using MessageCallback = std::function<void(const std::string& what)>;
    // Binds the saves on this device to the account that has logged in. `problem` is set if that fails, `archive` if
    // only the cloud has heroes.
    void on_start(std::function<void(const Fetched&)> then);
    void fetch(std::function<void(const Fetched&)> then);
    void download(MessageCallback then);
    // Replaces the saves on this device with the fetched ones. Returns a text for the player about the result.
    std::string apply_cloud(const Fetched& fetched);
    // Uploads only if the cloud still has the copy that the player has seen.
    void upload_now(const Fetched& seen, MessageCallback then);
    void delete_cloud(const Fetched& seen, MessageCallback then);  // keeps a backup on this device
    static constexpr int UNREADABLE = -1, REFUSED = -2;
    static int restore_backup(const std::string& folder);  // returns the number of heroes, UNREADABLE or REFUSED
    // Call this before saves are removed from the device. If a save is damaged, the cloud may have a better
    // copy, so automatic uploads won't replace that copy any more. Returns false if the disk refuses to note it.
    static bool protect_cloud_copy();

    // --- automatic uploads
    bool auto_on() const { return _automatic; }
    void set_auto(bool on);
    bool is_ours(const std::string& stamp) const;  // whether this device uploaded the copy with that stamp
    void flush() { _try_upload(MIN_GAP); }         // uploads now if there is something new
    // Calls `then` after the last upload, at the latest after QUIT_WAIT.
    void before_quit(std::function<void()> then);

protected:
    void _enter() override;

private:
    void _frame(double delta) override;

    // Jobs run one after the other. Each must end with _end_job().
    void _queue(std::function<void()> job);
    void _start_next_job();
    void _end_job();

    // Calls `then` once `condition` returns true; _frame() checks it.
    void _wait_until(std::function<bool()> condition, std::function<void()> then);

    std::string _key() const;  // key of the bound account
    bool _bind_account();
    bool _switch_account(const std::string& from, const std::string& to);
    void _download(const Dict& archive, int tries, std::function<void(const Fetched&)> then);
    struct Packed;
    // `then` gets an error text, or "" after a success. `seen` is the copy that the player has seen; it is
    // empty for automatic uploads.
    void _upload(const std::optional<Fetched>& seen, MessageCallback then);
    void _check_before_upload(const std::optional<Fetched>& seen, const std::shared_ptr<Packed>& packed,
                              MessageCallback then);
    // Returns why an automatic upload must not replace the copy `cloud_copy`, or "" if it may.
    std::string _why_keep_cloud_copy(const Dict& cloud_copy, const CloudBundle& packed);
    void _back_up_cloud_copy(const Fetched& seen, const Dict& cloud_copy, const std::string& note,
                             MessageCallback then);
    void _send(const std::string& uuid, const Packed& packed, MessageCallback then);
    void _confirm_upload(const std::string& stamp, const std::vector<std::string>& damaged, MessageCallback then);
    void _try_upload(double gap);
    static void _clean_cache();
    static void _say(const std::string& text, double seconds = 4);

    CloudArchives _archives;
    bool _dirty = false, _automatic = false;
    bool _auto_suspended = false;  // automatic uploads wait for the player's decision
    // Identifies the last downloaded copy that didn't match the cloud's list.
    std::string _mismatched_copy;
    double _last_upload = -1e9, _last_try = -1e9;  // s, by Clock::ms()

    std::deque<std::function<void()>> _jobs;
    bool _busy = false;
    std::function<bool()> _condition;
    std::function<void()> _continuation;
    std::function<void()> _on_quit;
    double _quit_deadline = 0;
};

#pragma once
#include "engine/files/settings_file.h"

#include <string>
#include <vector>

// What this device remembers about cloud saves: which account owns the saves on it, and which saves in the cloud it has
// uploaded or downloaded. Each upload gets a stamp, which is stored here before the upload. So the device recognises
// its own upload even if the platform's answer is lost.
//
// `key` stands for an account, see key_of().
class CloudNotes {
public:
    static constexpr const char* PATH = "cloud_sync.cfg";
    static constexpr int PENDING_KEEP = 50;

    CloudNotes() { _file.load(PATH); }
    bool save() { return _file.save(PATH); }

    static std::string key_of(const std::string& account);  // used instead of the account in files and names of folders
    // Key of the account that owns the saves on this device; empty if no account has logged in yet.
    std::string owner() const { return _text("local", "owner"); }
    void set_owner(const std::string& key) { _file.set("local", "owner", key); }
    bool automatic() const { return _file.get("local", "auto").flag(); }
    void set_automatic(bool on) { _file.set("local", "auto", on); }

    // Returns a stamp for saves that were packed at that time, in unix seconds.
    static std::string new_stamp(double packed);
    // Whether the stamp belongs to this device's latest successful upload or download, or to an upload since then whose
    // result isn't known.
    bool is_ours(const std::string& key, const std::string& stamp) const;
    void note_upload(const std::string& key, const std::string& stamp);
    void confirm_upload(const std::string& key, const std::string& stamp);  // call it when the upload has succeeded
    // Whether these saves (see `CloudBundle::damaged`) are damaged in the cloud as well, because they were
    // uploaded or downloaded in that state. If not, the cloud may have better ones.
    bool cloud_has_same_damage(const std::string& key, const std::vector<std::string>& damaged) const;
    void set_cloud_damage(const std::string& key, const std::vector<std::string>& damaged);
    // Notes that the player has downloaded the saves with this stamp. If `stamp` is empty, is_ours() returns false for
    // all earlier stamps from now on.
    void note_download(const std::string& key, const std::string& stamp, const std::vector<std::string>& damaged);

private:
    std::string _text(const char* section, const std::string& key) const { return _file.get(section, key).text(); }
    SettingsFile _file;
};

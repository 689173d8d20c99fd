#pragma once
#include "engine/files/settings_file.h"

#include <string>
#include <vector>

// What this device remembers about cloud saves: which account owns the saves on it, and which copies in the
// cloud it has uploaded. Each upload gets a stamp, which is noted before sending. So the copy is recognised
// as ours even if the platform's answer is lost.
class CloudNotes {
public:
    static constexpr const char* PATH = "cloud_sync.cfg";
    static constexpr int PENDING_KEEP = 50;

    CloudNotes() { _file.load(PATH); }
    bool save() { return _file.save(PATH); }

    static std::string key_of(const std::string& account);  // stands for the account in file and folder names
    // Key of the account that owns the saves here; empty: none yet.
    std::string owner() const { return _text("local", "owner"); }
    void set_owner(const std::string& key) { _file.set("local", "owner", key); }
    bool automatic() const { return _file.get("local", "auto").flag(); }
    void set_automatic(bool on) { _file.set("local", "auto", on); }

    // Stamp for a copy that was packed at that time, in unix seconds.
    static std::string new_stamp(double packed);
    bool is_ours(const std::string& key, const std::string& stamp) const;
    void note_upload(const std::string& key, const std::string& stamp);
    void confirm_upload(const std::string& key, const std::string& stamp);  // also forgets the stamps sent before it
    // Damaged saves of which the cloud has no better copy, because the player has uploaded or downloaded them
    // in that state. cloud_has_same_damage() tells whether all of `saves` are among them.
    bool cloud_has_same_damage(const std::string& key, const std::vector<std::string>& damaged) const;
    void set_cloud_damage(const std::string& key, const std::vector<std::string>& damaged);
    // Notes that the player has downloaded the copy with this stamp.
    void note_download(const std::string& key, const std::string& stamp, const std::vector<std::string>& damaged);

private:
    std::string _text(const char* section, const std::string& key) const { return _file.get(section, key).text(); }
    SettingsFile _file;
};

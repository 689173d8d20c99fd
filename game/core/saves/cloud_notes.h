#pragma once
#include "engine/files/settings_file.h"

#include <string>
#include <vector>

// What this device remembers about the cloud: whose saves these are, and which copies up there came
// from here. An upload is stamped before it is sent, so that a copy whose answer got lost is still
// known as ours.
class CloudNotes {
public:
    static constexpr const char* PATH = "cloud_sync.cfg";
    static constexpr int PENDING_KEEP = 50;

    CloudNotes() { _file.load(PATH); }
    bool save() { return _file.save(PATH); }

    static std::string key_of(const std::string& account);         // what stands for it in files and folders
    std::string owner() const { return _text("local", "owner"); }  // a key; empty: nobody's yet
    void set_owner(const std::string& key) { _file.set("local", "owner", key); }
    bool automatic() const { return _file.get("local", "auto").flag(); }
    void set_automatic(bool on) { _file.set("local", "auto", on); }

    static std::string new_stamp(double packed);             // of a copy made then, in unix seconds
    bool is_ours(const std::string& key, const std::string& stamp) const;
    void sent(const std::string& key, const std::string& stamp);
    void confirmed(const std::string& key, const std::string& stamp);      // and all that were sent before it
    // Saves that were damaged here and aren't better up there: the player has sent such a copy, or has taken it from there.
    bool lacks(const std::string& key, const std::vector<std::string>& saves) const;
    void set_lacks(const std::string& key, const std::vector<std::string>& saves);
    void adopt(const std::string& key, const std::string& stamp, const std::vector<std::string>& lacks);      // the copy that he took

private:
    std::string _text(const char* section, const std::string& key) const { return _file.get(section, key).text(); }
    SettingsFile _file;
};

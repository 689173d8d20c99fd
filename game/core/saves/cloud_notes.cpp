#include "game/core/saves/cloud_notes.h"

#include "engine/files/crypto.h"
#include "engine/values/random.h"
#include "engine/values/text.h"

#include <algorithm>
#include <cmath>

std::string CloudNotes::key_of(const std::string& account) { return crypto::md5_hex(account); }

std::string CloudNotes::new_stamp(double packed) {
    return text::number(std::floor(packed * 1000)) + text::format("-%05d", {Random::shared().whole(0, 99999)});
}

bool CloudNotes::is_ours(const std::string& key, const std::string& stamp) const {
    return !stamp.empty() && (stamp == _text("stamp", key) || _file.get("pending", key).list().has(stamp));
}

void CloudNotes::note_upload(const std::string& key, const std::string& stamp) {
    List pending = _file.get("pending", key).list();
    pending.add(stamp);
    while (pending.size() > PENDING_KEEP)
        pending.remove_at(0);
    _file.set("pending", key, pending);
}

void CloudNotes::confirm_upload(const std::string& key, const std::string& stamp) {
    _file.set("stamp", key, stamp);
    List pending = _file.get("pending", key).list(), later;
    int at = pending.find(stamp);
    for (int i = at + 1; i < pending.size(); i++)
        later.add(pending[i]);
    _file.set("pending", key, later);
}

bool CloudNotes::cloud_has_same_damage(const std::string& key, const std::vector<std::string>& damaged) const {
    List known = _file.get("lacks", key).list();
    return std::all_of(damaged.begin(), damaged.end(), [&](const std::string& save) { return known.has(save); });
}

void CloudNotes::set_cloud_damage(const std::string& key, const std::vector<std::string>& damaged) {
    List names;
    for (const std::string& save : damaged)
        names.add(save);
    _file.set("lacks", key, names);
}

void CloudNotes::note_download(const std::string& key, const std::string& stamp,
                               const std::vector<std::string>& damaged) {
    _file.set("stamp", key, stamp);
    _file.erase("pending", key);
    set_cloud_damage(key, damaged);
}

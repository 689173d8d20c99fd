#include "engine/values/id.h"

#include "engine/values/random.h"

#include <atomic>
#include <mutex>

constinit const std::string Id::EMPTY;

namespace {
// Names are only ever added, so looking one up needs no lock.
constexpr size_t SLOTS = 1 << 14;
constinit std::mutex adding;
}  // namespace

Id::Id(std::string_view text) {
    static constinit std::atomic<const Entry*> slots[SLOTS] = {};
    if (text.empty())
        return;
    uint32_t hash = hash_text(text);
    std::atomic<const Entry*>& slot = slots[hash % SLOTS];
    auto find = [&](const Entry* entry) {
        while (entry && (entry->hash != hash || entry->text != text))
            entry = entry->next;
        return entry;
    };
    _entry = find(slot.load(std::memory_order_acquire));
    if (_entry)
        return;
    std::lock_guard lock(adding);
    const Entry* first = slot.load(std::memory_order_relaxed);
    _entry = find(first);
    if (_entry)
        return;
    _entry = new Entry{std::string(text), hash, first};
    slot.store(_entry, std::memory_order_release);
}

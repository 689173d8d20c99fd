#include "engine/values/id.h"

#include "engine/values/random.h"

#include <atomic>
#include <mutex>

const std::string Id::EMPTY;  // can't be constinit: clang rejects that with some standard libraries

// The hash table of all ids. Entries are never removed, so lookups need no lock.
struct Id::Table {
    static constexpr size_t SLOTS = 1 << 14;
    static constinit std::atomic<const Entry*> slots[SLOTS];
    static constinit std::mutex adding;

    static const Entry* find(const Entry* entry, std::string_view text, uint32_t hash) {
        while (entry && (entry->hash != hash || entry->text != text))
            entry = entry->next;
        return entry;
    }
};
constinit std::atomic<const Id::Entry*> Id::Table::slots[SLOTS] = {};
constinit std::mutex Id::Table::adding;

Id Id::existing(std::string_view text) {
    Id id;
    uint32_t hash = hash_text(text);
    id._entry = text.empty()
                    ? nullptr
                    : Table::find(Table::slots[hash % Table::SLOTS].load(std::memory_order_acquire), text, hash);
    return id;
}

Id::Id(std::string_view text) {
    if (text.empty())
        return;
    uint32_t hash = hash_text(text);
    std::atomic<const Entry*>& slot = Table::slots[hash % Table::SLOTS];
    _entry = Table::find(slot.load(std::memory_order_acquire), text, hash);
    if (_entry)
        return;
    std::lock_guard lock(Table::adding);
    const Entry* first = slot.load(std::memory_order_relaxed);
    _entry = Table::find(first, text, hash);
    if (_entry)
        return;
    _entry = new Entry{std::string(text), hash, first};
    slot.store(_entry, std::memory_order_release);
}

#pragma once
#include "game/items/items.h"
#include "game/ui/ui_kit.h"

#include <functional>

// Which items a bag or the chest shows. Conditions that are not set let everything pass.
struct ItemFilter {
    static constexpr int RUNEWORD = 5;            // as a quality: finished runewords, whatever they are made of
    static const std::vector<Id> SLOTS;

    Id slot;                                      // "ring" for both rings
    int quality = -1;                             // 0 to 4, or RUNEWORD
    Id set;
    bool wear = false;                            // only what the hero can wear now

    int size() const;                             // conditions set
    bool on() const { return size() > 0; }
    bool matches(const Item& item) const;
    std::string text() const;
    ItemList pick(const ItemList& items) const;   // those that pass
    bool operator==(const ItemFilter&) const = default;
};

// Can the current hero put it on?
bool can_wear(const Item& item);

// The controls of a filter, for a popup. Every choice counts at once.
class FilterBox : public Column {
public:
    // `where` says in words what is searched, `items` is everything in there.
    FilterBox(ItemFilter& filter, const std::string& where, const ItemList& items, std::function<void()> changed,
              std::function<void()> done);

private:
    template <class T>
    void _choices(const std::vector<std::pair<std::string, T>>& options, T& chosen, int columns, const std::vector<Color>& colors = {});
    void _changed();

    ItemFilter& _filter;
    ItemList _items;
    std::function<void()> _after;
    std::vector<std::function<void()>> _marks;    // press the buttons that fit the filter
    Label* _result = nullptr;
};

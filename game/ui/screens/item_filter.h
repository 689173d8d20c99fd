#pragma once
#include "game/items/items.h"
#include "game/ui/ui_kit.h"

#include <functional>

// Selects the items that a bag or the stash shows. A condition that isn't set accepts every item.
struct ItemFilter {
    static constexpr int RUNEWORD = 5;  // a value of `quality`: finished runewords, whatever their base item is
    static const std::vector<Id> SLOTS;

    Id slot;           // "ring" matches both ring slots
    int quality = -1;  // 0 to 4, or RUNEWORD
    Id set;
    bool wear = false;  // only what the hero can wear now

    int size() const;  // number of conditions that are set
    bool on() const { return size() > 0; }
    bool matches(const Item& item) const;
    std::string text() const;
    ItemList pick(const ItemList& items) const;  // the items that match
    bool operator==(const ItemFilter&) const = default;
};

// Whether the current hero can wear it.
bool can_wear(const Item& item);

// The controls of a filter, to be shown in a popup. Each choice takes effect at once.
class FilterBox : public Column {
public:
    // `where` is the name of the searched place as text, `items` are all items in it.
    FilterBox(ItemFilter& filter, const std::string& where, const ItemList& items, std::function<void()> changed,
              std::function<void()> done);

private:
    template <class T>
    void _choices(const std::vector<std::pair<std::string, T>>& options, T& chosen, int columns,
                  const std::vector<Color>& colors = {});
    void _changed();

    ItemFilter& _filter;
    ItemList _items;
    std::function<void()> _after;
    std::vector<std::function<void()>> _marks;  // update the pressed state of the filter's buttons
    Label* _result = nullptr;
};

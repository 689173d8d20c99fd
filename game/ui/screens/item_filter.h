#pragma once
#include "game/items/items.h"
#include "game/ui/ui_kit.h"

#include <functional>

// Selects the items that a bag or the stash shows. A condition that isn't set accepts every item.
struct ItemFilter {
    static constexpr int RUNEWORD = 5;  // a value of `quality`: all items whose runes form a runeword
    static const std::vector<Id> SLOTS;

    Id slot;           // "ring" matches both ring slots
    int quality = -1;  // 0 to 4, or RUNEWORD; -1 accepts all
    Id set;
    bool only_wearable = false;  // accepts only what the hero can wear now

    int condition_count() const;  // number of conditions that are set
    bool is_active() const { return condition_count() > 0; }
    bool matches(const Item& item) const;
    std::string text() const;
    ItemList pick(const ItemList& items) const;  // the items that match
    bool operator==(const ItemFilter&) const = default;
};

// Returns true if the class and the level of the current hero allow him to wear the item.
bool can_wear(const Item& item);

// The controls with which the player sets a filter; they are shown in a popup. Each choice takes effect at once.
class FilterBox : public Column {
public:
    // `where` names the place that is searched, such as "背包", for the texts; `items` are all items there. `changed`
    // is called after each change of the filter, `done` when the player presses the button that closes the popup.
    FilterBox(ItemFilter& filter, const std::string& where, const ItemList& items, std::function<void()> changed,
              std::function<void()> done);

private:
    template <class T>
    void _choices(const std::vector<std::pair<std::string, T>>& options, T& chosen, int columns,
                  const std::vector<Color>& colors = {});
    void _changed();

    ItemFilter& _filter;
    ItemList _items;
    std::function<void()> _on_change;
    std::vector<std::function<void()>> _button_updates;  // called after each change of the filter
    Label* _result = nullptr;
};

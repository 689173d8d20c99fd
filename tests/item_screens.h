#pragma once
#include "tests/screen_test.h"

#include "engine/controls/button.h"
#include "engine/controls/label.h"
#include "game/core/saves/save_manager.h"
#include "game/items/items.h"
#include "game/quests/quests.h"
#include "game/ui/item_slot.h"

#include <functional>

// A berserker of level 30 with 10,000 gold and nothing else, and functions that press visible controls.
class ItemScreens : public ScreenTest {
protected:
    Random random{5};

    void SetUp() override {
        ScreenTest::SetUp();
        saves().profile = Dict();
        saves().current = saves().make_character("甲", "berserker");
        saves().current["level"] = 30;
        saves().current["gold"] = 10000;
        state().equipped.clear();
        Quests::set_state("notes", "done");
    }

    static InventoryState& state() { return Items::state(); }
    static double gold() { return saves().current.num("gold"); }

    ItemRef make(Id base, int quality = 0, int ilvl = 20) {
        ItemRef item = Items::make(base, quality, ilvl, random);
        item->socket_ids.clear();
        Items::refresh(*item);
        return item;
    }
    ItemRef bag(const ItemRef& item, int to = 0) {
        Items::bag(to).push_back(item);
        return item;
    }
    ItemRef wear(Id slot, const ItemRef& item) {
        state().equipped.set(slot, item);
        return item;
    }
    void fill(ItemList& list, int size) {
        while (int(list.size()) < size)
            list.push_back(make("belt_1"));
    }

    // Returns the topmost visible control of that type for which `wanted` returns true, or null.
    template <class T>
    static T* seen(Node* in, const std::function<bool(T&)>& wanted) {
        auto* item = dynamic_cast<CanvasItem*>(in);
        if (in->is_freeing() || (item && !item->visible()))
            return nullptr;
        std::vector<Node*> children = in->children_copy();
        for (auto child = children.rbegin(); child != children.rend(); ++child)
            if (T* found = seen<T>(*child, wanted))
                return found;
        T* self = dynamic_cast<T*>(in);
        return self && wanted(*self) ? self : nullptr;
    }
    void press(const std::string& text) {
        auto* button = seen<Button>(layer, [&](Button& button) { return button.text().starts_with(text); });
        ASSERT_TRUE(button) << text;
        ASSERT_FALSE(button->disabled()) << text;
        button->pressed.emit();
        step();
    }
    ItemSlot* cell(const ItemRef& item) {
        return seen<ItemSlot>(layer, [&](ItemSlot& slot) { return slot.item() == item; });
    }
    ItemSlot* place(const std::string& name) {
        return seen<ItemSlot>(layer, [&](ItemSlot& slot) { return slot.hint == name; });
    }
    void tap(ItemSlot* slot) {
        ASSERT_TRUE(slot);
        slot->pressed.emit();
        step();
    }
    void tap(const ItemRef& item) { tap(cell(item)); }
    bool says(const std::string& text) {
        return seen<Label>(layer, [&](Label& label) { return label.text().find(text) != std::string::npos; }) ||
               seen<Button>(layer, [&](Button& button) { return button.text().find(text) != std::string::npos; });
    }
};

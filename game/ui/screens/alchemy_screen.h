#pragma once
#include "game/items/items.h"
#include "game/ui/item_slot.h"
#include "game/ui/screens/ui_screen.h"

struct AlchemyRecipe {
    enum Kind : uint8_t { SALVAGE, RUNE, GEM, SOCKET, REFORGE, ENCHANT, UPGRADE };
    Kind kind;
    std::string name;
    double units = 0;                                // of price, at the hero's level
    bool open_from_start = false;                    // the others wait for the alchemist's notes
    std::string about;
};

// The alchemist's bench: a recipe at the left, what goes in and what comes out at the right. Every
// check comes before anything is taken.
class AlchemyScreen : public UiScreen {
public:
    static constexpr int SALVAGE_MAX = 8;            // items at once
    static const std::vector<AlchemyRecipe> RECIPES;

    AlchemyScreen() { title = "炼金台"; }
    bool guide = false;                              // leads through the first socket, which is free; before it enters the tree
    static bool unlocked(const AlchemyRecipe& recipe);

protected:
    void _build() override;

private:
    using Kind = AlchemyRecipe::Kind;
    struct Essence {
        Id id;                                       // none is needed
        int count = 0;
    };

    // --- alchemy_screen.cpp
    void _refresh();
    void _show_slots(Column* page);
    void _show_enchant(Column* page);
    void _show_upgrade(Column* page);
    void _preview(int affix);
    void _choose_item(int place);
    void _choose_material(bool extra_gem);
    static void _nothing_suits(Column* box);
    static void _add_ok(Column* box);
    ItemSlot* _cell(Node* row, const ItemRef& item, std::function<void()> pressed);
    ItemSlot* _cell(Node* row, const MaterialStack& stack, std::function<void()> pressed);
    std::string _result_text() const;
    void _result(const std::function<void(Column*)>& fill);

    // --- alchemy_work.cpp
    const AlchemyRecipe& _recipe() const { return RECIPES[size_t(_at)]; }
    Kind _kind() const { return _recipe().kind; }
    ItemRef _item() const { return _items.empty() ? nullptr : _items[0]; }
    int _cost() const;
    Essence _essence() const;
    int _affix_now() const;                          // the one to enchant: chosen, or fixed earlier; -1 none
    bool _suits(const ItemRef& item) const;
    std::string _missing() const;                    // why it can't be done yet; empty when it can
    void _work();
    void _work_free();                               // without gold, for a video
    void _clear_pick(bool all);

    int _at = 0;                                     // recipe
    ItemList _items;
    Id _material, _gem;                              // and the gem that a higher rune needs besides
    int _affix = -1;
    bool _free = false;                              // this work costs no gold

    Label* _stock = nullptr;
    Column *_recipes = nullptr, *_page = nullptr, *_foot = nullptr;
    DragScroll* _scroll = nullptr;
};

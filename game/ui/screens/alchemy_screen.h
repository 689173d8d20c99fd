#pragma once
#include "game/trade/alchemy.h"
#include "game/ui/item_slot.h"
#include "game/ui/screens/ui_screen.h"

// The alchemist's workbench: recipes on the left, ingredients and result on the right.
class AlchemyScreen : public UiScreen {
public:
    AlchemyScreen() { title = "炼金台"; }

protected:
    void _build() override;

private:
    // --- alchemy_screen.cpp

    void _refresh();
    void _show_slots(Column* page);
    void _show_enchant(Column* page);
    Item _upgraded_item() const;  // copy of the chosen item as it would be after the upgrade
    void _show_upgrade(Column* page);
    void _preview(int affix);
    void _choose_item(int place);
    void _choose_material(bool extra_gem);
    static void _nothing_suits(Column* box);
    static void _add_ok(Column* box);
    ItemSlot* _cell(Node* row, const ItemRef& item, std::function<void()> pressed);
    ItemSlot* _cell(Node* row, const MaterialStack& stack, std::function<void()> pressed);
    std::string _result_text() const;

    // --- alchemy_work.cpp

    void _start();
    void _refuse(const Alchemy::Refusal& refusal);
    void _work(Alchemy& bench, bool free);
    void _work_free();  // the player usually watches a video instead of paying gold

    Alchemy _bench;

    Label* _stock = nullptr;
    Column *_recipes = nullptr, *_page = nullptr, *_foot = nullptr;
    DragScroll* _scroll = nullptr;
};

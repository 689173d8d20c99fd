#pragma once
#include "game/ui/ui_kit.h"

// The screen on which the player chooses a hero. He picks one of the heroes on this device, or a class for a new hero.
// The `Camp` shows the hero or the classes, and the panel below it tells more about them.
class CharSelect : public Control {
public:
    static constexpr int NEW = -1;          // index of the card for creating a new hero
    static constexpr double HOLD_TIME = 2;  // s; the player must hold the delete button for this long
    static constexpr double LIST_W = 204, INFO_H = 92, CARD_H = 68;  // px

    Signal<Dict> enter_game;  // emitted with the chosen hero
    Signal<Dict> created;     // emitted with a hero who has just been created, instead of `enter_game`

protected:
    void _enter() override;

private:
    void _frame(double delta) override;
    void _build_list();
    void _build_info();
    void _open(class UiScreen* screen);
    void _report_damaged_saves(const std::string& what);
    bool _folder_is_unreadable() const;
    void _reload();
    void _refresh();
    void _refresh_cards();
    void _refresh_info();
    void _pick(int index);
    void _pick_class(Id cls);
    void _enter_pressed();
    void _delete();
    const Dict* _hero() const {
        return _selected >= 0 && _selected < int(_heroes.size()) ? &_heroes[size_t(_selected)] : nullptr;
    }

    class Camp* _camp = nullptr;
    std::vector<Dict> _heroes;                       // oldest first
    int _selected = NEW;                             // index of the selected card
    Id _class;                                       // the class for a new hero; empty until the player picks one
    std::vector<std::pair<Id, std::string>> _names;  // class -> random name for a new hero
    double _hold = -1;                               // s since the delete button was pressed; -1 if it isn't pressed
    Label *_list_title = nullptr, *_prompt = nullptr, *_story = nullptr;
    class DragScroll* _scroll = nullptr;
    Column *_cards = nullptr, *_info = nullptr;
    Button *_delete_button = nullptr, *_enter_button = nullptr;
};

#pragma once
#include "game/ui/ui_kit.h"

// The screen for choosing a hero. It shows a camp at night (`Camp`). The player picks one of the heroes
// stored on this device, or a class for a new hero. The panel below shows the details.
class CharSelect : public Control {
public:
    static constexpr int NEW = -1;          // value of `_selected` while the player creates a new hero
    static constexpr double HOLD_TIME = 2;  // s that the delete button must be held
    static constexpr double LIST_W = 204, INFO_H = 92, CARD_H = 68;  // px

    Signal<Dict> enter_game;  // emitted with the record of a stored hero to play
    Signal<Dict> created;     // emitted with the record of a new hero to play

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
    std::vector<Dict> _heroes;  // oldest first
    int _selected = NEW;
    Id _class;                                       // class picked for a new hero
    std::vector<std::pair<Id, std::string>> _names;  // a random name for each class, chosen once
    double _hold = -1;                               // time since the delete button was pressed, s; -1: not pressed
    Label *_list_title = nullptr, *_prompt = nullptr, *_story = nullptr;
    class DragScroll* _scroll = nullptr;
    Column *_cards = nullptr, *_info = nullptr;
    Button *_delete_button = nullptr, *_enter_button = nullptr;
};

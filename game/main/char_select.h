#pragma once
#include "game/ui/ui_kit.h"

// The camp at night: the heroes of this device in a list, the five classes round the fire, and
// whoever is chosen in the panel below.
class CharSelect : public Control {
public:
    static constexpr int NEW = -1;                   // nobody chosen: a new hero is being made
    static constexpr double HOLD_TIME = 2;           // s, to delete
    static constexpr double LIST_W = 204, INFO_H = 92, CARD_H = 68;      // px

    Signal<Dict> enter_game;                         // a stored hero's record
    Signal<Dict> created;                            // one just made

protected:
    void _enter() override;

private:
    void _frame(double delta) override;
    void _build_list();
    void _build_info();
    void _open(class UiScreen* screen);
    void _tell_broken(const std::string& what);
    bool _folder_closed() const;
    void _reload();
    void _refresh();
    void _refresh_cards();
    void _refresh_info();
    void _pick(int index);
    void _pick_class(Id cls);
    void _enter_pressed();
    void _delete();
    const Dict* _hero() const { return _selected >= 0 && _selected < int(_heroes.size()) ? &_heroes[size_t(_selected)] : nullptr; }

    class Camp* _camp = nullptr;
    std::vector<Dict> _heroes;                       // oldest first
    int _selected = NEW;
    Id _class;                                       // picked at the fire
    std::vector<std::pair<Id, std::string>> _names;  // drawn once for each class
    double _hold = -1;                               // s that the delete button has been held
    Label *_list_title = nullptr, *_prompt = nullptr, *_story = nullptr;
    class DragScroll* _scroll = nullptr;
    Column *_cards = nullptr, *_info = nullptr;
    Button *_delete_button = nullptr, *_enter_button = nullptr;
};

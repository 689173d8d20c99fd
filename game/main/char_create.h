#pragma once
#include "engine/controls/text_field.h"
#include "game/ui/ui_kit.h"

// An alternative screen to create a hero: a list of classes and a text field for the name. The game
// uses the camp (`CharSelect`) instead and never opens this screen.
class CharCreate : public Control {
public:
    static constexpr int NAME_MOST = 12;  // longest name, in characters

    bool can_go_back = true;
    Signal<> back_pressed;
    Signal<Dict> created;

protected:
    void _enter() override;

private:
    void _build_classes(Row* row);
    void _build_hero(Row* row);
    void _pick(Id cls);
    void _begin();

    Id _class;
    std::vector<std::pair<Id, Button*>> _classes;
    PictureBox* _picture = nullptr;
    Label *_who = nullptr, *_story = nullptr, *_skills = nullptr;
    TextField* _name = nullptr;
    Button* _start = nullptr;
};

#pragma once
#include "engine/controls/text_field.h"
#include "game/ui/ui_kit.h"

// A screen to create a hero with a name that the player types. The game doesn't open it, because heroes are created in
// `CharSelect`.
class CharCreate : public Control {
public:
    static constexpr int MAX_NAME_LENGTH = 12;  // characters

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
    TextureBox* _picture = nullptr;
    Label *_who = nullptr, *_story = nullptr, *_skills = nullptr;
    TextField* _name = nullptr;
    Button* _start = nullptr;
};

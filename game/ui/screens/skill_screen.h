#pragma once
#include "game/ui/screens/ui_screen.h"

class SkillKeyMap;
class SkillTile;

// The skill tree: read what a skill does, spend points on it, drag it onto one of the six buttons.
// World works out the hero's stats anew once it is closed.
class SkillScreen : public UiScreen {
public:
    SkillScreen() { title = "技能"; }
    static void reset() { _page = 0; }

protected:
    void _build() override;

private:
    void _frame(double delta) override;

    // What one sees. All of it follows from the hero's record.
    Column* _build_detail();
    Row* _build_keys();
    void _refresh();
    void _show_cells();
    void _show_detail();
    void _show_grow_table(const Dict& record, int level, bool full);
    std::string _where() const;
    std::string _info() const;
    void _explain(const std::string& text, Color color);

    int _level_of(Id skill) const;
    static std::string _basic_name();
    void _pick_page(int page);
    void _select(Id skill);
    void _learn();

    // Skills are dragged onto the keys, from one to another, and off them.
    void _drag(SkillTile* tile, Vec2 at);
    void _drop(SkillTile* tile, Vec2 at);
    int _key_at(Vec2 at) const;
    void _place(int key, Id skill);
    void _take_off(int key);

    void _ask_reset();
    void _reset(int cost);

    static inline int _page = 0;                    // the one last looked at
    Id _selected;
    Dict _bonus;                                    // skill -> levels from gear
    double _hold = -1;                              // s until the next point while the button stays down; less than 0: it is up
    std::vector<SkillTile*> _keys;
    int _flash_key = -1;
    Ref<SkillTile> _ghost;
    Label *_points = nullptr, *_help = nullptr, *_place_line = nullptr;
    Column *_cells = nullptr, *_detail = nullptr;
    Button* _learn_button = nullptr;
    SkillKeyMap* _map = nullptr;
};

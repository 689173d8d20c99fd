#pragma once
#include "game/ui/screens/ui_screen.h"

class SkillKeyMap;
class SkillTile;

// The skill screen. The player reads about skills, spends points on them, and drags them onto the attack button and
// the five skill buttons. `World` recomputes the hero's stats when the screen closes.
class SkillScreen : public UiScreen {
public:
    SkillScreen() { title = "技能"; }
    static void reset() { _page = 0; }

protected:
    void _build() override;

private:
    void _frame(double delta) override;

    // --- skill_screen.cpp

    Column* _build_detail();
    Row* _build_keys();
    void _refresh();
    void _show_cells();
    void _show_detail();
    void _show_grow_table(const Dict& record, int level, bool full);
    std::string _button_hint() const;
    std::string _drag_help() const;
    void _explain(const std::string& text, Color color);

    int _level_of(Id skill) const;
    static std::string _basic_name();
    void _pick_page(int page);
    void _select(Id skill);
    void _learn();
    void _ask_reset();
    void _reset(int cost);

    // --- skill_screen_keys.cpp

    void _drag(SkillTile* tile, Vec2 at);
    void _drop(SkillTile* tile, Vec2 at);
    int _key_at(Vec2 at) const;
    void _assign(int key, Id skill);
    void _take_off(int key);

    static inline int _page = 0;  // the page that was open last; kept while the screen is closed
    Id _selected;
    Dict _bonus;  // for each skill, the additional levels from gear
    // While the player holds the button for learning: s until the next point is spent. Negative: the button isn't held.
    double _until_next_point = -1;
    std::vector<SkillTile*> _keys;
    int _flash_key = -1;
    Ref<SkillTile> _ghost;
    Label *_points = nullptr, *_help = nullptr, *_place_line = nullptr;
    Column *_cells = nullptr, *_detail = nullptr;
    Button* _learn_button = nullptr;
    SkillKeyMap* _map = nullptr;
};

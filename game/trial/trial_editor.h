#pragma once
#include "game/items/items.h"
#include "game/ui/screens/ui_screen.h"

// A panel on the trial ground (`Trial`) in which the player changes the affixes of an item, the sets to which it
// belongs, and its energy for each set.
class TrialEditor : public Node {
public:
    static void open(UiScreen* screen, const ItemRef& item, std::function<void()> on_change);

private:
    static constexpr size_t MAX_ORANGE_SETS = 3;
    struct RowButton {
        std::string words;
        std::function<void()> what;  // called when the button is pressed
    };
    TrialEditor(UiScreen* screen, ItemRef item, std::function<void()> on_change)
        : _screen(screen),
          _item(std::move(item)),
          _on_change(std::move(on_change)) {}

    void _rebuild();
    void _apply_change();
    void _add_heading(const std::string& words);
    void _add_row(const std::string& words, const std::vector<RowButton>& buttons, Color color = UiKit::TEXT);

    // --- affixes (trial_editor_rolls.cpp)

    void _list_rolls(std::vector<AffixRoll>& rolls, const std::string& tag, size_t& at);
    void _list_special(size_t& at);
    std::pair<int, int> _range(const Mod& mod) const;
    void _step(AffixRoll& roll, int by);
    void _choose_affix();
    std::string _mod_text(size_t at, Id stat) const;

    // --- sets and their energy (trial_editor_sets.cpp)

    void _list_sets();
    void _next_style();
    void _toggle_orange(Id set);
    void _list_energy();
    void _set_energy(Id set, int energy);

    UiScreen* _screen;  // the screen on which the panel is
    ItemRef _item;
    std::function<void()> _on_change;
    UiScreen::ScrollList _list{};
    bool _outdated = false;  // the item has changed since the list was built
};

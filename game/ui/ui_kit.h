#pragma once
#include "engine/controls/button.h"
#include "engine/controls/color_box.h"
#include "engine/controls/label.h"
#include "engine/controls/panel.h"
#include "engine/controls/texture_box.h"
#include "engine/controls/rich_text.h"
#include "engine/controls/slider.h"
#include "game/defs/quality_colors.h"

#include <functional>
#include <string>
#include <vector>

// The common style of all menus: colours, textures (assets/ui/gothic/), and functions that create styled
// controls. Text sizes are font sizes in px. The caller adds the returned controls to the tree; functions with a
// `parent` do so themselves.
class UiKit {
public:
    static constexpr Color BG = Color::hex(0x0e0a09);  // background of full screens
    static constexpr Color PANEL{0.09, 0.07, 0.06, 0.94};
    static constexpr Color BORDER = Color::hex(0x5a3a2a);
    static constexpr Color TEXT = Color::hex(0xd8ccb0);
    static constexpr Color DIM = Color::hex(0x8a7f6c);    // notes and locked values
    static constexpr Color RED = Color::hex(0xc0473a);    // errors
    static constexpr Color GOLD = Color::hex(0xd8b060);   // titles, gold, toasts
    static constexpr Color BLUE = Color::hex(0x6ab0e8);   // affixes
    static constexpr Color GREEN = Color::hex(0x60c060);  // active set bonuses
    static constexpr Color UP = Color::hex(0x70d070);     // improved values
    static constexpr Color DOWN = Color::hex(0xe06050);   // reduced values, or things that aren't allowed
    static constexpr auto& QUALITY = QUALITY_COLORS;
    static constexpr double PANEL_MARGIN = 12, PANEL_CONTENT = 14, CORNER_OUT = 5;  // px
    static constexpr const char* DIR = "assets/ui/gothic/";

    // --- skin

    static Texture tex(const std::string& name);  // loads a texture of the style
    // A box whose corners aren't stretched. `margin` is their size, `content` the inner margin (-1: margin + 1).
    static Box nine(const std::string& name, double margin, double content = -1);
    static const Box& nine_cached(const std::string& name, double margin);
    static Box box(Color fill = PANEL, Color border = BORDER, double width = 1, double radius = 2);
    static Box panel_box();
    static Box inset_box();
    static Box felt_box();          // the cloth under playing cards
    static const Box& frame_box();  // a thin frame for bars, slots and maps
    static Texture face(Id who);    // portrait of a speaker; null if there is none
    static std::shared_ptr<const Button::Look> button_look(double size, Color color = TEXT);
    static void style_slider(Slider* slider);

    // --- parts

    static Panel* panel(Vec2 least = {});  // with ornaments at the corners
    static Panel* inset(Vec2 least = {});  // a panel that looks sunken
    static Label* label(const std::string& text, double size = 12, Color color = TEXT);
    // Text that wraps.
    static Label* paragraph(const std::string& text, double size = 12, Color color = TEXT, double min_width = 60);
    static Button* button(const std::string& text, double size = 12, double min_width = 0);
    static Button* toggle(const std::string& text, double size, bool on);  // a button that stays pressed
    // A golden button with "◆", the mark of rewarded videos. The caller connects it.
    static Button* ad_button(const std::string& text, double size = 12, double min_width = 0);
    static void make_main(Button* button);  // highlights a button as the most important one on its screen
    static Row* tabs(const std::vector<std::string>& names, int selected, std::function<void(int)> on_pick,
                     double size = 11);
    // 64 px in a thin frame; scaled by whole factors only.
    static Panel* portrait(const Texture& picture, Rect region = {});
    // Adds a row with the portrait and a column for text to `parent`, and returns the column.
    static Column* text_beside(Node* parent, Panel* portrait);
    static Control* rule(const std::string& text = "");  // a horizontal line, or a small heading
    static Control* spacer(bool vertical = false);
    static ColorBox* dim(double alpha = 0.6);  // darkens its parent and blocks all touches on it

    // --- popups above everything; they also work while the game is paused

    static Control* confirm(Node* parent, const std::string& text, std::function<void()> on_yes,
                            const std::string& yes_text = "确定", const std::string& no_text = "取消");
    static Control* notice(Node* parent, const std::string& title, const std::string& text,
                           const std::string& ok_text = "知道了");
    // A short golden message, `y` px below the top.
    static void flash(Node* parent, const std::string& text, double seconds = 1.8, double y = 70);

    static std::string gold_text(double n);  // 1,234,567
};

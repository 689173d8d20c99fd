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

// The common style of all menus: colours, textures, and functions that create styled controls. `size` is a font size in
// px. Functions with a `parent` add the new control to it; the other controls must be added by the caller.
class UiKit {
public:
    // The comments name the main uses of each colour.

    static constexpr Color BG = Color::hex(0x0e0a09);  // background of full screens
    static constexpr Color PANEL{0.09, 0.07, 0.06, 0.94};
    static constexpr Color BORDER = Color::hex(0x5a3a2a);
    static constexpr Color TEXT = Color::hex(0xd8ccb0);
    static constexpr Color DIM = Color::hex(0x8a7f6c);    // notes and locked values
    static constexpr Color RED = Color::hex(0xc0473a);    // errors, deaths
    static constexpr Color GOLD = Color::hex(0xd8b060);   // titles, gold, toasts
    static constexpr Color BLUE = Color::hex(0x6ab0e8);   // affixes
    static constexpr Color GREEN = Color::hex(0x60c060);  // active set bonuses
    static constexpr Color UP = Color::hex(0x70d070);     // improved values, good results
    static constexpr Color DOWN = Color::hex(0xe06050);   // reduced values, or things that aren't allowed
    static constexpr auto& QUALITY = QUALITY_COLORS;
    static constexpr double PANEL_MARGIN = 12, PANEL_CONTENT = 14, CORNER_OUT = 5;  // px
    static constexpr const char* DIR = "assets/ui/gothic/";

    // --- skin

    static Texture tex(const std::string& name);  // loads a texture from `DIR`
    // Returns a box that is drawn with a texture whose corners aren't stretched. `margin` is the size of the corners,
    // px; `content` is the distance between the edge and what is inside the box, px (-1: margin + 1).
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
    static Panel* inset(Vec2 least = {});  // looks like a recess in a panel
    static Label* label(const std::string& text, double size = 12, Color color = TEXT);
    // Creates a text that is broken into lines.
    static Label* paragraph(const std::string& text, double size = 12, Color color = TEXT, double min_width = 60);
    static Button* button(const std::string& text, double size = 12, double min_width = 0);
    static Button* toggle(const std::string& text, double size, bool on);  // a button that is switched on and off
    // Creates a golden button marked with "◆", which stands for a reward, usually for watching a video.
    static Button* ad_button(const std::string& text, double size = 12, double min_width = 0);
    static void make_main(Button* button);  // highlights a button as the most important one on its screen
    static Row* tabs(const std::vector<std::string>& names, int selected, std::function<void(int)> on_pick,
                     double size = 11);
    // Creates a thin frame, 64 x 64 px inside, with a picture or a region of it. The picture is enlarged by whole
    // factors only.
    static Panel* portrait(const Texture& picture, Rect region = {});
    // Adds a row with the portrait and an empty column beside it, and returns the column.
    static Column* text_beside(Node* parent, Panel* portrait);
    static Control* rule(const std::string& text = "");  // a horizontal line; with a text, a small heading instead
    static Control* spacer(bool vertical = false);
    static ColorBox* dim(double alpha = 0.6);  // darkens the whole parent and takes all touches on it

    // --- popups and messages, which also work while the game is paused

    static Control* confirm(Node* parent, const std::string& text, std::function<void()> on_yes,
                            const std::string& yes_text = "确定", const std::string& no_text = "取消");
    static Control* notice(Node* parent, const std::string& title, const std::string& text,
                           const std::string& ok_text = "知道了");
    // Shows a golden message for `seconds`, `y` px below the upper edge of `parent`. It replaces the previous one in
    // `parent`.
    static void flash(Node* parent, const std::string& text, double seconds = 1.8, double y = 70);

    static std::string gold_text(double n);  // for example "1,234,567"
};

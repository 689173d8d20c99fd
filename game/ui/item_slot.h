#pragma once
#include "engine/controls/control.h"
#include "engine/controls/shown.h"
#include "game/items/item.h"

// The square cell of every item grid. It shows one item, and the marks that its screen sets; it
// tells a tap from a long press and knows no rules.
class ItemSlot : public Control {
public:
    static constexpr double HOLD = 0.5;               // s, a long press
    static constexpr double DRAG_CANCEL = 6;          // px, beyond which it is neither

    explicit ItemSlot(double side = 24);

    const ItemRef& item() const { return _item; }
    void set_item(const ItemRef& item);               // again after it changed in place
    void set_material(const MaterialStack& stack);    // with its count
    bool filled() const { return _item || _stack; }
    void release();                                   // the press under way is neither a tap nor a long one

    Shown<bool> selected{this};                       // the screen's choice
    Shown<bool> unusable{this};                       // by this hero
    Shown<bool> silhouette{this};                     // known by its outline only
    Shown<bool> fit{this};                            // the choice would be worn here
    Shown<bool> will_remove{this};                    // wearing the choice takes this off
    Shown<bool> checked{this};                        // picked among many
    Shown<bool> faded{this};
    Shown<std::string> badge{this};                   // one character
    Shown<bool> glow{this};                           // of the set that is looked for
    Shown<Texture> empty_icon{this};
    Shown<std::string> empty_text{this};
    Shown<int> count{this, -1};                       // -1: none
    Shown<double> icon_scale{this, 1.0};

    Signal<> pressed, long_pressed;
    bool touchable() const override { return true; }

protected:
    void _pointer(PointerEvent& event) override;
    void _draw(Canvas& canvas) override;

private:
    void _frame(double delta) override;
    void _draw_item(Canvas& canvas, Rect all);
    void _draw_marks(Canvas& canvas, Rect all);
    std::string _name() const;

    ItemRef _item;
    bool _stack = false;
    std::string _stack_name;
    Texture _icon;
    uint32_t _seen = 0;                               // what of the item can be seen, in short
    bool _held = false, _sent = false;
    double _held_time = 0, _clock = 0;
    Vec2 _press;
};

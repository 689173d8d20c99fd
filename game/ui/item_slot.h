#pragma once
#include "engine/controls/control.h"
#include "engine/controls/visible_field.h"
#include "game/items/item.h"

// A square slot that shows one item or a stack of materials. The screen sets its marks and decides what a tap or a long
// press does.
class ItemSlot : public Control {
public:
    static constexpr double HOLD = 0.5;       // duration of a long press, s
    static constexpr double DRAG_CANCEL = 6;  // px; if the finger moves farther, it is neither a tap nor a long press

    explicit ItemSlot(double side = 24);

    const ItemRef& item() const { return _item; }
    void set_item(const ItemRef& item);             // call it again after the item has changed
    void set_material(const MaterialStack& stack);  // also shows the number of pieces
    bool filled() const { return _item || _stack; }
    void release();  // the current press no longer counts as a tap or long press

    VisibleField<bool> selected{this};     // the player has selected the slot's item
    VisibleField<bool> unusable{this};     // the hero can't wear the item now
    VisibleField<bool> silhouette{this};   // shown as a dark shape only
    VisibleField<bool> fit{this};          // the selected item could be worn in this slot
    VisibleField<bool> will_remove{this};  // wearing the selected item would take this one off
    VisibleField<bool> checked{this};      // ticked in a multiple selection
    VisibleField<bool> faded{this};
    VisibleField<std::string> badge{this};  // a single character, shown in the upper right corner
    VisibleField<bool> glow{this};          // the item belongs to the highlighted set
    VisibleField<Texture> empty_icon{this};
    VisibleField<std::string> empty_text{this};
    VisibleField<int> count{this, -1};  // number of pieces; -1: shows the item level instead, if there is one
    VisibleField<double> icon_scale{this, 1.0};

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
    uint32_t _seen = 0;  // hash of the item's visible properties; the slot is redrawn if it changes
    bool _held = false;
    bool _sent = false;  // the long press has been reported
    double _held_time = 0, _clock = 0;
    Vec2 _press;
};

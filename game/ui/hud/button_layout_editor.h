#pragma once
#include "game/ui/hud/button_layout.h"
#include "game/ui/ui_kit.h"

// The screen on which the player drags the stick and the buttons to new positions. Controls can't
// be placed on top of each other.
class ButtonLayoutEditor : public Control {
public:
    // px; how far outside a control a touch still grabs it, and the smallest gap between two controls.
    static constexpr double HIT_PAD = 6, GAP = 2;
    Signal<> closed;

protected:
    void _enter() override;
    void _pointer(PointerEvent& event) override;
    void _draw(Canvas& canvas) override;

private:
    struct Piece {
        Id id;
        Vec2 center;
        double radius = 0;
        Ref<Control> picture;
    };
    bool _overlaps(const Piece& piece) const;
    void _place(Piece& piece);
    void _say(const std::string& text);
    void _restore_defaults();
    void _leave();

    Vec2 _screen;
    std::vector<Piece> _pieces;
    std::vector<Rect> _fixed;
    Row* _bar = nullptr;
    Label* _message = nullptr;
    Piece* _grabbed = nullptr;
    Vec2 _grab, _start;
    bool _blocked = false;
};

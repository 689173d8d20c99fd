#pragma once
#include "engine/controls/label.h"

#include <functional>

// A dialog in which the player types a whole number between two limits.
class NumberPad : public Control {
public:
    static constexpr int DIGITS = 7;
    static NumberPad* open(Node* parent, const std::string& title, const std::string& tip, int now, int low, int high,
                           std::function<void(int)> on_ok);
    int value() const;
    void ok();
    void cancel();
    const std::string& typed() const { return _typed; }

private:
    void _type(const std::string& typed);
    void _show();
    int _low = 0, _high = 0, _now = 0;
    std::string _typed;
    bool _fresh = true;  // nothing has been typed yet: the first digit replaces the number that is shown
    std::function<void(int)> _on_ok;
    Label *_display = nullptr, *_tip = nullptr;
};

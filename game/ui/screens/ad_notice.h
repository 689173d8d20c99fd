#pragma once
#include "game/ui/screens/overlay.h"

// Before a rewarded video: what it earns, and how one gets it.
class AdNotice : public Overlay {
public:
    std::string reward, bonus;                       // bonus: what the day's videos bring besides
    int left = -1;                                   // times today; -1: no limit
    bool free = false;                               // no more videos today
    Signal<bool> answered;                           // whether he wants it; the notice is gone then

protected:
    void _build() override;
    void _back() override { _answer(false); }

private:
    void _answer(bool wanted);
};

#pragma once
#include "game/core/gg.h"
#include "game/ui/screens/overlay.h"

// The question before a rewarded video: what the player gets, and under which conditions.
class AdNotice : public Overlay {
public:
    explicit AdNotice(const Gg::Question& question) : _question(question) {}

protected:
    void _build() override;
    void _back() override { Gg::answer(false); }

private:
    Gg::Question _question;
};

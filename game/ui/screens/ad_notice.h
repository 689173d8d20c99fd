#pragma once
#include "game/core/gg.h"
#include "game/ui/screens/overlay.h"

// Offers the player a reward, usually for watching a video, and explains the conditions.
class AdNotice : public Overlay {
public:
    explicit AdNotice(const Gg::Question& question) : _question(question) {}

protected:
    void _build() override;
    void _back() override { Gg::answer(false); }

private:
    Gg::Question _question;
};

#pragma once
#include "game/ui/screens/overlay.h"

// The privacy policy, over whatever screen asked for it.
class PrivacyScreen : public Overlay {
public:
    static std::string text();
    void close() { queue_free(); }

protected:
    void _build() override;
    void _back() override { close(); }
};

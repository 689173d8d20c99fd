#pragma once
#include "game/ui/screens/overlay.h"

// Shows the privacy policy.
class PrivacyScreen : public Overlay {
public:
    static std::string text();
    void close() { queue_free(); }

protected:
    void _build() override;
    void _back() override { close(); }
};

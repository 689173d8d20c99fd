#pragma once
#include "game/ui/screens/overlay.h"

// Shows the privacy policy above the current screen.
class PrivacyScreen : public Overlay {
public:
    static std::string text();
    void close() { queue_free(); }

protected:
    void _build() override;
    void _back() override { close(); }
};

#pragma once
#include "game/ui/screens/ui_screen.h"

// The town's merchant.
class MerchantScreen : public UiScreen {
public:
    static int potion_price() { return 1; }
    static void refresh_stock() {}
};

#pragma once
#include "game/items/item.h"
#include "game/ui/screens/ui_screen.h"

class GambleCard;

// The gambler's tent: the player buys an unknown item of a chosen type, and a card reveals it.
class GambleScreen : public UiScreen {
public:
    GambleScreen() { title = "赌博"; }

protected:
    void _build() override;

private:
    static std::string _price_text(int part);
    void _refresh();
    void _offer_free();
    void _gamble(int part);
    void _show_item();

    int _last_part = -1;  // type of the last item bought: its index in `Gamble::PARTS`; -1: nothing bought yet
    ItemRef _item;
    GambleCard* _card = nullptr;
    std::vector<Label*> _prices;
    Button *_again_button = nullptr, *_details_button = nullptr, *_ad_button = nullptr;
};

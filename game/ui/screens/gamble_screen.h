#pragma once
#include "game/items/items.h"
#include "game/ui/screens/ui_screen.h"

class GambleCard;

// The gambler's tent: gold for a kind of gear, and a card that shows what it became.
class GambleScreen : public UiScreen {
public:
    struct Part {
        Id slot;
        std::string name;
        double units = 0;                            // of price, at the hero's level
    };
    static const std::vector<Part> PARTS;
    static int part_price(int part);

    GambleScreen() { title = "赌博"; }

protected:
    void _build() override;

private:
    static bool _free();                             // the next one costs nothing
    std::string _price_text(int part) const;
    void _refresh();
    void _offer_free();
    void _gamble(int part);
    void _show_item();

    Random _random;
    int _last = -1;                                  // part
    ItemRef _item;
    GambleCard* _card = nullptr;
    std::vector<Label*> _prices;
    Button *_again = nullptr, *_look = nullptr, *_ad = nullptr;
};

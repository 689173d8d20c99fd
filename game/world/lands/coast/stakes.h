#pragma once
#include "game/world/lands/land_part.h"

class BoundStake;

// The stakes along the causeway, and the number of people saved from them.
class Stakes : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;

private:
    void _tell();  // shows the number of people saved below the tide's status line
    void _on_freed();
    void _on_drowned();
    void _on_flooded();
    void _on_hurt(double damage);
    int _saved() const;
    std::vector<Ref<BoundStake>> _stakes;
    Ref<Level> _level;
};

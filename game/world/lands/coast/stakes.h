#pragma once
#include "game/world/lands/land_part.h"

class BoundStake;

// Places people who are tied to stakes along the causeway (`BoundStake`), and counts those that the hero saves.
class Stakes : public LandPart {
public:
    void settle(Level& level, Random& affixes) override;
    void live(double delta, Player* hero) override;

private:
    void _show_saved();  // shows below the tide's status line how many people are saved
    void _on_freed();
    void _on_drowned();
    void _on_flooded();
    void _on_hurt(double damage);
    int _saved() const;
    std::vector<Ref<BoundStake>> _stakes;
    Ref<Level> _level;
};

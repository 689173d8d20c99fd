#include "game/actors/player/player.h"
#include "game/actors/player/powers/power.h"

namespace {

// The hero can't drink potions, and `Player::heal()` has no effect. The life that his minions steal heals him instead
// of them (see `Minion::heal()`).
class BoneBody : public Power {
public:
    using Power::Power;
    bool no_healing() const override { return true; }
    std::string potion_refusal() const override { return "白骨之躯：不能喝药"; }
};

}  // namespace

std::unique_ptr<Power> make_bone_body(Player* hero, Id id) { return std::make_unique<BoneBody>(hero, id); }

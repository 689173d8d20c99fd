#include "game/actors/player/skills/necro/raised_dead.h"
#include "game/bodies/body_animator.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_spell.h"

namespace {

// The three skills that summon minions: skeleton warriors, skeleton archers, and a bone golem. One cast summons
// skeletons until the hero has as many as he may have, or too little mana for another one. If he already has as many,
// a new skeleton replaces the oldest. There is only one golem; the skill's long cooldown starts when it dies.
class NecroRaise : public Spell {
public:
    // STAGGER: s between two skeletons. RING: px, roughly their distance from the hero.
    static constexpr double STAGGER = 0.08, RING = 26;

    NecroRaise(Player* player, Id id) : Spell(player, id) {
        if (id == "raise_archer"_id)
            _kind = "archer"_id;
        else if (id == "bone_golem"_id)
            _kind = "golem"_id;
    }

    double current_cooldown() const override { return _golem() ? 1 : 0; }
    double cooldown_ratio() const override { return _wait > 0 ? std::min(cd_left / _wait, 1.0) : 0; }
    void begin(SkillAim aim) override {
        Spell::begin(aim);
        _wait = total_cooldown();
    }

    void release(SkillAim) override {
        Vec2 here = player->global_position();
        if (_golem()) {
            summon(here + Vec2(22 * player->facing, 4));
            return;
        }
        int room = std::max(_max_count() - int(raised_dead::alive(_kind).size()), 1);
        summon(_spot(0, room));
        for (int i = 1; i < room; i++) {
            if (!affordable())
                break;
            player->spend_resource(price());
            player->later(STAGGER * i, [this, i, room] { summon(_spot(i, room)); });
        }
    }

    Minion* summon(Vec2 at) override {
        std::vector<Minion*> mine = raised_dead::alive(_kind);
        for (size_t i = 0, most = size_t(_max_count()); mine.size() - i >= most; i++)
            mine[i]->collapse();
        Minion* minion = raised_dead::summon(this, _kind, at);
        at = minion->global_position();
        if (_golem()) {
            minion->died.connect(this, [this](Actor*) { cd_left = _wait = val("cd"_id) * player->cd_mult(); });
            Sfx::play("golem_rise"_id, -3, 0.05);
            FxArt::sigil(at, "bone"_id, 26, 0.8);
            FxArt::golem_rise(at);
            FxSpell::feel(1);
        } else {
            Sfx::play("raise_skeleton"_id, -4, 0.1);
            FxArt::sigil(at, "spirit"_id, 14, 0.5);
            FxArt::raise(at);
            GameFeel::kick({0, 1}, 1.5);
        }
        return minion;
    }

    void refresh_minions() override {
        auto [life, damage] = raised_dead::minion_stats(this);
        for (Minion* minion : raised_dead::alive(_kind)) {
            if (minion->skill != this)
                continue;
            if (level() > 0)
                minion->apply(life, damage);
            else
                minion->collapse();  // unlearned, or the hero has taken off the gear that gave him the skill
        }
    }

protected:
    void _windup(SkillAim aim) override {
        Spell::_windup(aim);
        if (player->anim->poses.count("summon"_id))
            player->set_pose("summon"_id);
    }

private:
    bool _golem() const { return _kind == "golem"_id; }

    int _max_count() const {
        if (_golem())
            return 1;
        bool archer = _kind == "archer"_id;
        return int(val("count"_id)) + int(player->mstat("minion_count"_id)) +
               (!archer && player->has_effect("skel_shield"_id)) +
               (archer ? player->full_effect("legion_count"_id) : player->has_effect("legion_count"_id)) +
               player->has_effect("bone_robe"_id);
    }

    // Returns the position of the skeleton number `i` of `room` new ones. They form a half circle: warriors in front of
    // the hero, archers behind him. The first one stands in its middle.
    Vec2 _spot(int i, int room) const {
        double side = (i + 1) / 2 * (i % 2 ? 1 : -1);
        double angle = (_kind == "archer"_id ? PI : 0) + side * PI / std::max(room, 2);
        return player->global_position() + Vec2(std::cos(angle) * player->facing, std::sin(angle) * 0.6) * RING +
               Vec2(0, 4);
    }

    Id _kind = "warrior"_id;  // kind of the minions
    double _wait = 0;         // full length of the current cooldown, s
};

}  // namespace

std::unique_ptr<Skill> make_necro_raise(Player* player, Id id) { return std::make_unique<NecroRaise>(player, id); }

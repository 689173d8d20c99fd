// How the fallen king scatters, comes back, and dies.
#include "game/actors/monsters/act7/king/fallen_king.h"
#include "game/actors/monsters/act7/king/king_part.h"
#include "game/actors/player/player.h"
#include "game/bodies/body_animator.h"
#include "game/combat/bone_storm.h"
#include "game/core/crash_trail.h"
#include "game/core/game_feel.h"
#include "game/core/sfx.h"
#include "game/fx/chance.h"
#include "game/fx/fx_art.h"
#include "game/fx/fx_lib.h"
#include "game/fx/in_air/fx_atmos.h"
#include "game/world/lands/stages/bone_palace.h"

using chance::from;

namespace {
struct Piece {
    Id kind;
    Vec2 at;  // px from his feet
};
const std::vector<Piece>& pieces() {
    static const std::vector<Piece> PIECES = {
        {"king_head", {0, -72}}, {"king_body", {0, -32}}, {"king_legs", {0, 0}}, {"king_hand", {34, -24}}};
    return PIECES;
}
constexpr int CALLING = 3;           // the first three pieces can bring him back, the hand can't
constexpr double FLIES_BACK = 0.55;  // s from the moment at which his parts fly back until he stands up
}  // namespace

void FallenKing::die() {
    if (dead || _scattered)
        return;
    _final ? StageBoss::die() : _scatter();
}

// Changes nothing while the king is scattered: if the hero leaves through a portal, he finds the parts when he returns.
void FallenKing::_reset_ai() {
    if (!_scattered)
        StageBoss::_reset_ai();
}

void FallenKing::_scatter() {
    constexpr double APART = 1.2 * TILE;
    CrashTrail::note(title() + "散架");
    _clear_statuses();
    stun_left = fear_left = 0;
    clear_telegraphs();
    _reset_ai();
    _scattered = true;
    _scattered_time = 0;
    _rising = -1;
    hide_away(true);
    life = prm("reform_life"_id) * max_life;
    Vec2 here = global_position();
    Sfx::play("skeleton_collapse"_id);
    Sfx::play("fallen_king_roar"_id, -4);
    GameFeel::shake(0.7);
    FxLib::glow(center(), 50, BoneStorm::SOUL);
    FxArt::chunks(center(), "bone"_id, 10, {60, 140}, {80, 160});
    FxArt::ring(here, "bone"_id, 2.4 * TILE);

    // The hand flies roughly towards the hero, the other parts to the other three sides.
    Player* hero = _player();
    double toward = hero && dist_to(hero) > 1 ? (hero->global_position() - here).angle() : chance::angle();
    std::vector<Vec2> taken{here};
    for (size_t i = 0; i < pieces().size(); i++) {
        double angle = toward + (int(i) < CALLING ? TAU * double(i + 1) / 4 : 0) + from(-0.3, 0.3);
        Vec2 to;
        for (int tries = 0; tries < 8; tries++, angle += 0.5) {
            to = here + Vec2::from_angle(angle) * from(tiles("scatter_min"_id), tiles("scatter_max"_id));
            to = Combat::nearest_walkable(to);
            if (std::ranges::all_of(taken, [to](Vec2 other) { return other.distance_to(to) > APART; }))
                break;
        }
        taken.push_back(to);
        _throw_part(i, to);
    }
}

void FallenKing::_throw_part(size_t i, Vec2 to) {
    const Piece& piece = pieces()[i];
    auto* part = dynamic_cast<KingPart*>(_add_minion(piece.kind, global_position()));
    if (!part)
        return;
    part->set_position(global_position() + Vec2(piece.at.x * facing, 0));
    part->king = this;
    part->damage_mult = damage_mult;
    part->set_facing(facing);
    part->fly_out(to, -piece.at.y);
    _parts.push_back(part);
}

// Called in each tick while he is scattered. His parts bring him back after a while. If head, body and legs are
// destroyed, he dies.
void FallenKing::_reassemble(double delta) {
    if (_rising >= 0) {
        _rising -= delta;
        if (_rising < 0)
            _rise();
        return;
    }
    std::erase_if(_parts, [](const Ref<KingPart>& part) { return !part || part->dead || part->is_freeing(); });
    int standing = int(std::ranges::count_if(_parts, [](const Ref<KingPart>& part) { return part->revives_king(); }));
    if (standing == 0) {
        _scattered = false;
        _final = true;
        life = 0;
        return die();
    }
    _scattered_time += delta;
    double share = std::min(_scattered_time / prm("reform_time"_id), 1.0);
    for (const Ref<KingPart>& part : _parts)
        part->revival = share;
    life = std::max(prm("reform_life"_id) * max_life * standing / CALLING, 1.0);
    if (due(_beat, delta, 0.12) && on_screen() && FxAtmos::n(1) > 0)
        FxAtmos::motes(global_position(), 14, share > 0.5 ? 3 : 1, "cold"_id, 0.1, 30 + 40 * share);
    if (share < 1)
        return;
    CrashTrail::note(title() + "重组 " + std::to_string(standing));
    for (const Ref<KingPart>& part : _parts)
        part->recall(global_position());
    _parts.clear();
    _rising = FLIES_BACK;
    Sfx::play("bones_reform"_id);
}

void FallenKing::_rise() {
    constexpr double STANDS = 1;  // s for which he stands still after he has formed again
    _scattered = false;
    _rising = -1;
    hide_away(false);
    set_cooldown("skill"_id, prm("first_skill"_id));
    set_cooldown("blow"_id, STANDS + 0.2);
    anim->flash(0.3, BoneStorm::SOUL_HI);
    anim->kick(0, 4);
    FxArt::ring(global_position(), "cold"_id, 2.8 * TILE);
    FxLib::glow(center(), 60, BoneStorm::SOUL);
    GameFeel::shake(0.6);
    Sfx::play("fallen_king_roar"_id);
    announce("recover"_id, STANDS, {}, nullptr);
}

void FallenKing::_death_show() {
    constexpr double GOES = 1.4;  // s that his lights take to fade
    if (BonePalace::current)
        BonePalace::current->arm(false);
    for (const Ref<KingPart>& part : _parts)
        if (part && !part->dead) {
            part->king = nullptr;
            part->life = 0;
            part->die();
        }
    _parts.clear();
    visual->hide();
    shadow->hide();
    Sfx::play("fallen_king_death"_id);
    GameFeel::shake(0.8);
    GameFeel::flash({0.7, 0.85, 1}, 0.3);
    FxLib::glow(center(), 70, BoneStorm::SOUL);
    FxArt::ring(global_position(), "cold"_id, 3.2 * TILE);
    FxArt::bits(center(), "cold"_id, "spark"_id, 30, {80, 200}, {0.4, 0.9});
    FxAtmos::smoke(global_position(), 1.6 * TILE, 18, 1, FxAtmos::HAZE["cold"_id]);
    _lights_out(GOES);
}

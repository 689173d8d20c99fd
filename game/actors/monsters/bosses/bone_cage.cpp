#include "game/actors/monsters/bosses/bone_cage.h"

#include "game/actors/player/player.h"

void BoneCage::_setup() {
    layer = mask = 0;
    walks = revivable = false;
    knockback_resist = 1;
}

void BoneCage::_after_move(double delta) {
    Player* hero = _player();
    if (!hero)
        return queue_free();
    set_position(hero->position() + Vec2(0, 1));
    hero->caged = _holds_hero = true;
    _age += delta;
    if (_age >= LIFETIME)
        take_damage({_damage_per_hit(), false, position()});
}

void BoneCage::_release_hero() {
    if (auto* hero = dynamic_cast<Player*>(Combat::player.get()); hero && std::exchange(_holds_hero, false))
        hero->caged = false;
}

void BoneCage::_on_died() {
    _release_hero();
    Monster::_on_died();
}

void BoneCage::_exit() {
    _release_hero();
    Monster::_exit();
}

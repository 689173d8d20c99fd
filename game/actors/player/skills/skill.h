#pragma once
#include "engine/canvas/picture.h"
#include "engine/tree/object.h"
#include "engine/values/geometry.h"
#include "engine/values/id.h"

#include <string>

class Player;

// One action of the hero, with its cooldown and its price.
class Skill : public Object {
public:
    enum Aim : uint8_t { TAP, POINT, DIRECTION, HOLD };

    Skill(Player* player, Id id) : player(player), id(id) {}
    Player* player;
    Id id;
    std::string display_name, short_name;
    Aim aim = TAP;
    double cd_left = 0;                           // s
    bool glow_ready = false;                      // its button flashes when it can be paid again
    bool active = false, recovering = false;

    virtual bool affordable() const { return true; }
    virtual int badge() const { return -1; }      // charges; -1 none
    virtual bool lit() const { return false; }
    virtual double cooldown_ratio() const { return 0; }

    Texture icon() const { return icon_for(id); }
    static Texture icon_for(Id skill) { return Texture::load("assets/icons/skills/" + skill.text() + ".png"); }
};

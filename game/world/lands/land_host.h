#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/random.h"
#include "engine/values/value.h"

#include <functional>
#include <string>

class Hud;
class Level;
class LightSource;
class Player;
class Population;
class QuestObject;

// The game as a land's parts see it: what they may ask of it and set going in it. World is their host.
class LandHost {
public:
    virtual ~LandHost() = default;

    virtual bool playing(const Level* level) const = 0;                       // the hero is there, and it isn't parked
    virtual Player* hero() const = 0;
    virtual LightSource* hero_light() = 0;                                    // by which he sees; each level begins with its usual one
    virtual Hud& screen() = 0;                                                // toasts, walking by itself, offers
    virtual Population& people() = 0;                                         // whoever is against the hero
    virtual Random& chance() = 0;                                             // for all that isn't part of a map

    virtual void speak(const std::string& who, const std::string& role, const List& lines, Color color,
                       std::function<void()> then = nullptr, Id face = {}) = 0;      // as soon as nothing else is open
    virtual void tell(const std::string& title, const std::string& text) = 0;        // a page to read, likewise
    virtual void refresh_goal() = 0;                                          // what there is to do has changed
    virtual QuestObject* place_object(Level* where, Id kind, Vec2 at, bool used = false) = 0;
    virtual void quest_update() = 0;                                          // after a change of a flag or a quest item
    virtual void move_party(Vec2 to) = 0;                                     // the hero and all who follow him, within the level
    virtual void clear_effects() = 0;                                         // whatever blows and spells have left
};

#pragma once
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <string>

class Monster;
class QuestItem;
class QuestObject;
class World;

// What of the story the hero comes upon in the land: things he walks up to (quest_finds_objects.cpp),
// things that lie about, and what the fallen leave for it.
class QuestFinds {
public:
    explicit QuestFinds(World* world) : _world(world) {}
    void tick();                                     // takes and uses whatever he has reached
    void fallen(Monster* monster);                   // drops what the story still wants from it

private:
    void _drop_quest_item(Id kind, Vec2 at);
    void _pickup_quest_items();
    void _pick_quest_item(QuestItem* item);
    void _take_relic(int i);
    void _read(const std::string& who, const std::string& role, const List& lines, Color color);

    void _check_quest_objects();
    std::string _object_locked(const QuestObject* object) const;
    void _use_object(QuestObject* object);
    void _ring_bell(Vec2 beside);
    void _open_sluice(int n);
    void _open_damper(int n);

    World* _world;
    int64_t _locked_toast_ms = 0;                    // until then he isn't told again that something is locked
};

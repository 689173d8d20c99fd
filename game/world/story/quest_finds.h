#pragma once
#include "engine/tree/node.h"
#include "engine/values/color.h"
#include "engine/values/geometry.h"
#include "engine/values/value.h"

#include <string>

class Blessings;
class Monster;
class Popups;
class QuestItem;
class QuestObject;
class Spoils;
struct Scene;

// Handles everything that the hero finds for quests: objects that he uses (quest_finds_objects.cpp), quest items on the
// ground, and quest items that monsters drop.
class QuestFinds : public Node {
public:
    QuestFinds(Scene& scene, Popups& popups, Blessings& blessings, Spoils& spoils)
        : _scene(scene),
          _popups(popups),
          _blessings(blessings),
          _spoils(spoils) {}
    Signal<> story_changed;  // emitted after changes that can affect quests, such as a found item
    void tick();             // lets the hero pick up quest items and use quest objects near him
    // Call it when a monster has died: drops the quest items that the hero still needs from it.
    void monster_died(Monster* monster);

private:
    void _drop_quest_item(Id kind, Vec2 at);
    void _pickup_quest_items();
    void _pick_quest_item(QuestItem* item);
    void _take_relic(int i);
    void _show_text(const std::string& who, const std::string& role, const List& lines, Color color);

    void _check_quest_objects();
    std::string _object_locked(const QuestObject* object) const;
    void _use_object(QuestObject* object);
    void _ring_bell(Vec2 beside);
    void _open_sluice(int n);
    void _open_damper(int n);

    Scene& _scene;
    Popups& _popups;
    Blessings& _blessings;
    Spoils& _spoils;
    int64_t _locked_toast_ms = 0;  // `Clock::ms()` until which no other toast about a locked object is shown
};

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

// What of the story the hero comes upon in the land: things he walks up to (quest_finds_objects.cpp),
// things that lie about, and what the fallen leave for it.
class QuestFinds : public Node {
public:
    QuestFinds(Scene& scene, Popups& popups, Blessings& blessings, Spoils& spoils)
        : _scene(scene), _popups(popups), _blessings(blessings), _spoils(spoils) {}
    Signal<> story_moved;                            // a flag or a thing of the story has changed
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

    Scene& _scene;
    Popups& _popups;
    Blessings& _blessings;
    Spoils& _spoils;
    int64_t _locked_toast_ms = 0;                    // until then he isn't told again that something is locked
};

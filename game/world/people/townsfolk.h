#pragma once
#include "engine/tree/node.h"
#include "game/defs/quest_defs.h"

#include <functional>
#include <unordered_map>
#include <vector>

class Level;
class MapGrid;
class Popups;
class TownNpc;
struct Scene;

// The people of the towns: who is there at this point of the story and where he stands, what they call
// to the hero and to each other, and how they all come together when there is something to tell him.
class Townsfolk : public Node {
public:
    Townsfolk(Scene& scene, Popups& popups) : _scene(scene), _popups(popups) {}
    Signal<> story_moved;                            // they have told him what they had to tell

    void place(Level* town);                         // while it is built
    void tick_homes();                               // who has come, left or moved meanwhile
    void tick_barks(double delta);

    // --- gatherings: everybody comes to his place, then they speak in turn
    void gather();                                   // if the story has something to tell him here, until he has heard it
    void ending_show(std::function<void()> then);    // the last one
    bool gathering() const { return !_show_spots.empty(); }

private:
    struct Home {
        Cell cell;
        bool still = false, any = false;             // he doesn't stroll; he has one
    };
    bool _npc_shown(Id npc, Id town) const;
    Home _npc_home(Id npc, Id town, const MapGrid* grid) const;
    void _leave(TownNpc& npc) const;
    Rect _seen_rect() const;                         // what the player sees of the town

    // From two places come those whom he can't see.
    void _town_show(const QuestDefs::Spots& spots, const List& lines, const Cell (&from)[2], std::function<void()> on_end = nullptr);
    void _join_show();
    void _show_line(int line);
    void _show_finish();

    bool _bark(TownNpc* npc);
    bool _chat();

    Scene& _scene;
    Popups& _popups;
    QuestDefs::Spots _show_spots;                    // of the gathering under way
    List _show_lines;
    Id _show_town;
    std::function<void()> _show_end;
    double _bark_t = 4;                              // s
    std::unordered_map<Id, double> _bark_near;       // s until he may greet again
};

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

// Controls the people of the towns. It decides who is in a town at this point of the story, and where, and
// which short lines (barks) they say to the hero and to each other. It also runs gatherings, at which they
// come together to tell the hero something.
class Townsfolk : public Node {
public:
    Townsfolk(Scene& scene, Popups& popups) : _scene(scene), _popups(popups) {}
    Signal<> story_changed;  // emitted at the end of every gathering

    void place(Level* town);  // call it while the town is built
    void tick_homes();        // lets people arrive, leave or move as the story goes on
    void tick_barks(double delta);

    // --- gatherings: people walk to fixed places, then speak one after the other
    void start_due_gathering();                               // starts a gathering if one is due in this town
    void start_ending_gathering(std::function<void()> then);  // the gathering after act 4's last boss
    bool is_gathering() const { return !_show_spots.empty(); }

private:
    struct Home {
        Cell cell;
        bool still = false, any = false;  // `still`: the person doesn't stroll there; `any`: false if there is no home
    };
    bool _npc_shown(Id npc, Id town) const;
    Home _npc_home(Id npc, Id town, const MapGrid* grid) const;
    void _leave(TownNpc& npc) const;
    Rect _visible_area() const;  // visible part of the town, px

    // Starts a gathering. People whom the player can't see start from one of the two places `from`.
    void _town_show(const QuestDefs::Spots& spots, const List& lines, const Cell (&from)[2],
                    std::function<void()> on_end = nullptr);
    void _walk_to_gathering();
    void _show_line(int line);
    void _end_gathering();

    bool _bark(TownNpc* npc);
    bool _chat();

    Scene& _scene;
    Popups& _popups;
    QuestDefs::Spots _show_spots;  // places of the people in the current gathering
    List _show_lines;
    Id _show_town;
    std::function<void()> _show_end;
    double _bark_t = 4;                         // s until the next bark
    std::unordered_map<Id, double> _bark_near;  // s until the person may greet the hero again
};

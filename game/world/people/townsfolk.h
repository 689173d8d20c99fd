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

// Controls the people of the towns. It decides who is in a town at this point of the story, and where. It lets them say
// short lines (barks) to the hero and to each other. It also runs gatherings, at which they come together to tell the
// hero something.
class Townsfolk : public Node {
public:
    Townsfolk(Scene& scene, Popups& popups) : _scene(scene), _popups(popups) {}
    Signal<> story_changed;  // emitted at the end of every gathering

    void place(Level* town);  // adds the people; call it while the town is built
    void tick_homes();        // lets people arrive, leave or move as the story goes on
    void tick_barks(double delta);

    // --- gatherings: people walk to fixed places, then speak one after the other

    void start_due_gathering();  // starts a gathering if the story wants one in this town now
    void start_ending_gathering(std::function<void()> then);  // starts the gathering at the end of act 4
    bool is_gathering() const { return !_show_spots.empty(); }

private:
    struct Home {
        Cell cell;
        bool still = false;   // the person doesn't stroll there
        bool exists = false;  // false if the tables give this person no home in the town, or one that is blocked
    };
    bool _npc_shown(Id npc, Id town) const;
    Home _npc_home(Id npc, Id town, const MapGrid* grid) const;
    void _leave(TownNpc& npc) const;
    Rect _visible_area() const;  // part of the town that is on the screen, px

    // Starts a gathering. People who are off the screen first appear in one of the two cells `from`.
    void _town_show(const QuestDefs::Spots& spots, const List& lines, const Cell (&from)[2],
                    std::function<void()> on_end = nullptr);
    void _walk_to_gathering();
    void _show_line(int line);
    void _end_gathering();

    bool _bark(TownNpc* npc);
    bool _chat();

    Scene& _scene;
    Popups& _popups;
    QuestDefs::Spots _show_spots;  // the cell of each person in the current gathering; empty if there is none
    List _show_lines;
    Id _show_town;
    std::function<void()> _show_end;
    double _bark_t = 4;                         // s until the next bark that isn't a greeting
    std::unordered_map<Id, double> _bark_near;  // s until the person may greet the hero again
};

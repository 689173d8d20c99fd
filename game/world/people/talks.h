#pragma once
#include "engine/tree/node.h"
#include "game/quests/quests.h"
#include "game/ui/screens/dialog_box.h"

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

class Popups;
class Townsfolk;
struct Scene;

// Handles dialogues with people: the greeting, the menu, and the effects of a talk on quests.
class Talks : public Node {
public:
    Talks(Scene& scene, Popups& popups, Townsfolk& townsfolk) : _scene(scene), _popups(popups), _townsfolk(townsfolk) {}
    void open_npc(Id npc, Id facility = {});

    Signal<const TalkResult&>
        talk_finished;            // emitted when a talk was heard to its end; the receiver applies its effects
    Signal<Id> facility_opened;   // emitted with the id of a workplace that the player wants to use
    Signal<Id> travel_requested;  // emitted when the person sends the hero to that region
    Signal<> merc_revived;

private:
    struct Talk;  // the talk being shown
    void _finish_talk(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk);
    std::vector<DialogBox::Option> _menu(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk);
    void _revive(DialogBox* box);  // revives the mercenary
    std::string _greeting(Id npc) const;
    // Opens the dialogue with a person who tells one tale after the other. `go`: text of the option that
    // starts the journey to the person's region, such as "上船". `won`: the fight in that region is won.
    void _open_teller(Id npc, bool won, const std::string& greeting, const std::string& go, List (*tale)(Id, int));
    void _open_sage();

    Scene& _scene;
    Popups& _popups;
    Townsfolk& _townsfolk;
    // Number of tales told so far. The key is the person's id, or the region's id once the fight there is
    // won, because other tales are told then.
    std::unordered_map<Id, int> _told;
};

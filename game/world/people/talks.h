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

// Opens and runs the dialogues with people: the greeting, the menu, and what the person says. `World` then applies the
// effects on quests.
class Talks : public Node {
public:
    Talks(Scene& scene, Popups& popups, Townsfolk& townsfolk) : _scene(scene), _popups(popups), _townsfolk(townsfolk) {}
    void open_npc(Id npc, Id facility = {});

    // Emitted when the player has read a talk to its end. The receiver applies its effects.
    Signal<const TalkResult&> talk_finished;
    Signal<Id> facility_opened;   // emitted with the id of a workplace that the player wants to use
    Signal<Id> travel_requested;  // emitted with the region to which the person takes the hero
    Signal<> merc_revived;

private:
    struct Talk;  // state of the open dialogue with a person
    void _finish_talk(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk);
    std::vector<DialogBox::Option> _menu(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk);
    void _revive(DialogBox* box);  // revives the mercenary, if the hero can pay for it
    std::string _greeting(Id npc) const;
    // Opens the dialogue with a person who tells tales, one at each talk, and can take the hero to a region. `go`: text
    // of the option for this journey, such as "上船". `won`: the hero has won the fight in that region.
    void _open_teller(Id npc, bool won, const std::string& greeting, const std::string& go, List (*tale)(Id, int));
    void _open_sage();

    Scene& _scene;
    Popups& _popups;
    Townsfolk& _townsfolk;
    // How many tales each person has told. The key is the person's id. Once the hero has won the fight in the person's
    // region, it is the region's id, because other tales are told then.
    std::unordered_map<Id, int> _told;
};

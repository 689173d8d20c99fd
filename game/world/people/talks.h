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

// Talking to somebody: how he greets the hero, his menu, and what follows from his words.
class Talks : public Node {
public:
    Talks(Scene& scene, Popups& popups, Townsfolk& townsfolk) : _scene(scene), _popups(popups), _townsfolk(townsfolk) {}
    void open_npc(Id npc, Id facility = {});

    Signal<const TalkResult&> heard;                 // to the end: now it counts
    Signal<Id> opened;                               // his workplace
    Signal<Id> leads_to;                             // he sends the hero to that region
    Signal<> merc_revived;

private:
    struct Talk;                                     // what is being said
    void _said(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk);
    std::vector<DialogBox::Option> _menu(DialogBox* box, Id npc, Id facility, const std::shared_ptr<Talk>& talk);
    void _revive(DialogBox* box);                    // the hired man who fell
    std::string _greeting(Id npc) const;
    // Somebody who tells his n-th tale, or sends the hero off with a word: "上船".
    void _open_teller(Id npc, bool won, const std::string& greeting, const std::string& go, List (*tale)(Id, int));
    void _open_sage();

    Scene& _scene;
    Popups& _popups;
    Townsfolk& _townsfolk;
    std::unordered_map<Id, int> _told;               // talks given by those who repeat themselves; by their land, once the fight there is won
};

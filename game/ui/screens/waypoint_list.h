#pragma once
#include "game/ui/screens/overlay.h"

#include <utility>
#include <vector>

class DragScroll;
class DragStrip;

// The popup in which the player chooses where to travel: an act, a region with a waypoint, and the difficulty.
// Regions that the hero can't reach yet are disabled. The difficulty tiers form three groups: story, nightmare and
// abyss. The popup emits `travel`; the receiver starts the journey.
class WaypointList : public Overlay {
public:
    Id current_region;
    Id focus;  // region that is selected at first, for example the target of a quest
    std::string focus_note;
    Signal<Id, int> travel;   // region, difficulty tier
    Signal<Id> region_shown;  // emitted when the details of a region are shown, so that its images can be loaded early
    Signal<> closed;

    void close() { closed.emit(); }

    // Returns where to travel for a quest in `region`, and a note for the player. That is `region` itself if the hero
    // can travel there, otherwise the last region before it that he can reach. The id is empty if there is none,
    // or if the act isn't open yet.
    static std::pair<Id, std::string> quest_pick(Id region);
    static bool act_open(int act);
    static bool can_go(Id region);

protected:
    void _build() override;
    void _pressed() override { close(); }
    void _back() override { close(); }

private:
    void _refresh();
    void _refresh_acts();
    void _refresh_maps();
    void _refresh_details();
    void _refresh_boss_finder();
    void _fit_tier();  // chooses a tier in which the selected act can be played
    void _refresh_tiers();
    void _add_abyss_row();
    void _pick_act(int act);
    void _pick_tier(int tier);
    void _pick_group(int group);
    std::string _tier_text() const;
    std::string _abyss_text(int layer) const;
    std::string _boss_text(const Dict& region) const;
    std::vector<Id> _maps() const;
    int _highest_tier(int group) const;  // highest tier of a group that is open for the hero; -1: none
    bool _can_play_in(int group) const;  // true if the selected act can be played in this group of tiers

    int _act = 0, _tier = 0;
    Id _region;
    // The tier that was selected before an act with `Act::anthology` switched the popup to the abyss. It is selected
    // again when the player chooses an act without `Act::anthology`. -1: none.
    int _story_tier = -1;
    bool _boss_mode = false, _with_tiers = false;
    DragStrip* _acts = nullptr;
    DragScroll* _scroll = nullptr;
    Row* _tiers = nullptr;
    Label* _tier_info = nullptr;
    Column *_list = nullptr, *_details = nullptr;
    Label *_title = nullptr, *_sub = nullptr, *_levels = nullptr, *_boss = nullptr, *_bonus = nullptr, *_note = nullptr,
          *_finder = nullptr;
    Button *_travel_button = nullptr, *_boss_button = nullptr;
};

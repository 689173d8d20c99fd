#pragma once
#include "game/ui/screens/overlay.h"

#include <utility>
#include <vector>

class DragScroll;
class DragStrip;

// All maps that the hero can travel to, act by act, and the difficulty at which he does. It writes
// nothing: whoever opened it travels.
class WaypointList : public Overlay {
public:
    Id current_region;
    Id focus;                                        // a region to begin with: where the quest leads
    std::string focus_note;
    Signal<Id, int> travel;                          // region, tier
    Signal<Id> considered;                           // a region that one looks at
    Signal<> closed;

    void close() { closed.emit(); }

    // Where to go for a quest's region: the nearest map that can be reached (none: an empty id) and
    // a remark.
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
    void _fit_tier();
    void _refresh_tiers();
    void _add_abyss_row();
    void _pick_act(int act);
    void _pick_tier(int tier);
    void _pick_group(int group);
    std::string _tier_text() const;
    std::string _abyss_text(int layer) const;
    std::string _boss_text(const Dict& region) const;
    std::vector<Id> _maps() const;
    int _top_of(int group) const;
    bool _allowed(int group) const;

    int _act = 0, _tier = 0;
    Id _region;
    int _story_tier = -1;                            // kept while a late act is looked at
    bool _boss_mode = false, _with_tiers = false;
    DragStrip* _acts = nullptr;
    DragScroll* _scroll = nullptr;
    Row* _tiers = nullptr;
    Label* _tier_info = nullptr;
    Column *_list = nullptr, *_details = nullptr;
    Label *_title = nullptr, *_sub = nullptr, *_levels = nullptr, *_boss = nullptr, *_bonus = nullptr, *_note = nullptr, *_finder = nullptr;
    Button *_go = nullptr, *_boss_button = nullptr;
};

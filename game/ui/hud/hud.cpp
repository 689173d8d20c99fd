#include "game/ui/hud/hud.h"

#include "game/actors/actor.h"

Hud::Hud() : Layer(1) {
    bars = add_child(new StatusBars);
    boss_bar = add_child(new BossBar);
    minimap = add_child(new Minimap);
    big_map = add_child(new BigMap);
    npc_labels = add_child(new NpcLabels);
    pickup_btn = add_child(new VirtualButton);
    talk_btn = add_child(new VirtualButton);
    _skills = add_child(new VirtualButton);
    for (Control* hidden : {(Control*)boss_bar, (Control*)big_map, (Control*)pickup_btn, (Control*)talk_btn, (Control*)_skills})
        hidden->hide();
}

void Hud::set_map(MapGrid* grid, const std::vector<uint8_t>& seen, bool exit_found) {
    minimap->set_map(grid, seen, exit_found);
}

void Hud::show_boss(const std::string& name, Actor* boss) {
    boss_bar->boss_name = name;
    boss_bar->boss = boss;
    boss_bar->set_visible(!name.empty());
}

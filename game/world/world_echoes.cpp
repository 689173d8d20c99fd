#include "engine/canvas/material.h"
#include "game/items/items.h"
#include "game/ui/hud/hud.h"
#include "game/ui/screens/echo_gate_screen.h"
#include "game/world/level.h"
#include "game/world/popups.h"
#include "game/world/things/echo_gate.h"
#include "game/world/world.h"

// The gate of echoes: choosing a door, and entering the echo behind it.

void World::open_echo_gate() {
    auto* screen = new EchoGateScreen;
    screen->open_door = _open_echo_door();
    screen->enter.connect(this, [this](Id door) {
        popups->close();
        _enter_echo(door);
    });
    popups->open_screen(screen);
}

Id World::_open_echo_door() const {
    for (Level* open : {_echo_level.get(), portal_level.get()})
        if (open && open->echo)
            return RegionDefs::get_def(open->region).id("door");
    return {};
}

void World::_enter_echo(Id door) {
    if (door && door == _open_echo_door()) {
        Level* open = _echo_level;
        if (!open)
            return _return_through_portal();
        _echo_level = nullptr;
        return _return_to(open, open->grid->start, " · 门开着，接着打");
    }
    const EchoDoor& to = EchoGate::door(door);
    if (!to)
        return;
    if (!EchoGate::unlocked(door)) {
        if (Items::material_count(to.key) <= 0)
            return hud->show_toast("没有" + Items::material_def(to.key).text("name", "钥匙"), 1.8);
        Items::add_material(to.key, -1);
        EchoGate::unlock(door);
    }
    go_to(to.first);
}

static Material::Shared wash_material() {
    static const Material::Code CODE = {.name = "echo_wash",
                                        .source = R"(
        void fragment(inout vec4 color) {
            float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114));
            float vivid = max(max(color.r, color.g), color.b) - min(min(color.r, color.g), color.b);
            float kept = smoothstep(0.3, 0.6, vivid);         // strong colours stay, such as those of flames
            color.rgb = clamp(mix(mix(color.rgb, vec3(grey), 0.5) * vec3(0.86, 0.93, 1.1), color.rgb, kept), 0.0, 1.0);
        })",
                                        .opaque = true,
                                        .large = true};
    return Material::make(CODE);
}

static const bool early = Material::early(wash_material);

std::shared_ptr<Material> World::_echo_material() { return wash_material(); }

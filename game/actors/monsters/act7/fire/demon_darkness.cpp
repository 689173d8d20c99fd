#include "game/actors/monsters/act7/fire/demon_darkness.h"

#include "game/bodies/actor.h"
#include "game/ground/light_source.h"
#include "game/ground/lighting.h"

// Name of the mark that keeps the radius and energy that a light had before the darkness.
static const char* const KEPT = "dark_keep";

static void fade(LightSource* light, double radius, double energy, double seconds) {
    if (!light->in_tree()) {
        light->radius = radius;
        light->energy = energy;
        return;
    }
    light->tween("dark"_id).to(seconds, [light, r = light->radius, e = light->energy, radius, energy](double t) {
        light->radius = lerp(r, radius, t);
        light->energy = lerp(e, energy, t);
    });
}

Color DemonDarkness::begin(Actor* hero, double seconds) {
    Lighting* night = Lighting::current && Lighting::current->enabled ? Lighting::current.get() : nullptr;
    Color ambient = night ? night->ambient : WHITE;
    if (night)
        night->fade_to(DARK, seconds);
    if (hero)
        for (Node* node : hero->children())
            if (auto* light = dynamic_cast<LightSource*>(node)) {
                if (!light->has_mark(KEPT))
                    light->set_mark(KEPT, List{light->radius, light->energy});
                fade(light, HERO_RADIUS, HERO_ENERGY, seconds);
            }
    return ambient;
}

void DemonDarkness::end(Actor* hero, Color ambient, double seconds) {
    if (Lighting::current)
        Lighting::current->fade_to(ambient, seconds);
    if (hero)
        for (Node* node : hero->children())
            if (auto* light = dynamic_cast<LightSource*>(node); light && light->has_mark(KEPT)) {
                List kept = light->mark(KEPT).list();
                light->clear_mark(KEPT);
                fade(light, kept[0].num(), kept[1].num(), seconds);
            }
}

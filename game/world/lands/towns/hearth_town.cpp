#include "game/world/lands/towns/hearth_town.h"

#include "game/quests/quests.h"
#include "game/world/lands/cold/snowfall.h"
#include "game/world/level.h"
#include "game/world/things/standing_sprite.h"

namespace {

constexpr Cell PORTRAIT{18, 9};
constexpr Cell SIGNPOSTS[] = {{16, 21}, {21, 21}, {15, 19}, {22, 19}};
constexpr Cell RESCUED[] = {{15, 11}, {21, 10}, {16, 13}, {20, 14}};

std::string picture(const std::string& name) { return "assets/quest/" + name + ".png"; }

}  // namespace

void HearthTown::build(Level& level) {
    _portrait = level.actors->add_child(new StandingSprite(picture("portrait_0"), MapGrid::center(PORTRAIT)));
    for (int i = 0; i < SIGNS; i++) {
        _signs[i] =
            level.actors->add_child(new StandingSprite(picture("town_signpost"), MapGrid::center(SIGNPOSTS[i])));
        _signs[i]->flip_h = i % 2;
    }
    // The person of the quest flag "ice_brother" turned to snow when the ice melted, and so isn't here.
    int rescued = std::min(Quests::item_count("ice_saved") - Quests::flag("ice_brother"), 4);
    for (int i = 0; i < rescued; i++)
        level.actors
            ->add_child(new StandingSprite(picture("rescued_" + std::to_string(i)), MapGrid::center(RESCUED[i])))
            ->flip_h = RESCUED[i].x > PORTRAIT.x;
    _weather = add_child(new Snowfall);
    _weather->rain = Quests::done("the_dawn");
    story_changed();
}

void HearthTown::story_changed() {
    int now = Quests::done("the_ledger");
    if (Quests::done("hunter_cabin"))
        now = 2;
    if (Quests::done("the_dawn"))
        now = 3;
    _portrait->set_image(picture("portrait_" + std::to_string(now)));
    for (int i = 0; i < SIGNS; i++)
        _signs[i]->set_visible(i < Quests::parts_given("signposts"));
}

void HearthTown::run(double delta) { _weather->drift(delta); }

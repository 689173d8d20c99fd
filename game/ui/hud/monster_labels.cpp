#include "game/ui/hud/monster_labels.h"

#include "engine/tree/tree.h"
#include "engine/values/text.h"
#include "game/actors/monsters/monster.h"
#include "game/actors/monsters/monster_affixes.h"
#include "game/actors/player/player.h"
#include "game/core/progression.h"
#include "game/fx/on_body/fx_number.h"
#include "game/ui/hud/loot_labels.h"

#include <algorithm>

std::string MonsterLabels::high_text(const Actor* actor) {
    auto* monster = dynamic_cast<const Monster*>(actor);
    auto* hero = static_cast<Player*>(Combat::player.get());
    int gap = monster && hero ? Progression::level_gap(monster->level, hero->level) : 0;
    return gap > Progression::GAP_FREE ? text::format("（高 %d 级）", {gap}) : "";
}

static bool named(const Monster* monster) {
    return (monster->elite || monster->champion) && monster->aware && monster->targetable() && !monster->is_boss();
}

struct Title {
    std::string text;
    Color color;
};
static Title title_of(const Monster* monster) {
    Title title{monster->def.text("name"_id), monster->elite ? MonsterLabels::COL_ELITE : MonsterLabels::COL_CHAMP};
    if (monster->has_mark("unique"_id))
        title = {monster->mark("unique"_id).text(), MonsterLabels::COL_UNIQUE};
    else if (!monster->elite)
        title.text = "冠军 · " + title.text;
    if (std::string high = MonsterLabels::high_text(monster); !high.empty())
        title = {title.text + high, MonsterLabels::COL_HIGH};
    return title;
}

void MonsterLabels::_exit() { FxNumber::name_areas.clear(); }

void MonsterLabels::_frame(double) {
    for (Node* node : tree().group_ref("enemies"_id))
        if (_drawn || named(static_cast<Monster*>(node)))
            return queue_redraw();
    if (_drawn)
        queue_redraw();
}

void MonsterLabels::_draw(Canvas& canvas) {
    constexpr float PACK = 40;  // px; a label isn't drawn if the same text is already shown within this distance
    _drawn = false;
    FxNumber::name_areas.clear();
    if (!world_viewport)
        return;
    Transform to_screen = world_viewport->screen_transform(), to_world = to_screen.inverse();
    Rect sight = Rect(Vec2(), size()).grow(-4);
    auto line = [&](Vec2 at, const std::string& text, double size, Color color) {
        canvas.text({std::round(at.x - Font::width(text, size) / 2), std::round(at.y)}, text, size, color, 1,
                    Color(BLACK, 0.85));
    };
    std::vector<Monster*> all;
    for (Node* node : tree().group_ref("enemies"_id))
        if (auto* monster = static_cast<Monster*>(node); !monster->is_freeing() && named(monster))
            all.push_back(monster);
    std::stable_partition(all.begin(), all.end(),
                          [](Monster* monster) { return monster->elite || monster->has_mark("unique"_id); });
    struct Written {
        Rect area;
        std::string text;
    };
    std::vector<Written> written{{_hero_on_screen(), ""}};  // begins with the hero, whom no name may cover
    for (Monster* monster : all) {
        double lift = monster->visual ? monster->visual->position().y : 0,
               grown = monster->bob ? monster->bob->scale().y : 1;
        Vec2 at = to_screen * (monster->global_position() + Vec2(0, lift - monster->body_height * grown - 9));
        auto is_hidden = [&] {
            Rect around{at.x - 30, at.y - 20, 60, 20};
            return !_on_screen(around) || !_covered.is_free(around, CoveredAreas::NAMES);
        };
        if (!sight.has(at) || is_hidden())
            continue;
        _drawn = true;
        auto [name, color] = title_of(monster);
        std::string affixes = MonsterAffixes::describe(monster);
        double wide = std::max(Font::width(name, SIZE_NAME), Font::width(affixes, SIZE_AFFIX)),
               high = affixes.empty() ? 12 : 22;
        for (Rect loot : _loot->important_plates())
            if (loot.overlaps({at.x - wide / 2, at.y - high, wide, high + 2}))
                at.y = loot.position.y - 4;
        Rect area(at.x - wide / 2, at.y - high, wide, high + 2);
        std::string text = name + affixes;
        auto shares_label = [&](const Written& other) {
            return other.text == text && other.area.grow(PACK).overlaps(area);
        };
        if (std::ranges::any_of(written, shares_label))
            continue;
        auto overlaps = [&area](const Written& other) { return other.area.overlaps(area); };
        for (auto other = written.begin(); (other = std::ranges::find_if(written, overlaps)) != written.end();) {
            at.y = other->area.position.y - 4;  // overlapping names are stacked
            area.position.y = float(at.y - high);
        }
        if (is_hidden())
            continue;
        written.push_back({area, text});
        FxNumber::name_areas.push_back({to_world * area.position, to_world * area.end() - to_world * area.position});
        // Darken the names of loot behind this one, otherwise neither text is readable.
        for (Rect loot : _loot->other_plates())
            if (loot.overlaps(area))
                canvas.rect(loot.intersection(area), Color(BLACK, 0.85));
        if (!affixes.empty()) {
            line(at, affixes, SIZE_AFFIX, COL_AFFIX);
            at.y -= 10;
        }
        line(at, name, SIZE_NAME, color);
    }
}

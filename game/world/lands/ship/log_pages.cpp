#include "game/world/lands/ship/log_pages.h"

#include "engine/canvas/sprite.h"
#include "engine/values/text.h"
#include "game/core/sfx.h"
#include "game/defs/quest_defs.h"
#include "game/world/lands/land_host.h"
#include "game/world/popups.h"

void LogPages::_set_up() {
    std::vector<Cell> cells = _ship->map->all('p');
    std::ranges::stable_sort(cells, {}, &Cell::x);
    for (size_t i = 0; i < cells.size(); i++) {
        _pages.emplace_back();
        if (!_ship->deeds.has("pages"_id, i))
            _pages[i] = _put('p', cells[i]);
    }
}

Vec2 LogPages::at(int page) const { return _pages[size_t(page)]->position(); }

void LogPages::live(double, Player*) {
    if (!_hero_on(Deck::CREW))
        return;
    for (size_t i = 0; i < _pages.size(); i++)
        if (_pages[i] && _hero_near(_pages[i]->position()))
            return _read(int(i));
}

void LogPages::_read(int page) {
    _pages[size_t(page)]->free_now();
    Sfx::play("pickup"_id);
    Dict words = QuestDefs::MIRROR_LAKE().dict("ship"_id).list("pages"_id).get(page).dict();
    std::vector<std::string> paragraphs;
    for (const Value& paragraph : words.list("text"_id))
        paragraphs.push_back(paragraph.text());
    host->popups->show_page(words.text("title"_id), text::join(paragraphs, "\n\n"));
    _ship->deeds.add("pages"_id, page);
}

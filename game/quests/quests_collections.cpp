#include "game/quests/quests.h"

#include "game/core/saves/save_manager.h"
#include "game/core/tiers.h"
#include "game/defs/quest_defs.h"
#include "game/quests/demon_avatars.h"

#include <algorithm>

// The part of `Quests` about collections (diary, letters, parts and relics) and permanent rewards.

namespace {

void add_once(List held, int i) {
    if (held.has(i))
        return;
    held.add(i);
    SaveManager::get().mark_dirty();
}

Dict chain_of(Id chain) { return QuestDefs::PART_CHAINS().dict(chain); }
Id numbered(const std::string& prefix, int i) { return prefix + std::to_string(i); }

}  // namespace

bool Quests::has_page(int i) { return items().list("diary_pages"_id).has(i); }
void Quests::add_page(int i) { add_once(items().open_list("diary_pages"_id), i); }
bool Quests::has_letter(int i) { return items().list("letters"_id).has(i); }
void Quests::add_letter(int i) { add_once(items().open_list("letters"_id), i); }

int Quests::letter_for(Id npc) {
    List letters = QuestDefs::LETTERS();
    for (int i = 0; i < letters.size(); i++)
        if (letters[i].dict().id("to"_id) == npc && has_letter(i) && !flag(numbered("letter_", i)))
            return i;
    return -1;
}

void Quests::deliver_letter(int i) {
    set_flag(numbered("letter_", i));
    if (letters_sent() >= QuestDefs::LETTERS().size())
        set_flag("letters_done"_id);
}

int Quests::letters_sent() {
    int sent = 0;
    for (int i = 0; i < QuestDefs::LETTERS().size(); i++)
        sent += flag(numbered("letter_", i));
    return sent;
}

bool Quests::has_part(Id chain, int i) { return items().list(chain_of(chain).id("key"_id)).has(i); }
void Quests::add_part(Id chain, int i) { add_once(items().open_list(chain_of(chain).id("key"_id)), i); }
bool Quests::part_given(Id chain, int i) { return flag(numbered(chain_of(chain).text("flag"_id), i)); }

std::pair<Id, int> Quests::part_for(Id npc) {
    for (const auto& [id, value] : QuestDefs::PART_CHAINS()) {
        Dict chain = value.dict();
        if (chain.id("to"_id, QuestDefs::BELLOWS_TO) != npc)
            continue;
        for (int i = 0; i < chain.list("list"_id).size(); i++)
            if (has_part(id, i) && !part_given(id, i))
                return {id, i};
    }
    return {Id(), -1};
}

void Quests::deliver_part(Id chain, int i) {
    set_flag(numbered(chain_of(chain).text("flag"_id), i));
    if (parts_given(chain) >= chain_of(chain).list("list"_id).size())
        set_flag(chain_of(chain).id("done"_id));
}

int Quests::parts_given(Id chain) {
    int given = 0;
    for (int i = 0; i < chain_of(chain).list("list"_id).size(); i++)
        given += part_given(chain, i);
    return given;
}

List Quests::relics() {
    SaveManager& saves = SaveManager::get();
    return saves.playing() ? saves.current.open_list("relics"_id) : List();
}

Dict Quests::class_chain() { return QuestDefs::CLASS_CHAINS().dict(SaveManager::get().current.id("class"_id)); }

int Quests::chain_piece_for(Id region) {
    List pieces = class_chain().list("pieces"_id);
    for (int i = 0; i < pieces.size(); i++)
        if (pieces[i].dict().id("region"_id) == region && !relics().has(i))
            return i;
    return -1;
}

std::vector<std::string> Quests::song_lines() {
    std::vector<std::string> lines;
    for (const Value& entry : QuestDefs::SONG())
        if (cond(entry.list().get(0).dict()))
            lines.push_back(entry.list().get(1).text());
    return lines;
}

bool Quests::late_level_reached() {
    SaveManager& saves = SaveManager::get();
    return saves.playing() &&
           (saves.current.whole("level"_id, 1) >= Tiers::LATE_ACTS_LEVEL || saves.tier_open() >= Tiers::ABYSS);
}

std::string Quests::npc_name(Id npc) {
    if (DemonAvatars::has(npc))
        return DemonAvatars::info(npc).text("who"_id);
    Dict person = QuestDefs::TOWNSFOLK().dict(npc);
    List later = person.list("who_done"_id);
    return !later.empty() && done(later[0].id()) ? later[1].text() : person.text("who"_id);
}

Dict Quests::perm_mods() {
    Dict mods;
    SaveManager& saves = SaveManager::get();
    if (!saves.playing())
        return mods;
    auto add = [&](Id stat, double value) {
        if (value != 0)
            mods.set(stat, mods.num(stat) + value);
    };
    for (const auto* quests : {&QuestDefs::SIDES(), &QuestDefs::ORDER()})
        for (Id quest : *quests)
            if (done(quest)) {
                Dict reward = QuestDefs::QUESTS().dict(quest).dict("reward"_id);
                add("life_max"_id, reward.num("life"_id));
                add("res_all"_id, reward.num("res"_id));
            }
    add("res_all"_id, Tiers::CLEAR_RES * saves.current.list("tier_clears"_id).size());
    List pieces = class_chain().list("pieces"_id);
    for (const Value& held : relics())
        for (const auto& [stat, value] : pieces.get(held.whole(-1)).dict().dict("mods"_id))
            add(stat, value.num());
    return mods;
}

double Quests::discount() {
    SaveManager& saves = SaveManager::get();
    const std::vector<Id> BY_ACT{"apprentice", "last_cargo", "stand_in", "last_cargo"};
    int act = saves.current.whole("act"_id, 1);
    if (!saves.playing() || act < 1 || act > int(BY_ACT.size()) || !done(BY_ACT[size_t(act - 1)]))
        return 0;
    return QuestDefs::QUESTS().dict(BY_ACT[size_t(act - 1)]).dict("reward"_id).num("discount"_id);
}

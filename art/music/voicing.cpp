#include "art/music/score.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <set>

// Chooses the notes of held chords. Every way to arrange a chord has a price, and so has every step
// from one arrangement to the next. The cheapest path around the whole loop is used.
namespace {

using Layout = std::vector<int>;  // notes, from low to high

struct Choices {
    const Chord* chord;
    const Held* held;
    std::vector<Layout> layouts;
    std::vector<double> prices;
};

double own_price(const Layout& layout, const Choices& at, const std::vector<Note>& lead) {
    const Chord& chord = *at.chord;
    std::set<int> sung;
    double price = 0, sum = 0;
    int thirds = 0;
    for (int midi : layout) {
        sung.insert(midi % 12);
        sum += midi;
        thirds += chord.tones.size() > 1 && midi % 12 == chord.tones[1];
    }
    for (size_t i = 0; i < chord.tones.size(); i++)
        if (!sung.count(chord.tones[i]))
            price += i == 1 ? 9 : i >= 3 ? 5 : i == 2 ? 1.5 : chord.bass == chord.tones[0] ? 1 : 5;
    if (thirds > 1)
        price += 4;
    price += std::fabs(sum / double(layout.size()) - (at.held->low + at.held->high) / 2.0) * 0.25;
    if (layout.size() > 1 && layout.back() - layout[0] < 7)
        price += 2;
    for (const Note& note : lead) {
        double common = std::min(note.beat + note.beats, chord.beat + chord.beats) - std::max(note.beat, chord.beat);
        if (common <= 0.4)
            continue;
        for (int midi : layout) {
            int distance = std::abs(midi - note.midi);
            price += common * (distance == 1                               ? 6
                               : distance == 2                             ? 2
                               : midi > note.midi                          ? 1.5
                               : distance == 0                             ? 0.5
                               : distance % 12 == 1 || distance % 12 == 11 ? 1.5
                                                                           : 0);
        }
    }
    return price;
}

double step_price(const Layout& from, const Layout& to, int bass_from, int bass_to) {
    if (from.size() != to.size())
        return 3;
    double price = 0;
    for (size_t i = 0; i < from.size(); i++) {
        price += std::abs(from[i] - to[i]);
        for (size_t k = i + 1; k < from.size(); k++) {
            int before = (from[k] - from[i]) % 12, after = (to[k] - to[i]) % 12;
            if (before == after && (before == 7 || before == 0) && from[i] != to[i])
                price += 6;  // parallel fifths and octaves
        }
        int before = (from[i] - bass_from + 120) % 12, after = (to[i] - bass_to + 120) % 12;
        if (before == after && (before == 7 || before == 0) && from[i] != to[i] && bass_from != bass_to &&
            (to[i] > from[i]) == (bass_to > bass_from))
            price += 3;
    }
    return price;
}

void list_layouts(Choices& at, const std::vector<int>& tones, size_t next, Layout& layout) {
    if (int(layout.size()) == at.held->voices) {
        at.layouts.push_back(layout);
        return;
    }
    for (size_t i = next; i < tones.size(); i++) {
        int gap = layout.empty() ? 5 : tones[i] - layout.back();
        if ((gap < 3 && !(gap == 2 && at.chord->tones.size() > 3)) || gap > 12)
            continue;
        layout.push_back(tones[i]);
        list_layouts(at, tones, i + 1, layout);
        layout.pop_back();
    }
}

Choices choices_for(const Chord& chord, const Held& held, const std::vector<Note>& lead, const std::string& part) {
    Choices at{&chord, &held, {}, {}};
    for (int wider = 0; wider < 7 && at.layouts.empty(); wider++) {
        std::vector<int> tones;
        for (int midi = held.low - wider; midi <= held.high + wider; midi++)
            if (chord.has(midi))
                tones.push_back(midi);
        Layout layout;
        list_layouts(at, tones, 0, layout);
    }
    if (at.layouts.empty())
        give_up(part + " can't hold " + chord.name + " in its range");
    for (const Layout& layout : at.layouts)
        at.prices.push_back(own_price(layout, at, lead));
    return at;
}

// Goes around the loop twice, so that its end leads into its start.
std::vector<size_t> cheapest_way(const std::vector<Choices>& steps) {
    size_t count = steps.size();
    std::vector<std::vector<double>> price(2 * count);
    std::vector<std::vector<size_t>> from(2 * count);
    for (size_t i = 0; i < 2 * count; i++) {
        const Choices& to = steps[i % count];
        price[i] = to.prices;
        from[i].resize(to.layouts.size());
        for (size_t j = 0; i > 0 && j < to.layouts.size(); j++) {
            const Choices& before = steps[(i - 1) % count];
            double best = 1e9;
            for (size_t k = 0; k < before.layouts.size(); k++) {
                double all =
                    price[i - 1][k] + step_price(before.layouts[k], to.layouts[j], before.chord->bass, to.chord->bass);
                if (all < best) {
                    best = all;
                    from[i][j] = k;
                }
            }
            price[i][j] += best;
        }
    }
    std::vector<size_t> way(2 * count);
    way.back() = size_t(std::min_element(price.back().begin(), price.back().end()) - price.back().begin());
    for (size_t i = 2 * count - 1; i > 0; i--)
        way[i - 1] = from[i][way[i]];
    return {way.begin() + long(count), way.end()};
}

}  // namespace

void voice_held_chords(Score& score, const std::vector<Held>& held) {
    std::vector<Note> lead;
    for (const Part& part : score.parts)
        if (part.leads)
            lead.insert(lead.end(), part.notes.begin(), part.notes.end());
    for (size_t p = 0; p < score.parts.size(); p++) {
        Part& part = score.parts[p];
        std::vector<Choices> steps;
        for (const Held& span : held)
            for (const Chord& chord : score.chords)
                if (span.part == int(p) && chord.beat >= span.from - 1e-6 && chord.beat < span.to - 1e-6)
                    steps.push_back(choices_for(chord, span, lead, part.name));
        if (steps.empty())
            continue;
        std::vector<size_t> way = cheapest_way(steps);
        std::vector<int> last(12, -1);  // last note of each voice
        for (size_t i = 0; i < steps.size(); i++) {
            const Chord& chord = *steps[i].chord;
            const Held& span = *steps[i].held;
            float strength =
                span.start + (span.end - span.start) * float((chord.beat - span.from) / (span.to - span.from));
            const Layout& layout = steps[i].layouts[way[i]];
            for (size_t voice = 0; voice < layout.size(); voice++) {
                if (last[voice] >= 0) {  // a tone that both chords have is held
                    Note& before = part.notes[size_t(last[voice])];
                    if (before.midi == layout[voice] && std::fabs(before.beat + before.beats - chord.beat) < 1e-6 &&
                        before.beats < 2.1 * score.bar && std::fabs(before.strength - strength) < 0.12) {
                        before.beats += chord.beats;
                        continue;
                    }
                }
                last[voice] = int(part.notes.size());
                part.notes.push_back({chord.beat, chord.beats, layout[voice], strength, int(voice)});
            }
        }
    }
}

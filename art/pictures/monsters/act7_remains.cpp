#include <algorithm>
#include <cmath>

#include "art/pictures/monsters/kinds.h"

using namespace painter;

// The remains of the fire demon: a statue of coal, the pieces into which it breaks, and the heap they form.
namespace {

constexpr int COLUMNS = 5, ROWS = 4, SHEET = 160;          // px wide
constexpr int HEAP_W = 132, HEAP_H = 48, FOOT = 42;        // size of the heap's picture; the row on which it lies

bool burns(Colour c) {
    for (int level = 0; level < LEVELS; level++)
        if (tone("fire", level).colour() == c)
            return true;
    return false;
}

// The fire demon gone out: without flames, with black holes in place of everything that glowed. The wing behind his
// hand becomes visible.
Picture statue() {
    Picture body = painted(monster("fire_demon")), coal(body.width(), body.height());
    for (int y = 0; y < body.height(); y++)
        for (int x = 0; x < body.width(); x++) {
            Colour c = body.get(x, y);
            bool in_hand = x > body.width() * 0.75;
            if (!c.a || (burns(c) && y < 15 && !in_hand))
                continue;
            double bright = (0.3 * c.r + 0.6 * c.g + 0.1 * c.b) / 255 + 0.1 * (hills(x / 7.0, y / 7.0, 64, 3) - 0.5);
            coal.set(x, y, (!burns(c) ? tone("ash", std::clamp(int(bright * 13), 0, 5)) : tone(in_hand ? "ash" : "ink", 1)).colour());
        }
    return coal;
}

struct Piece {
    Picture art;
    int sheet_x = 0, sheet_y = 0;
    double x = 0, y = 0;                                   // centre of the piece in the statue, relative to the feet
    int to_x = 0, to_y = 0, turns = 0;                     // position and rotation in the heap
    bool head = false;
};

Picture turned(const Picture& art, int quarters) {
    Picture result = art;
    for (; quarters > 0; quarters--) {
        Picture next(result.height(), result.width());
        for (int y = 0; y < next.height(); y++)
            for (int x = 0; x < next.width(); x++)
                next.set(x, y, result.get(y, result.height() - 1 - x));
        result = next;
    }
    return result;
}

std::vector<Piece> break_up() {
    Picture whole = statue();
    Dice dice(11);
    struct Seed {
        double x, y;
    };
    std::vector<Seed> seeds;
    for (int row = 0; row < ROWS; row++)
        for (int column = 0; column < COLUMNS; column++)
            seeds.push_back({(column + dice.real(0.15, 0.85)) * whole.width() / COLUMNS, (row + dice.real(0.15, 0.85)) * whole.height() / ROWS});
    std::vector<Piece> pieces;
    int at_x = 0, at_y = 0, row_high = 0;
    for (const Seed& seed : seeds) {
        Picture art(whole.width(), whole.height());
        int left = whole.width(), top = whole.height(), right = -1, bottom = -1;
        for (int y = 0; y < whole.height(); y++)
            for (int x = 0; x < whole.width(); x++) {
                double jag = 4 * hills(x / 4.0, y / 4.0, 64, 8);
                auto far = [&](const Seed& s) { return std::hypot(x - s.x, y - s.y) + (s.x < seed.x ? jag : 0); };
                if (!whole.get(x, y).a || std::ranges::any_of(seeds, [&](const Seed& other) { return far(other) < far(seed); }))
                    continue;
                art.set(x, y, whole.get(x, y));
                left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), bottom = std::max(bottom, y);
            }
        int w = right - left + 1, h = bottom - top + 1;
        if (w < 4 || h < 4)
            continue;
        if (at_x + w > SHEET)
            at_x = 0, at_y += row_high + 1, row_high = 0;
        Piece piece{art.crop(left, top, w, h), at_x, at_y, left + w / 2.0 - whole.width() / 2.0, top + h / 2.0 - whole.height()};
        at_x += w + 1;
        row_high = std::max(row_high, h);
        piece.head = seed.y < 32;
        piece.turns = dice.below(4);
        double rest = std::clamp(piece.x * 1.05 + dice.real(-8, 8), -50.0, 50.0);
        piece.to_x = int(rest);
        piece.to_y = -int(6 + 20 * (1 - std::pow(rest / 56, 2)) * (piece.head ? 0.9 : dice.real(0, 0.7)));
        pieces.push_back(piece);
    }
    // Pieces further up are drawn first, because they lie behind the lower ones.
    std::ranges::stable_sort(pieces, {}, &Piece::to_y);
    return pieces;
}

}

PICTURE(monster("act7/fire_demon_charred"), 0, 94) { return statue(); }

PICTURE(monster("act7/fire_demon_pieces"), 0, 0) {
    std::vector<Piece> pieces = break_up();
    int high = 0;
    for (const Piece& piece : pieces)
        high = std::max(high, piece.sheet_y + piece.art.height());
    Picture sheet(SHEET, high);
    for (const Piece& piece : pieces)
        sheet.put(piece.art, piece.sheet_x, piece.sheet_y);
    return sheet;
}

PICTURE(monster("act7/fire_demon_rubble"), HEAP_W, HEAP_H) {
    Picture heap(HEAP_W, HEAP_H);
    Dice dice(5);
    for (int i = 0; i < 260; i++) {                        // ash around the heap
        double a = dice.real(0, 2 * M_PI), r = std::sqrt(dice.real());
        heap.set(int(HEAP_W / 2 + 62 * r * std::cos(a)), int(FOOT + 5 * r * std::sin(a)), tone("ash", dice.between(1, 3)).colour());
    }
    for (const Piece& piece : break_up()) {
        Picture art = turned(piece.art, piece.turns);
        heap.put(art, HEAP_W / 2 + piece.to_x - art.width() / 2, std::min(FOOT + piece.to_y - art.height() / 2, HEAP_H - art.height()));
    }
    for (int i = 0; i < 9; i++)                            // embers in the heap
        if (int x = HEAP_W / 2 + dice.between(-34, 34), y = FOOT - dice.between(2, 16); heap.get(x, y).a)
            heap.set(x, y, tone("fire", dice.between(2, 3)).colour());
    return heap;
}

PICTURES {
    add_text("assets/placeholder/monsters/act7/fire_demon_pieces.json", [] {
        std::string rows;
        for (const Piece& piece : break_up())
            rows += text("{}\n    {\"r\": [{}, {}, {}, {}], \"from\": [{}, {}], \"to\": [{}, {}], \"rot\": {}, \"head\": {}}", rows.empty() ? "" : ",", piece.sheet_x,
                         piece.sheet_y, piece.art.width(), piece.art.height(), piece.x, piece.y, piece.to_x, piece.to_y, piece.turns, piece.head ? "true" : "false");
        return text("{\"pivot\": [{}, {}], \"pieces\": [{}\n]}\n", HEAP_W / 2, FOOT, rows);
    });
}

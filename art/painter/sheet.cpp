// Draws contact sheets: all images of a folder side by side on a dark background, at four times
// their size and with their names, to find weak ones.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "art/painter/picture.h"

using namespace painter;
namespace fs = std::filesystem;

namespace {

constexpr int GAP = 8, LINE = 14, WIDTH = 1600;
constexpr Colour GROUND{58, 52, 58, 255}, FRAME{44, 39, 46, 255}, INK{214, 200, 170, 255};

// Letters of 3 x 5 pixels; each octal digit is a row.
struct Letter {
    char c;
    int rows;
};
constexpr Letter FONT[] = {
    {'a', 025755}, {'b', 065656}, {'c', 034443}, {'d', 065556}, {'e', 074647}, {'f', 074644}, {'g', 034553},
    {'h', 055755}, {'i', 072227}, {'j', 011152}, {'k', 055655}, {'l', 044447}, {'m', 057755}, {'n', 065555},
    {'o', 025552}, {'p', 065644}, {'q', 025573}, {'r', 065655}, {'s', 034216}, {'t', 072222}, {'u', 055557},
    {'v', 055552}, {'w', 055775}, {'x', 055255}, {'y', 055222}, {'z', 071247}, {'0', 075557}, {'1', 026227},
    {'2', 061247}, {'3', 061216}, {'4', 055711}, {'5', 074616}, {'6', 034652}, {'7', 071244}, {'8', 025252},
    {'9', 025316}, {'_', 000007}, {'-', 000700}, {'/', 011244}, {'.', 000002},
};

void write(Picture& to, int x, int y, const std::string& text) {
    for (char c : text) {
        for (const Letter& l : FONT)
            for (int row = 0; row < 10 && l.c == c; row++)
                for (int column = 0; column < 6; column++)
                    if (l.rows >> (14 - row / 2 * 3 - column / 2) & 1)
                        to.set(x + column, y + row, INK);
        x += 8;
    }
}

struct Entry {
    std::string name;
    Picture picture;
    int x = 0, y = 0, w = 0, h = 0;
};

std::vector<std::string> files_of(const std::string& what, const std::string& packed) {
    std::vector<std::string> files;
    if (std::ifstream list(packed + "/.baked/" + what + ".list"); list) {
        for (std::string line; std::getline(list, line);)
            files.push_back(packed + "/" + line);
    } else {
        std::string folder = fs::exists(what) ? what : packed + "/" + what;
        std::error_code none;
        if (fs::is_regular_file(folder))
            files.push_back(folder);
        for (const auto& file : fs::recursive_directory_iterator(folder, none))
            if (file.path().extension() == ".png")
                files.push_back(file.path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

}  // namespace

// sheet PACKED GROUP-OR-FOLDER OUT.png [PART-OF-NAME] [TIMES]
int main(int argc, char** argv) {
    if (argc < 4)
        return std::fputs("usage: art/sheet GROUP-OR-FOLDER OUT.png [PART-OF-NAME] [TIMES]\n", stderr), 2;
    std::string wanted = argc > 4 ? argv[4] : "";
    int times = argc > 5 ? std::max(1, std::atoi(argv[5])) : 4;
    std::vector<Entry> entries;
    for (const std::string& file : files_of(argv[2], argv[1])) {
        Entry e;
        e.name = fs::path(file).stem().string();
        if (file.find(wanted) == file.npos || !read_png(e.picture, file))
            continue;
        int k = times;
        while (k > 1 && e.picture.width() * k > WIDTH - 2 * GAP)
            k--;
        e.picture = e.picture.enlarged(k);
        e.w = std::max(e.picture.width(), int(e.name.size()) * 8);
        e.h = e.picture.height() + LINE;
        entries.push_back(std::move(e));
    }
    if (entries.empty())
        return std::fprintf(stderr, "no pictures in %s%s%s\n", argv[2],
                            wanted.empty() ? "" : " have this in their name: ", wanted.c_str()),
               1;

    int x = GAP, y = GAP, row = 0, width = 0;
    for (Entry& e : entries) {
        if (x > GAP && x + e.w + GAP > WIDTH) {
            x = GAP;
            y += row + GAP;
            row = 0;
        }
        e.x = x;
        e.y = y;
        x += e.w + GAP;
        row = std::max(row, e.h);
        width = std::max(width, x);
    }
    Picture sheet(width, y + row + GAP, GROUND);
    for (const Entry& e : entries) {
        for (int j = 0; j < e.picture.height(); j++)
            for (int i = 0; i < e.picture.width(); i++)
                sheet.set(e.x + i, e.y + j, FRAME);
        sheet.put(e.picture, e.x, e.y);
        write(sheet, e.x, e.y + e.picture.height() + 2, e.name);
    }
    if (!write_png(sheet, argv[3]))
        return std::fprintf(stderr, "can't write %s\n", argv[3]), 1;
    std::printf("%zu pictures, %d x %d\n", entries.size(), sheet.width(), sheet.height());
}

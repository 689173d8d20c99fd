// The great stone things before the gate and behind it.

#include "art/pictures/tiles/props.h"

using namespace land;

namespace {

// One of those who stood here before him. They were never relieved either. `headless`: he nodded off for good.
Picture great_keeper(bool headless) {
    constexpr int W = 92, H = 112;
    Sprite s(W, H);
    const char* stone = "slate";
    s.form(stone, 3, "p:6,101 86,101 90,111 2,111", 3).tone(5, "r:7,101,60,1").tone(1, "r:4,109,84,1");
    s.form(stone, 2, "p:12,93 80,93 82,101 10,101", 3).tone(4, "r:13,93,50,1");
    if (!headless) {
        s.form("wood", 3, "l:78,96,1.8 76,6,1.6", 2);
        s.form("iron", 4, "p:76,-2 82,9 78,20 74,20 71,9", 3).tone(2, "k:76,2 76,18");
    }
    Part cloak = s.form(stone, 3, "46,34! 60,38 70,48 74,66 77,94! 15,94! 18,66 22,48 32,38", 16);
    cloak.tone(2, "l:25,58,.8 21,92,1.6|l:67,58,.8 71,92,1.6|l:36,76,.6 32,93,1.4|l:56,76,.6 60,93,1.4").tone(5, "l:22,60,.6 18,90,.8|l:30,44,.8 25,54,.8").tone(4, "l:41,78,.6 39,92,1|l:52,78,.6 53,92,1");
    s.form(stone, 4, "l:27,51,8 24,68,7 36,74,5.4", 7);
    s.form(stone, 3, "l:65,51,8 68,68,7 56,74,5.4", 7);
    if (headless) {
        s.part(stone, 1, "p:36,40 42,33 46,38 51,32 56,40 46,44", 1).tone(3, "k:37,40 42,35 46,39 51,34 55,40");
        for (auto spike : {"p:42,38 39,16 48,38", "p:45,38 51,8 54,38", "p:50,38 61,20 57,40"})
            s.form("shadow", 4, spike, 2).tone(5, text("k:46,30 50,14"));
    } else {
        s.form(stone, 3, "29,44! 33,36 46,40 59,36 63,44! 56,49 46,47 36,49", 5);
        sleeping_face(s, stone, 38, 20);
        s.form(stone, 4, "p:36,24 37,12 41,7 46,5.6 51,7 56,12 57,24 46,21", 8).tone(2, "k:46,6 46,20");
        s.form(stone, 4, "27,26! 35,21 46,19.6 57,21 65,26! 56,26.6 46,24.6 36,26.6", 3).tone(5, "k:31,24 45,21");
    }
    // both hands hold the lamp; it burns for as long as somebody believes that he comes back
    s.part("iron", 2, "l:40,62,1 41,57,1 46,55,1 51,57,1 52,62,1", 0);
    s.form("iron", 3, "p:37,66 55,66 52,61 40,61|p:37,87 55,87 56,91 36,91", 2);
    s.part("fire", 4, "r:39,66,14,21", 0).tone(5, "r:41,69,9,16").tone(5, "e:45.6,79,2.4,4.6", "white");
    s.part("iron", 2, "r:38,66,1.4,21|r:53,66,1.4,21|r:45.6,66,1,21", 0);
    for (int side : {-1, 1})
        for (int i = 0; i < 4; i++)
            s.form(stone, side < 0 ? 5 : 4, text("l:{},{},1.9 {},{},1.7", 46 + side * 12, 71 + i * 3.6, 46 + side * 6, 71.6 + i * 3.6), 2);
    if (headless) {                                                // it lies where it fell, and sleeps on
        Sprite head(24, 26);
        sleeping_face(head, stone, 3, 7);
        head.form(stone, 4, "p:2,11 3,4 8,0 15,0 20,4 21,11 12,8", 5);
        s.put_over(head.turned(1), 62, 87);
    }
    return finished(s);
}

}

PROP(great_keeper) { return great_keeper(false); }
PROP(great_keeper_b) { return great_keeper(true); }

// It has told him something, and he hasn't been able to shut his eyes since.
PROP(whisperers) {
    constexpr int W = 150, H = 108;
    Sprite s(W, H);
    const char* stone = "slate";
    // he who listens
    Part head = s.form(stone, 3, "74,107! 73,84 68,66 68,40 76,20 94,8 114,8 132,20 140,40 138,62 130,80 126,94 130,107!", 26);
    head.tone(2, "p:124,30 138,44 136,68 122,92 117,78 126,60").tone(2, "p:78,62 90,70 88,88 78,82").tone(4, "e:96,20,16,7");
    s.form(stone, 3, "68,46! 62,40 58,48 60,60 66,68!", 5).tone(1, "e:64,53,2.4,5");
    s.part(stone, 0, "78,46! 84,41 96,43 101,50! 95,55 84,55|107,50! 112,43 123,41 130,46! 124,55 113,55", 1);
    s.part("shadow", 2, "e:88,49.4,5,3.6|e:115,49.4,5,3.6", 0).tone(3, "e:87,49.4,3.4,2.8|e:114,49.4,3.4,2.8").tone(5, "e:86.4,49,1.8,1.8|e:113.4,49,1.8,1.8");
    s.form(stone, 4, "75,40! 82,34 94,38 103,46! 93,45 84,43|106,46! 114,38 126,34 133,40! 124,43 115,45", 3);
    s.form(stone, 4, "l:104,44,3 103,62,4.6|e:98,66,3.4,3|e:109,66,3.4,3", 4).tone(1, "e:99,68,1.6,1|e:108,68,1.6,1").tone(5, "l:102,46,.8 101,62,1");
    s.part(stone, 0, "90,83! 97,79 104,78 111,79 118,83! 111,82.6 104,83 97,82.6", 1);
    s.form(stone, 4, "95,84! 104,85 113,84! 110,89 98,89", 2);
    s.part("shadow", 3, "l:84,56,.9 83,70,1 85,86,1.1 84,100,.8|l:121,56,.9 123,72,1 120,88,1", 0).tone(5, "k:84,57 83,66|k:121,57 122,68");
    head.tone(1, "l:91,66,.6 88,78,.8|l:117,66,.6 120,78,.8|l:88,24,.6 104,27,.6 120,24,.6|l:92,30,.5 104,32,.5 116,30,.5");
    // who whispers: from the side, lips at his ear
    Part other = s.form(stone, 4, "4,107! 8,88 3,68 4,42 14,22 30,13 44,18 49,30! 50,38 48,44! 54,56! 56,61 50,64! 54,69 53,72! 49,74! 53,77 52,81! 47,86 42,93 34,96 35,107!", 20);
    other.tone(2, "6,70 14,72 20,88 22,107! 5,107! 9,88").tone(2, "l:40,66,.8 37,78,1").tone(2, "l:18,24,.5 36,20,.5|l:20,30,.5 38,27,.5");
    s.form(stone, 3, "17,52! 22,45 28,50 27,60 21,66!", 4).tone(1, "e:23,55,2,4");
    s.part("ink", 0, "36,46! 42,43 48,46! 43,49", 0).tone(4, "e:44,46,2.4,1.4", "shadow");
    s.form(stone, 5, "34,42! 40,37 50,39 50,42! 42,41", 2);
    s.part("shadow", 3, "p:49,74 53,74.4 49,75.6", 0);
    // behind his hand
    s.form(stone, 4, "l:38,107,8 42,94,7", 6);
    s.form(stone, 4, "34,92! 38,82 46,80 54,84 54,96 46,100 37,99", 6);
    for (auto finger : {"l:42,84,2.8 49,70,2.6 57,60,2.1", "l:47,86,2.8 55,72,2.6 62,64,2.1", "l:51,89,2.7 60,77,2.4 66,71,2", "l:53,94,2.5 62,85,2.2 67,81,1.8"})
        s.form(stone, 5, finger, 3);
    // the words themselves
    for (auto wisp : {"l:60,58,1 66,52,1.4 72,54,.8", "l:64,76,.8 70,70,1.2 75,72,.6"})
        s.part("shadow", 4, wisp, 0).tone(5, wisp, {}, .9);
    s.part("ink", 1, "k:118,10 114,20 118,28|k:20,18 24,28 20,34", 0);
    boulder(s, 60, 96, 22, 12, "basalt", 3);
    boulder(s, 124, 97, 24, 11, "basalt", 6);
    run_out(s);
    return finished(s);
}

#pragma once
#include "game/core/leaderboard.h"
#include "game/ui/screens/ui_screen.h"

// How far heroes came: everybody's and the friends' by way of the platform, else those of this device. Nobody in the
// game opens it yet: its keeper says that it isn't ready.
class LeaderboardScreen : public UiScreen {
public:
    static constexpr double TIMEOUT = 10;            // s

    LeaderboardScreen();

protected:
    void _build() override;

private:
    void _load();
    void _show(const std::vector<Leaderboard::Entry>& entries, const std::string& mine);

    int _collection = Leaderboard::PUBLIC;
    int _turn = 0;                                   // of the questions to the platform
    Label* _status = nullptr;
    ScrollList _list{};
};

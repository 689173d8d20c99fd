#pragma once
#include "game/core/leaderboard.h"
#include "game/ui/screens/ui_screen.h"

// The ranking of heroes. If the game platform provides one, it contains all players, or only the player's friends.
// Otherwise it contains the heroes on this device. Nothing in the game opens this screen yet.
class LeaderboardScreen : public UiScreen {
public:
    // s; after this time without an answer, the screen says that it can't get the ranking.
    static constexpr double TIMEOUT = 10;

    LeaderboardScreen();

protected:
    void _build() override;

private:
    void _load();
    void _show(const std::vector<Leaderboard::Entry>& entries, const std::string& mine);

    int _collection = Leaderboard::PUBLIC;
    int _request = 0;  // number of the latest request; answers to earlier requests are ignored
    Label* _status = nullptr;
    ScrollList _list{};
};

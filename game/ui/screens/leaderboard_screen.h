#pragma once
#include "game/core/leaderboard.h"
#include "game/ui/screens/ui_screen.h"

// The ranking of heroes: of all players and of friends if the platform provides it, otherwise of this
// device. Nothing in the game opens it yet; the townsman who keeps it says that it isn't ready.
class LeaderboardScreen : public UiScreen {
public:
    static constexpr double TIMEOUT = 10;  // s

    LeaderboardScreen();

protected:
    void _build() override;

private:
    void _load();
    void _show(const std::vector<Leaderboard::Entry>& entries, const std::string& mine);

    int _collection = Leaderboard::PUBLIC;
    int _turn = 0;  // number of the latest request; answers to earlier ones are ignored
    Label* _status = nullptr;
    ScrollList _list{};
};

#pragma once
#include "game/core/saves/cloud_compare.h"
#include "game/core/saves/cloud_save.h"
#include "game/ui/screens/ui_screen.h"

// The heroes of this device beside those in the cloud, and all that can be done with either side. Old
// ones never take the place of newer ones before the player said so twice.
class CloudScreen : public UiScreen {
public:
    Signal<> saves_changed;                          // others are here now

    CloudScreen();

protected:
    void _build() override;

private:
    using Answer = std::function<void()>;
    void _load();
    void _refresh();
    void _show_side(Column* column, const std::string& heading, double time, const CharInfos& own, const CharInfos& other, const std::string& nobody);
    void _change(const std::string& text, bool loss, Answer change, const std::string& sure);      // loss: asks twice
    void _upload();
    void _download();
    void _restore();
    void _restore_one(const std::string& folder, const CharInfos& chars);
    void _delete();
    void _toggle_auto();
    void _diagnose();
    void _work(const std::string& what, const std::function<void(CloudSave::Said)>& call);     // then looks again

    CloudSave::Fetched _fetched;
    bool _working = false;                           // no second thing meanwhile
    Button* _auto = nullptr;
    Column* _page = nullptr;
};

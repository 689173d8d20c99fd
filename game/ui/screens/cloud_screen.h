#pragma once
#include "game/core/saves/cloud_compare.h"
#include "game/core/saves/cloud_save.h"
#include "game/ui/screens/ui_screen.h"

// The screen for the saves in the cloud. It compares the heroes on this device with those in the cloud. The player
// can upload, download or delete saves, and restore backups. If progress would be lost, the player must confirm twice.
class CloudScreen : public UiScreen {
public:
    Signal<> saves_changed;  // the saves on this device may have been replaced

    CloudScreen();

protected:
    void _build() override;

private:
    using Answer = std::function<void()>;
    void _load();
    void _refresh();
    void _show_side(Column* column, const std::string& heading, double time, const CharInfos& own,
                    const CharInfos& other, const std::string& nobody);
    // Asks the question `text` and runs `change` if the player agrees. If progress would be lost (`loss`), also asks
    // the second question `sure`.
    void _confirm_change(const std::string& text, bool loss, Answer change, const std::string& sure);
    void _upload();
    void _download();
    void _restore();
    void _restore_one(const std::string& folder, const CharInfos& chars);
    void _delete();
    void _toggle_auto();
    void _diagnose();
    // Shows the message `what` and runs `call`. After that, shows its result as a message and fetches the cloud saves
    // again.
    void _run_request(const std::string& what, const std::function<void(CloudSave::MessageCallback)>& call);

    CloudSave::Fetched _fetched;
    bool _is_busy = false;  // a request is running; no other may start
    Button* _auto = nullptr;
    Column* _page = nullptr;
};

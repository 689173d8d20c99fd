#include "game/main/entry.h"

#include "engine/canvas/view.h"
#include "engine/controls/widgets.h"
#include "engine/tree/tree.h"
#include "game/core/save_manager.h"

void open_game() {
    tree().root()->add_child(&SaveManager::get());
    auto layer = tree().root()->add_child(new Layer);
    auto title = new Label("永夜魔君", 32);
    title->center_in_parent();
    layer->add_child(title);
}

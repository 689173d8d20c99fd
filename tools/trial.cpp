#include "engine/app/commands.h"
#include "engine/tree/tree.h"
#include "game/core/saves/save_manager.h"
#include "game/trial/trial_scene.h"

// `trial` replaces the game with the trial ground. Tap a class there to try it.
static bool trial = Commands::add("trial", [](const Words&) {
    for (Node* node : tree().root()->children_copy())
        if (node != &SaveManager::get() && node->class_name().find("Feel") == std::string::npos)
            node->free_now();
    open_trial();
    return std::string();
});

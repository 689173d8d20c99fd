#pragma once
#include "engine/controls/control.h"

#include <string>

class Actor;

// The life of the boss one fights.
class BossBar : public Control {
public:
    std::string boss_name;
    Ref<Actor> boss;
};

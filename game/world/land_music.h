#pragma once
#include "engine/values/id.h"

Id land_music(Id region);                   // what plays there while no boss is fought

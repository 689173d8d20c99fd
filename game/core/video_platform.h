#pragma once
#include "engine/tree/signal.h"
#include "engine/values/value.h"

#include <string>

// Interface to the service that shows rewarded videos. A phone's start-up code creates the implementation and stores it
// in `Gg::platform`. Desktop builds have none.
class VideoPlatform {
public:
    virtual ~VideoPlatform() = default;
    virtual void start(const std::string& media_id, const std::string& media_name) = 0;
    virtual void show_video(const std::string& slot, int orientation) = 0;

    Signal<Value> result;  // a result code, as a number or a text; emitted on the main thread
};

#pragma once
#include "engine/canvas/picture.h"

// Reads packed pictures on a thread of its own, in the order in which they were asked for, so that they are
// there when they are to be drawn.
namespace read_ahead {

void ask(const std::string& path);
bool ready(const std::string& path);
// The picture, when it was asked for; waits while it is being read, and leaves to the caller what hasn't been
// begun. It is given once.
bool take(const std::string& path, Picture& picture);
void stop();                        // forgets all; another ask() starts again

}  // namespace read_ahead

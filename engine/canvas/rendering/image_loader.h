#pragma once
#include "engine/canvas/image.h"
#include "engine/canvas/rendering/background_worker.h"

// Reads image files in the background. The key of an image is its path.
BackgroundWorker<std::string, Image>& image_loader();

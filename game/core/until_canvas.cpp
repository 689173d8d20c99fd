// Stands in until the canvas and the device are there; delete it when they land.
#include "engine/app/device.h"
#include "engine/canvas/picture.h"

#define SOON __attribute__((weak))
SOON Texture Texture::load(const std::string&) { return {}; }
SOON bool Texture::exists(const std::string&) { return false; }
SOON bool Device::exit_records(std::vector<ExitRecord>&) { return false; }
SOON double Device::fps() { return 0; }
SOON std::string Device::graphics() { return {}; }
SOON int64_t Device::memory() { return 0; }
SOON std::string Device::model() { return {}; }
SOON std::string Device::system() { return {}; }
SOON Vec2 Device::window_size() { return {}; }

#pragma once

class World;

// The world that is played right now, however the hero came into it; none before that.
World* played_world();

#include "game/core/saves/cloud_save.h"

// The cloud is still to come.
void CloudSave::touch() {}
List CloudSave::local_chars() { return {}; }

// Keeps graphics drivers loaded until the process ends. Otherwise the leak detector can't name the
// driver that a leak belongs to, and tools/leaks.txt couldn't suppress it.
extern "C" int dlclose(void*) { return 0; }

// Graphics drivers stay loaded to the end. Otherwise the leak detector couldn't name those whose
// memory it finds, and tools/leaks.txt couldn't excuse them.
extern "C" int dlclose(void*) { return 0; }

#include "engine/app/device.h"

#include <benchmark/benchmark.h>

#include <cstdio>
#include <fcntl.h>
#include <sys/file.h>

// Waits until no other benchmark runs on this machine, because parallel runs distort each other's results.
int main(int count, char** arguments) {
    int lock = open("/tmp/yongye_bench.lock", O_CREAT | O_RDWR | O_CLOEXEC, 0666);
    if (lock >= 0 && flock(lock, LOCK_EX | LOCK_NB) != 0) {
        std::fprintf(stderr, "waiting for another benchmark to end\n");
        flock(lock, LOCK_EX);
    }
    Device::grow_heap_in_large_steps();  // the same heap settings as in the game
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}

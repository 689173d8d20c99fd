#include "engine/app/device.h"

#include <benchmark/benchmark.h>

#include <cstdio>
#include <fcntl.h>
#include <sys/file.h>

// Figures mean something only when nothing else is measured at the same time.
int main(int count, char** arguments) {
    int lock = open("/tmp/yongye_bench.lock", O_CREAT | O_RDWR | O_CLOEXEC, 0666);
    if (lock >= 0 && flock(lock, LOCK_EX | LOCK_NB) != 0) {
        std::fprintf(stderr, "waiting for another benchmark to end\n");
        flock(lock, LOCK_EX);
    }
    Device::roomy_heap();                       // as the game does
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}

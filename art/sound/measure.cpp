#include "art/sound/measure.h"

#include "art/sound/synth.h"

#include <complex>

namespace {

using Complex = std::complex<float>;

// Fast Fourier transform, in place. The size must be a power of two.
void transform(std::vector<Complex>& x) {
    size_t n = x.size();
    for (size_t i = 1, j = 0; i < n; i++) {
        size_t bit = n >> 1;
        for (; j & bit; bit >>= 1)
            j ^= bit;
        j ^= bit;
        if (i < j)
            std::swap(x[i], x[j]);
    }
    for (size_t length = 2; length <= n; length <<= 1) {
        Complex turn = std::polar(1.0f, float(-2 * PI / double(length)));
        for (size_t i = 0; i < n; i += length) {
            Complex w = 1;
            for (size_t k = 0; k < length / 2; k++, w *= turn) {
                Complex a = x[i + k], b = x[i + k + length / 2] * w;
                x[i + k] = a + b;
                x[i + k + length / 2] = a - b;
            }
        }
    }
}

// Returns the power of each frequency in a window that starts at `from`.
std::vector<float> power(const Wave& wave, long from, size_t size) {
    std::vector<Complex> x(size);
    for (size_t i = 0; i < size; i++) {
        long at = from + long(i);
        if (at >= 0 && at < long(wave.size()))
            x[i] = wave[size_t(at)] * float(0.5 - 0.5 * std::cos(2 * PI * double(i) / double(size)));
    }
    transform(x);
    std::vector<float> result(size / 2);
    for (size_t i = 0; i < result.size(); i++)
        result[i] = std::norm(x[i]);
    return result;
}

// What remains of the sound on a phone's tiny speaker.
Wave on_a_phone(const Wave& wave) {
    Filter once, twice;
    once.set(450, 0.7, SYNTH_RATE);
    twice.set(450, 0.7, SYNTH_RATE);
    Wave thin(wave.size());
    for (size_t i = 0; i < wave.size(); i++) {
        once.run(wave[i]);
        twice.run(once.high);
        thin[i] = twice.high;
    }
    return thin;
}

}  // namespace

Measured measure(const Wave& wave) {
    Measured m;
    if (wave.empty())
        return m;
    m.seconds = double(wave.size()) / SYNTH_RATE;
    m.loudness = loudness(wave);
    m.phone_db = loudness(on_a_phone(wave)) - m.loudness;
    float most = 0;
    for (float x : wave)
        most = std::max(most, std::fabs(x));
    m.peak_db = to_db(most);
    size_t onset = 0;
    while (std::fabs(wave[onset]) < most / 2)
        onset++;
    m.onset_ms = double(onset) / SYNTH_RATE * 1000;

    constexpr size_t SIZE = 2048;
    std::vector<double> sum(SIZE / 2);
    for (long at = -long(SIZE) / 2; at < long(wave.size()); at += SIZE / 2) {
        std::vector<float> p = power(wave, at, SIZE);
        for (size_t i = 0; i < p.size(); i++)
            sum[i] += p[i];
    }
    const double EDGES[5] = {200, 800, 3000, 8000, SYNTH_RATE};
    double all = 1e-12, flat = 0, weight = 1e-12;
    for (size_t i = 1; i < sum.size(); i++) {
        double hz = double(i) * SYNTH_RATE / SIZE;
        all += sum[i];
        m.centre_hz += sum[i] * hz;
        m.bands[std::upper_bound(EDGES, EDGES + 4, hz) - EDGES] += sum[i];
    }
    for (double& band : m.bands)
        band /= all;
    m.centre_hz /= all;
    for (double low = 300; low < 10000; low *= 1.5) {  // how evenly the energy is distributed inside narrow bands
        double mean = 0, log_mean = 0;
        int count = 0;
        for (size_t i = size_t(low * SIZE / SYNTH_RATE); i < size_t(low * 1.5 * SIZE / SYNTH_RATE); i++, count++) {
            mean += sum[i];
            log_mean += std::log(sum[i] + 1e-12);
        }
        if (count < 3)
            continue;
        flat += std::exp(log_mean / count) / (mean / count + 1e-12) * std::sqrt(mean);
        weight += std::sqrt(mean);
    }
    m.tonal = 1 - flat / weight;
    return m;
}

std::vector<std::vector<float>> spectrogram(const Wave& wave, double rate, int columns, double seconds) {
    constexpr size_t SIZE = 2048;
    std::vector<std::vector<float>> result;
    for (int column = 0; column < columns; column++) {
        long middle = long(seconds * rate * (column + 0.5) / columns);
        std::vector<float> p = power(wave, middle - long(SIZE) / 2, SIZE), row(SPECTRUM_ROWS);
        for (int i = 0; i < SPECTRUM_ROWS; i++) {
            double low = 50 * std::pow(320, double(i) / SPECTRUM_ROWS),
                   high = 50 * std::pow(320, double(i + 1) / SPECTRUM_ROWS);
            size_t from = size_t(low * SIZE / rate), to = std::max(from + 1, size_t(high * SIZE / rate));
            float most = 0;
            for (size_t k = from; k < to && k < p.size(); k++)
                most = std::max(most, p[k]);
            row[size_t(i)] = float(10 * std::log10(most + 1e-9));
        }
        result.push_back(row);
    }
    return result;
}

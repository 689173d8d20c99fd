#pragma once
#include <cmath>

// How a particle flies in one step: up and down against gravity with a bounce, slowed by the air.
// Shared by FxParticles and FxBits.
class ParticleFlight {
public:
    ParticleFlight(double delta, double gravity, double drag, double bounce, double lift = 0)
        : _delta(float(delta)), _gravity(float(gravity)), _bounce(float(bounce)), _lift(float(lift)), _damp(float(std::exp(-drag * delta))) {}

    template <class P>
    bool move(P& p) const {                 // false: its life is over
        if (p.delay > 0) {
            p.delay -= _delta;
            return true;
        }
        p.life -= _delta;
        if (p.life <= 0)
            return false;
        if (_gravity > 0) {
            p.vz -= _gravity * _delta;
            p.z += p.vz * _delta;
            if (p.z <= 0) {
                p.z = 0;
                bool again = p.vz < -60 && _bounce > 0;
                p.vz = again ? -p.vz * _bounce : 0;
                p.velocity *= again ? 0.4 : 0;
            }
        }
        p.velocity.y -= _lift * _delta;
        p.velocity *= _damp;
        p.position += p.velocity * _delta;
        return true;
    }

private:
    float _delta, _gravity, _bounce, _lift, _damp;
};

#pragma once
#include <cmath>

// Moves the particles of `FxParticles` and `FxBits` during one frame, with gravity, bounces and air drag.
class ParticleFlight {
public:
    ParticleFlight(double delta, double gravity, double drag, double bounce, double lift = 0)
        : _delta(float(delta)),
          _gravity(float(gravity)),
          _bounce(float(bounce)),
          _lift(float(lift)),
          _damp(float(std::exp(-drag * delta))) {}

    // Returns false if the particle's life is over.
    template <class P>
    bool move(P& p) const {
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

#pragma once

#include <functional>

class Gateway;
class Rows;
class Value;

// The base of every feature of the world: rows, gateway and clock.
struct Ground {
    Gateway& gateway;
    Rows& rows;
    // Seconds since 1970.
    std::function<double()> time;

    // The account of him who plays.
    Value manager() const;
};

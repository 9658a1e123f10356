#pragma once

#include <functional>

class Gateway;
class Rows;
class Value;

// On what every feature of the world stands.
struct Ground {
    Gateway& gateway;
    Rows& rows;
    // Seconds since 1970.
    std::function<double()> time;

    // The account of him who plays.
    Value manager() const;
};

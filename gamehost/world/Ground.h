#pragma once

#include <functional>

class Gateway;
class Rows;

// On what every feature of the world stands.
struct Ground {
    Gateway& gateway;
    Rows& rows;
    // Seconds since 1970.
    std::function<double()> time;
};

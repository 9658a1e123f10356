#pragma once

#include <functional>

class Gateway;
class Rows;
class Value;

// The value of columns such as "training_report_db", which nobody compares. Clubs, matches and footballers name the
// database of their country.
inline constexpr Literal DATABASE = u"int";

// What each feature of the world needs of the game host: rows, gateway and clock.
struct Host {
    Gateway& gateway;
    Rows& rows;
    // Returns the host's time, in seconds since 1970.
    std::function<double()> time;

    // Returns the player's account.
    Value manager() const;
};

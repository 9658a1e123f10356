#pragma once

#include <QString>

// A country's leagues play for its national cup; those far down have cups of their own, one for each layer.
struct UtilsCups {
    static constexpr int LAST_LAYER_OF_FIRST_CUP = 6;

    static constexpr bool bIsLowerCup(qint64 nLayer) { return nLayer > LAST_LAYER_OF_FIRST_CUP; }
    // Whether the own club plays in a lower cup, which its league tells.
    static bool bOwnClubPlaysInLowerCup();
    // Returns the language key with which a cup is named, by the lowest layer that plays in it.
    static QString getCupNameKey(qint64 nMaxLayer);
};

#pragma once

#include <QString>

// The cups of a country. The leagues of its upper layers play for one cup. Each layer below has a cup of its own.
struct UtilsCups {
    static constexpr int LAST_LAYER_OF_FIRST_CUP = 6;

    static constexpr bool bIsLowerCup(qint64 nLayer) { return nLayer > LAST_LAYER_OF_FIRST_CUP; }
    // Whether the own club plays in a lower cup, judged by the layer of its league.
    static bool bOwnClubPlaysInLowerCup();
    // Returns the language key with which a cup is named, by the lowest layer that plays in it.
    static QString getCupNameKey(qint64 nMaxLayer);
};

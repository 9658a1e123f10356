#pragma once

#include "elements/league/GUILeaguePrizes.h"

// What the champion or the second of the own youth league wins.
class GUIYouthAwardInfoContainer : public GUILeaguePrizes {
public:
    using GUILeaguePrizes::GUILeaguePrizes;

    // Shows the prizes of a rank, which is 1 or 2.
    void setData(int nRank);
};

#pragma once

#include "look/panels/GUIInfoContainer.h"

// What the champion or the second of the own youth league wins.
class GUIYouthAwardInfoContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // The rank is 1 or 2.
    void setData(int nRank);
};

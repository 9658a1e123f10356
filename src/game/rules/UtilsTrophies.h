#pragma once

#include "runtime/base/Object.h"

class Data_trophy_item;
class Data_trophy_type;

// The trophies for which clubs play.
struct UtilsTrophies {
    // Returns a trophy of that kind, to show one that can be won. Trophies of the masters bear an average strength; all
    // others have -1.
    static Ref<Data_trophy_item> convertTrophyTypeToTrophyDummyItem(const Data_trophy_type& type,
                                                                    int nAvgStrength = -1);
    // Returns the "layer" of the trophy in the cup for which the own club plays: 1 for the national cup, 7 for the
    // lower ones.
    static int getCurrentNationalCupLayer();
};

#pragma once

#include "runtime/base/Object.h"

class Data_trophy_item;
class Data_trophy_type;

struct UtilsTrophies {
    // Returns a trophy of that kind as it would stand on a shelf. Those of the masters bear the average strength of
    // their class.
    static Ref<Data_trophy_item> convertTrophyTypeToTrophyDummyItem(const Data_trophy_type& type,
                                                                    int nAvgStrength = -1);
    // Returns the layer whose cup the own club can win. Countries with many leagues play for two cups.
    static int getCurrentNationalCupLayer();
};

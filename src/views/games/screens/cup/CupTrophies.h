#pragma once

#include "runtime/base/Object.h"

class Data_trophy_item;
class Data_v_config_national_cup;

// The trophy of the cup for which that layer plays; none when the season has no such cup.
Ref<Data_trophy_item> cupTrophyOf(const Data_v_config_national_cup& config, int nLayer);

#pragma once

#include "game/rules/UtilsSeason.h"

class Data_v_income_season;

// Returns the season of a balance sheet, with the number and the year that all other screens show for it.
UtilsSeason::Season seasonOf(const Data_v_income_season& sheet);

#pragma once

#include "look/controls/GUIFilterField.h"

// By what the market can be searched: nationality, talent, age, position, character and strength.
QList<ListFilter> transferFilters();

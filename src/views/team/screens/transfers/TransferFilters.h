#pragma once

#include "look/controls/GUIFilterField.h"

// Returns what the market can be searched by: nationality, talent, age, position, character and strength.
QList<ListFilter> transferFilters();

#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "runtime/value/Value.h"

class GameHost;

// Makes Robin's club one that meets what few others do: a cup after its first round, prizes that are footballers, steps
// of the tutorial that ask for the manager's address and his name, and the reward of a new day.
void addRarities(GameHost& host);

// Gives the manager a second club, and returns it.
Value clubOfTwo(GameHost& host);

void visit(const Value& club, const ScreenClass& screen);

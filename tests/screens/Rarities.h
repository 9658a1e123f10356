#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "runtime/value/Value.h"

class GameHost;

// Makes Robin's club one that meets what few others do: a cup after its first round, prizes that are players, steps of the tutorial
// that ask for his address and his name, and the reward of a new day.
void addRarities(GameHost& host);

// Its manager has another one.
Value clubOfTwo(GameHost& host);

void visit(const Value& club, const ScreenClass& screen);

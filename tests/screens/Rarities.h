#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "runtime/value/Value.h"

class GameHost;

// Has Robin's club meet what few others do: a cup after its first round, prizes that are footballers, steps of the
// tutorial that ask for the manager's address and his name, and the reward of a new day.
void addRarities(GameHost& host);

// Returns a club whose manager has another one as well, once addRarities() was called.
Value clubOfTopManager(GameHost& host);

// Takes the player to a screen of another club.
void visit(const Value& club, const ScreenClass& screen);

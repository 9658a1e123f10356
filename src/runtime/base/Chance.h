#pragma once

#include <QRandomGenerator>

// Returns the generator for all that is left to chance on the screen. Secrets come from QRandomGenerator itself. Tests
// set a seed, so that each run is the same game.
QRandomGenerator& chance();

#pragma once

#include <QRandomGenerator>

// What is left to chance on the screen: for secrets ask QRandomGenerator itself. Tests begin with a seed of theirs, so that each
// run is the same game.
QRandomGenerator& chance();

#pragma once

#include "runtime/base/Object.h"

#include <QList>

class Data;
class Data_youthplayer;

// What can be told about youth players.
class UtilsYouthPlayer {
public:
    // Scouted and taken in, and neither promoted nor released since.
    static bool isInSquad(const Data_youthplayer& player);
    // What the eleven of a line-up bring with them, or not a number while the club does not know all of them.
    static double calcYouthTeamMatchStrength(const QList<Ref<Data_youthplayer>>& players, const Data* formation);
};

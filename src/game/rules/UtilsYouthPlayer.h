#pragma once

#include "runtime/base/Object.h"

#include <QList>

class Data;
class Data_youth_formation_type;
class Data_youthplayer;

// What can be told about youth players.
class UtilsYouthPlayer {
public:
    // Scouted and taken in, and neither promoted nor released since.
    static bool isInSquad(const Data_youthplayer& player);
    // After news of a player: who was taken in is there, who has left is not. False for one who has nothing to do with the squad.
    static bool updateSquad(QList<Ref<Data_youthplayer>>& squad, const Ref<Data_youthplayer>& player);
    // The way in which one of their formations plays.
    static QString formationName(const Data_youth_formation_type& type);
    // What the eleven of a line-up bring with them, or not a number while the club does not know all of them.
    static double calcYouthTeamMatchStrength(const QList<Ref<Data_youthplayer>>& players, const Data* formation);
};

#pragma once

#include "runtime/base/Object.h"

#include <QList>

class Data;
class Data_youth_formation_type;
class Data_youthplayer;

// Rules about youth players.
class UtilsYouthPlayer {
public:
    // Scouted and taken in, and neither promoted nor released since.
    static bool isInSquad(const Data_youthplayer& player);
    // Takes over news of a youth player: after it, one who was taken in is in the squad, and one who has left is not.
    // Returns false if he has nothing to do with the squad.
    static bool updateSquad(QList<Ref<Data_youthplayer>>& squad, const Ref<Data_youthplayer>& player);
    // The way in which one of their formations plays.
    static QString formationName(const Data_youth_formation_type& type);
    // What the eleven of a line-up bring with them, or not a number while the club does not know all of them.
    static double calcYouthTeamMatchStrength(const QList<Ref<Data_youthplayer>>& players, const Data* formation);
};

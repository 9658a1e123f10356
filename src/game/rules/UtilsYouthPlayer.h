#pragma once

#include "runtime/base/Object.h"

#include <QList>

class Data;
class Data_youth_formation_type;
class Data_youthplayer;

// Rules about youth players.
class UtilsYouthPlayer {
public:
    // Whether the footballer was scouted and taken in, and neither promoted nor released since.
    static bool isInSquad(const Data_youthplayer& player);
    // Takes over news of a youth player: after it, one who was taken in is in the squad, and one who has left is not.
    // Returns false if the footballer has nothing to do with the squad.
    static bool updateSquad(QList<Ref<Data_youthplayer>>& squad, const Ref<Data_youthplayer>& player);
    // Returns the name for the way in which a formation of the youth team plays.
    static QString formationName(const Data_youth_formation_type& type);
    // Returns the sum of the strengths of the eleven; not-a-number while the club does not know all of them.
    static double calcYouthTeamMatchStrength(const QList<Ref<Data_youthplayer>>& players, const Data* formation);
};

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
    // Adds the footballer to the squad, updates him there or removes him, as his new row tells. Returns false if he
    // neither was in the squad nor is now.
    static bool updateSquad(QList<Ref<Data_youthplayer>>& squad, const Ref<Data_youthplayer>& player);
    // Returns the name of a formation, such as "Defensive".
    static QString formationName(const Data_youth_formation_type& type);
    // Returns the sum of the strengths of the eleven; NaN while a place is empty or a strength not known.
    // The formation is any record with the columns of a line-up.
    static double calcYouthTeamMatchStrength(const QList<Ref<Data_youthplayer>>& players, const Data* formation);
};

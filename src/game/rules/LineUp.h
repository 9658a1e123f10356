#pragma once

#include "runtime/value/Value.h"

#include <QList>
#include <QtGlobal>

#include <array>

class Data;
class Data_formation_base;
class Data_formation_preset;
class Data_formation_type;
class Data_match;
class Data_v_formation_root;
class Data_v_match_influence;
class Data_v_match_master;

// The places and roles of a line-up. Places 1 to 11 are on the pitch, 12 to 16 on the bench. An empty place holds
// the id 0.
struct LineUp {
    static constexpr int Starters = 11;
    static constexpr int Places = 16;
    // The positions of the places on the bench, the keeper's first.
    static constexpr Literal Bench[] = {u"kep", u"def", u"mid", u"wng", u"off"};
    // The columns that name the footballer for a task, such as the corners. Only a starter can have it.
    static constexpr Literal Roles[] = {u"captain", u"corner", u"freekick", u"penalty"};
    // The place to which each of them belongs; 0 for none.
    using RolePlaces = std::array<int, std::size(Roles)>;

    // Returns the number of places in a line-up. The youth team has no bench.
    static int placesOf(const Data& formation);
    static qint64 playerAt(const Data& formation, int nPlace);
    // Whether a place on the pitch is empty.
    static bool hasGap(const Data& formation);
    // Whether others step in at the kick-off: a place on the pitch is empty, or whoever has it can't play in a match of
    // that kind.
    static bool needsOthers(const Data& formation, const QString& sMatchType);
    // Puts a footballer on a place. The place that he had becomes empty.
    static void put(Data& formation, int nPlace, qint64 nPlayerId);
    // Returns 0 for a footballer who has no place.
    static int placeOf(const Data& formation, qint64 nPlayerId);
    // Takes the roles from footballers who don't start.
    static void dropLostRoles(Data& formation);
    // Notes the places of those who have the roles. Who doesn't start counts for the place that he had last.
    static void noteRoles(const Data& formation, RolePlaces& places);
    // Gives the roles of who doesn't start any more to whoever has his place now. While it is empty, they stay his.
    static void passRolesOn(Data& formation, const RolePlaces& places);
    // Takes over who plays where from another line-up, and nothing else.
    static void takePlayers(Data& formation, const Data& from);

    // Returns all that the player chooses in a line-up, as a record of its columns. takeChoices() puts it into another
    // one.
    static Value choicesOf(const Data& formation);
    static void takeChoices(Data& formation, const Value& choices);

    // Sets another type, which has other positions. A footballer who does not fit his place any more, or finds it on his
    // weak side, gets the one of his position where he is strongest, or else one on the bench if he is stronger than the
    // substitute. Where there are too few places, the strongest have them. Those that are left empty by this go to the
    // strongest of all others who can play in a match of that kind.
    static void changeType(Data_formation_base& formation, const Data_formation_type& from,
                           const Data_formation_type& to, const QString& sMatchType);

    // Whether both have the same footballers in the same places.
    static bool isSameTeam(const Data& a, const Data& b);
    // Whether the player has chosen the same in both. Half-time cards don't count, since he chooses them elsewhere.
    static bool isSameChoice(const Data_formation_base& a, const Data_formation_base& b);

    // Returns the preset that the player has for matches of this kind, or else the last one; nullptr without presets.
    static Data_formation_preset* presetFor(const QList<Ref<Data_formation_preset>>& presets,
                                            const Data_v_match_master& match);
    // Returns a club's next match: of those that lie ahead the last one in the list, since the gateway sends it behind
    // the others. If none lies ahead, returns the last of all; without matches nullptr.
    static Ref<Data_match> nextMatchOf(const QList<Ref<Data_match>>& matches);

    // Which influences count for zoneInfluences().
    struct Influences {
        bool bCoach = false;
        bool bTactic = false;
        // Whether the team's effort counts. With the tactic it always does.
        bool bEffort = false;

        bool operator==(const Influences&) const = default;
    };
    // Returns how many percent the club gains or loses in each ninth of the pitch.
    static QList<double> zoneInfluences(const Data_v_formation_root& formation, const Data_v_match_influence& table,
                                        Influences influences);
};

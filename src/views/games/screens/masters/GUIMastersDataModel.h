#pragma once

#include "game/rules/KnockOutTree.h"
#include "views/games/screens/cups/GUICupsBasicDataModel.h"

class Data_im_cup;
class Data_v_config_masters;

// What the masters screen shows: a class of the season, and one of its groups.
class GUIMastersDataModel : public GUICupsBasicDataModel {
public:
    // None until the first answer.
    Ref<Data_v_config_masters> config;
    // None while there are no masters.
    Ref<Data_im_cup> dataCurrentCup;
    // Groups count from 1.
    int club_cup_prelim_group = 0;
    int nCurrentLeagueGroupID = -1;
    bool bCurrentLeagueGroupIsOwn = false;

    // The table and the matches of the group, and the clubs of the class; none while they have not been read.
    Ref<DataVect> vectCurrentLeagueGroup;
    Ref<DataVect> vectCurClassGrpPrelimMatches;
    Ref<DataVect> vectCurClassAttendeesList;

    // Of the class that is shown. Its rounds go on counting from those of the groups.
    KnockOutTree tree() const;
    CupView view() const override;
    Value loadOf(const CupView& view) const override;
    // The parameter bag that reads something of the class and the group that are shown.
    Value loadOf(int nDoLoad) const;
    Value loadOf(const KnockOutPage& page) const;
    // Its page on which the own club plays, or else the first one of the round that is played.
    Value loadOfTree() const;
};

// The words and numbers that the gateway uses for the masters.
struct GUI_Enum_Masters {
    static constexpr Literal MASTERS_TYPE_GOLD = u"gold";
    static constexpr Literal MASTERS_TYPE_SILVER = u"silver";

    // Of a class.
    enum MastersState { MASTERS_STATE_NONE = -1, MASTERS_STATE_PRELIM_ROUND, MASTERS_STATE_KO_ROUND };
    // Not in a class, for its career level or its place in the league; in its group, and out after it; in the tree, and out of it.
    enum ClubState {
        MASTERS_CLUB_STATE_1_A,
        MASTERS_CLUB_STATE_1_B,
        MASTERS_CLUB_STATE_2,
        MASTERS_CLUB_STATE_3,
        MASTERS_CLUB_STATE_4,
        MASTERS_CLUB_STATE_5
    };
    enum DoLoad {
        MASTERS_DO_LOAD_INITIAL,
        MASTERS_DO_LOAD_ATTENDEES,
        MASTERS_DO_LOAD_LEAGUE_GROUP,
        MASTERS_DO_LOAD_PRELIM_MATCHES,
        MASTERS_DO_LOAD_KO_MATCHES,
        MASTERS_DO_LOAD_FOREIGN_CLASS
    };
};

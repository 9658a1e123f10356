#pragma once

#include "views/games/screens/cups/GUICupsBasicDataModel.h"

class Data_im_cup;
class Data_v_config_masters;

struct MastersData {
    // The rules of the masters; nullptr until the first answer.
    Ref<Data_v_config_masters> config;
    // The class that is shown; nullptr while there are no masters.
    Ref<Data_im_cup> dataCurrentCup;
    // The club's group, counted from 1.
    int club_cup_prelim_group = 0;
    int nCurrentLeagueGroupID = -1;
    bool bCurrentLeagueGroupIsOwn = false;

    // The table and the matches of the group, and the clubs of the class; nullptr while they have not been read.
    Ref<DataVect> vectCurrentLeagueGroup;
    Ref<DataVect> vectCurClassGrpPrelimMatches;
    Ref<DataVect> vectCurClassAttendeesList;
};

// The masters: a class of the season, and one of its groups.
class GUIMastersDataModel : public GUICupsBasicDataModel, public MastersData {
public:
    GUIMastersDataModel() : GUICupsBasicDataModel(u"DataRequest_imScrDataHdlr"_s) {}

    CupView view() const override;
    // Returns the tree of the class. Its rounds go on counting from those of the groups.
    KnockOutTree tree() const override;
    bool bClubIsInTree() const override;
    // Returns the trophy with the strength of the class; without a class, with that of the best ones.
    Ref<Data_trophy_item> trophy() const override;
    double nWinnersAward() const override;

    // Returns the trophy of the gold or the silver classes.
    Ref<Data_trophy_item> trophyOf(const QString& sMastersType, int nStrength = -1) const;

    // Read the lists of the group and the class if they are missing.
    void needGroupTable();
    void needGroupMatches();
    void needAttendees();

protected:
    void begin(const Value& row) override;
    void apply(const Value& answer) override;
    Ref<RPCRequest> first() const override;
    Ref<RPCRequest> part(const CupView& view) const override;
    Ref<RPCRequest> treePage(const KnockOutPage& page, bool bOwn) const override;

private:
    void showClass(const Ref<Data_im_cup>& cup);
    void showGroup(int nGroup);
};

// The words and numbers that the gateway uses for the masters.
struct GUI_Enum_Masters {
    static constexpr Literal MASTERS_TYPE_GOLD = u"gold";
    static constexpr Literal MASTERS_TYPE_SILVER = u"silver";

    // The phases that a class goes through.
    enum MastersState { MASTERS_STATE_NONE = -1, MASTERS_STATE_PRELIM_ROUND, MASTERS_STATE_KO_ROUND };
    // The club's part in the masters: not in a class, for its career level or its place in the league; in its group,
    // and out after it; in the tree, and out of it.
    enum ClubState {
        MASTERS_CLUB_STATE_1_A,
        MASTERS_CLUB_STATE_1_B,
        MASTERS_CLUB_STATE_2,
        MASTERS_CLUB_STATE_3,
        MASTERS_CLUB_STATE_4,
        MASTERS_CLUB_STATE_5
    };
};

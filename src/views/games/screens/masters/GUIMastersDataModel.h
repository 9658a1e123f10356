#pragma once

#include "views/games/elements/cups/GUICupsBasicDataModel.h"

class Data_im_cup;
class Data_v_config_masters;

// What the gateway has told about the masters. What it tells of every cup, such as the tree, stands in CupsData.
struct MastersData {
    // The rules of the masters; nullptr until the first answer.
    Ref<Data_v_config_masters> config;
    // The class that is shown; nullptr while there are no masters.
    Ref<Data_im_cup> dataCurrentCup;
    // The own club's group. Groups count from 1.
    int club_cup_prelim_group = 0;
    // The group that is shown; -1 until an answer has named one.
    int nCurrentLeagueGroupID = -1;
    bool bCurrentLeagueGroupIsOwn = false;

    // The table of the group that is shown. This and the next two lists are nullptr until they have been read.
    Ref<DataVect> vectCurrentLeagueGroup;
    // The matches of that group.
    Ref<DataVect> vectCurClassGrpPrelimMatches;
    // The clubs of the class that is shown.
    Ref<DataVect> vectCurClassAttendeesList;
};

// The masters of the season. They have classes, each for clubs of the same strength, and a class has groups. One class
// and one of its groups are on view.
class GUIMastersDataModel : public GUICupsBasicDataModel, public MastersData {
public:
    GUIMastersDataModel() : GUICupsBasicDataModel(u"DataRequest_imScrDataHdlr"_s) {}

    CupView view() const override;
    // Returns the tree of the class. Its rounds go on counting from those of the groups.
    KnockOutTree tree() const override;
    bool bClubIsInTree() const override;
    // Returns the trophy of the class that is shown, with the strength of the class on it. If no class is shown, that
    // is the gold one.
    Ref<Data_trophy_item> trophy() const override;
    double nWinnersAward() const override;

    // Returns the trophy of the gold or the silver classes. For -1 no strength stands on it.
    Ref<Data_trophy_item> trophyOf(const QString& sMastersType, int nStrength = -1) const;

    // Read a list if it is missing: the table of the group, its matches, or the clubs of the class.
    void needGroupTable();
    void needGroupMatches();
    void needAttendees();

protected:
    void startAnew(const Value& configRow) override;
    void apply(const Value& answer) override;
    Ref<RPCRequest> overviewRequest() const override;
    Ref<RPCRequest> viewRequest(const CupView& view) const override;
    Ref<RPCRequest> pageRequest(const KnockOutPage& page, bool bOwn) const override;

private:
    void showClass(const Ref<Data_im_cup>& cup);
    void showGroup(int nGroup);
};

// The words and numbers that the gateway uses for the masters.
struct GUI_Enum_Masters {
    static constexpr Literal MASTERS_TYPE_GOLD = u"gold";
    static constexpr Literal MASTERS_TYPE_SILVER = u"silver";

    // The phases that a class goes through: not begun, groups, knock-out.
    enum MastersState { MASTERS_STATE_NONE = -1, MASTERS_STATE_PRELIM_ROUND, MASTERS_STATE_KO_ROUND };
    enum ClubState {
        MASTERS_CLUB_STATE_1_A, // takes no part: its career level is too low
        MASTERS_CLUB_STATE_1_B, // takes no part: its place in the league is too low
        MASTERS_CLUB_STATE_2,   // plays in its group
        MASTERS_CLUB_STATE_3,   // went out in its group
        MASTERS_CLUB_STATE_4,   // plays in the knock-out tree
        MASTERS_CLUB_STATE_5    // went out in the tree
    };
};

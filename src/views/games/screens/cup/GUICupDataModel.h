#pragma once

#include "views/games/elements/cups/GUICupsBasicDataModel.h"

class Data_national_cup;
class Data_v_config_national_cup;

// The cups of which a GUICupDataModel tells. They are a struct of their own so that all can be forgotten at once.
struct CupData {
    // The rules of the cup; nullptr until the first answer.
    Ref<Data_v_config_national_cup> config;
    // The cup in which the own club plays; nullptr if it plays in none.
    Ref<Data_national_cup> dataClubCup;
    // The cup on view; nullptr if the own club plays in none.
    Ref<Data_national_cup> dataCurrentCup;
};

// The national cup, of the own country or of any other. The base class sends the reads, and holds what the answers say
// of the own club and of the page of the tree on view. This class makes the requests, and holds the cups themselves.
class GUICupDataModel : public GUICupsBasicDataModel, public CupData {
public:
    // The text names the wait, for developers only.
    GUICupDataModel() : GUICupsBasicDataModel(u"DataRequest_cupScrDataHdlr"_s) {}

    CupView view() const override;
    KnockOutTree tree() const override;
    bool bClubIsInTree() const override;
    Ref<Data_trophy_item> trophy() const override;
    double nWinnersAward() const override;

    // Returns the trophy of the cup for which the leagues of this layer play; nullptr when the season has no such cup.
    Ref<Data_trophy_item> trophyOf(int nLayer) const;
    // Returns the money in that cup for the winner, the finalist, the semi-finalists and so on.
    QList<double> awardsOf(int nLayer) const;

protected:
    void startAnew(const Value& configRow) override;
    void apply(const Value& answer) override;
    Ref<RPCRequest> overviewRequest() const override;
    Ref<RPCRequest> viewRequest(const CupView& view) const override;
    Ref<RPCRequest> pageRequest(const KnockOutPage& page, bool bOwn) const override;

private:
    void showCup(const Ref<Data_national_cup>& cup);
};

// The numbers that the gateway uses for the national cup.
struct GUI_Enum_Cup {
    enum CupStatus {
        CUP_STATUS_NONE,   // not drawn yet
        CUP_STATUS_PLAYED, // over
        CUP_STATUS_STARTED,
    };
    enum ClubState {
        CUP_CLUB_STATE_1A, // had no league when the season began
        CUP_CLUB_STATE_1B, // came too late, and plays in the next cup
        CUP_CLUB_STATE_2,  // still in the cup
        CUP_CLUB_STATE_3,  // knocked out
    };
};

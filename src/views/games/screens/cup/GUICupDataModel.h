#pragma once

#include "views/games/screens/cups/GUICupsBasicDataModel.h"

class Data_national_cup;
class Data_v_config_national_cup;

// What the national cup screen shows.
class GUICupDataModel : public GUICupsBasicDataModel {
public:
    // None until the first answer.
    Ref<Data_v_config_national_cup> config;
    // Of the own club, and the one on view. A club can be without a cup.
    Ref<Data_national_cup> dataClubCup;
    Ref<Data_national_cup> dataCurrentCup;

    CupView view() const override;
    Value loadOf(const CupView& view) const override;
};

// The numbers that the gateway uses for the national cup.
struct GUI_Enum_Cup {
    enum CupStatus { CUP_STATUS_NONE, CUP_STATUS_PLAYED, CUP_STATUS_STARTED };
    // Not in the cup, for either of two reasons; in the tree; knocked out.
    enum ClubState { CUP_CLUB_STATE_1A, CUP_CLUB_STATE_1B, CUP_CLUB_STATE_2, CUP_CLUB_STATE_3 };
    enum DoLoad { CUP_DO_LOAD_INITIAL, CUP_DO_LOAD_KO_MATCHES, CUP_DO_LOAD_FOREIGN_LEAGUE };
};

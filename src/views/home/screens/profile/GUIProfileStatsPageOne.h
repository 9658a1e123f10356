#pragma once

#include "views/home/screens/profile/GUIProfileStatsPage.h"

class Data_account;
class Data_club;
class Data_league;
class GUIAvatar;
class GUIClickLayer;
class GUIFlag;
class GameNotificationEventAccount;

// The logo of the club, and beside it its league, its strength and its manager.
class GUIProfileStatsPageOne : public GUIProfileStatsPage {
public:
    using GUIProfileStatsPage::GUIProfileStatsPage;

    // Sets what is shown. The account or the league is nullptr for a club without one.
    void setData(const Ref<Data_club>& dataClub, const Ref<Data_account>& dataAccount,
                 const Ref<Data_league>& dataLeague);

protected:
    void build() override;

private:
    enum Row { LEAGUE, COUNTRY, STRENGTH, MANAGER, NICKNAME, LEVEL, ROWS };

    void setValue(Row nRow, const QString& sValue);
    void onAccount(const GameNotificationEventAccount& event);
    // Shows who leads the club; nullptr stands for nobody.
    void showManager(const Data_account* account);

    Ref<Data_account> _dataAccount;
    Ref<GUIAvatar> _avatar;
    Ref<GUIFlag> _flag;
    Ref<GUIClickLayer> _flagTip;
};

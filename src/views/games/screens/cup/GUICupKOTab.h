#pragma once

#include "views/games/screens/cups/GUICupsBasicTab.h"

class GUICupDataModel;
class GUICupsKOTabList;

// What the national cup is about, and how far the own club has come.
class GUICupKOTab : public GUICupsBasicTab {
public:
    using GUICupsBasicTab::GUICupsBasicTab;

    void setData(const Ref<GUICupDataModel>& dataModel);
    void showClubState();
    // For a cup in which the own club does not play.
    void showCupState();

protected:
    void build() override;

private:
    void showList(const QString& sLocaTitle);

    Ref<GUICupDataModel> _dataModel;
    Ref<GUICupsKOTabList> _list;
};

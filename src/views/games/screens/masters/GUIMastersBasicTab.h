#pragma once

#include "views/games/screens/cups/GUICupsBasicTab.h"

class Data_v_config_masters;
class GUIMastersDataModel;

// A stage of the masters: what it is about, the trophy of the class, and below them how the own club stands or what
// there is to see of another class.
class GUIMastersBasicTab : public GUICupsBasicTab {
public:
    using GUICupsBasicTab::GUICupsBasicTab;

    void setData(GUIMastersDataModel& model);

    // Return texts for the footers of all tabs.
    static QString deadline(const Data_v_config_masters& config);
    static QString leaguePosition();

protected:
    virtual QString roundInfo(const GUIMastersDataModel& model) const = 0;
    // Fills the tab, and reads what the model lacks.
    virtual void fill(GUIMastersDataModel& model) = 0;
    // Shows how far the club has come, also one that takes no part.
    virtual void showStage(const GUIMastersDataModel& model) = 0;
    void showClubState(const GUIMastersDataModel& model);

    void addList(const Ref<GUIElement>& list, double nHeight);
    // Shows the list, which has been filled. Its title can be marked up.
    void showList(const QString& sTitle);
    void showFooter(const QString& sHeading, const QString& sText);

private:
    void showStanding(const QString& sText, const QString& sHeading, const Data_v_config_masters& config);

    Ref<GUIElement> _list;
};

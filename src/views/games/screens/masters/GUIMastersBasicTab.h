#pragma once

#include "views/games/screens/cups/GUICupsBasicTab.h"

class Data_v_config_masters;
class GUIMastersDataModel;

// A stage of the masters: what it is about, the trophy of the class, and below them how the own club stands or what there is to see
// of another class.
class GUIMastersBasicTab : public GUICupsBasicTab {
public:
    using GUICupsBasicTab::GUICupsBasicTab;

    void setData(const Ref<GUIMastersDataModel>& dataModel);
    // After each setData().
    void showClubState();
    virtual void showCupState() = 0;

    // For the footers of all tabs.
    static QString deadline(const Data_v_config_masters& config);
    static QString leaguePosition();

protected:
    virtual QString roundInfo() const = 0;
    // Of a club that takes part.
    virtual void showStage() = 0;

    void addList(const Ref<GUIElement>& list, double nHeight);
    // The title can be marked up. The list has been filled.
    void showList(const QString& sTitle);
    void showFooter(const QString& sHeading, const QString& sText);

    const GUIMastersDataModel& model() const;

private:
    void clear();
    void showStanding(const QString& sText, const QString& sHeading);

    Ref<GUIMastersDataModel> _dataModel;
    Ref<GUIElement> _list;
};

#pragma once

#include "views/games/screens/cups/GUICupsBasicTab.h"

class Data_v_config_masters;
class GUIMastersDataModel;

// A tab about a stage of the masters, groups or knock-out: what it is about, the trophy of the class, and below them
// how the own club stands, or what there is to see of another class.
class GUIMastersBasicTab : public GUICupsBasicTab {
public:
    using GUICupsBasicTab::GUICupsBasicTab;

    void setData(GUIMastersDataModel& model);

    // Returns a text that says when the masters begin.
    static QString deadline(const Data_v_config_masters& config);
    // Returns a text with the own club's place in its league; empty while it has no league.
    static QString leaguePosition();

protected:
    // Returns the text about the stage.
    virtual QString roundInfo(const GUIMastersDataModel& model) const = 0;
    // Fills the part below the trophy, and reads what the model lacks for it.
    virtual void fill(GUIMastersDataModel& model) = 0;
    // Shows how the own club, which takes part, stands in this stage.
    virtual void showStage(const GUIMastersDataModel& model) = 0;
    // Says why the own club does not take part, or calls showStage().
    void showClubState(const GUIMastersDataModel& model);

    // Places the list at the foot of the tab. Must be called in build().
    void addList(const Ref<GUIElement>& list, double nHeight);
    // Shows the list, which has been filled. Its title can be marked up.
    void showList(const QString& sTitle);
    void showFooter(const QString& sHeading, const QString& sText);

private:
    void showStanding(const QString& sText, const QString& sHeading, const Data_v_config_masters& config);

    Ref<GUIElement> _list;
};

#pragma once

#include "views/games/elements/cups/GUICupsBasicTab.h"

class Data_v_config_masters;
class GUIMastersDataModel;

// The base of the tabs about the two stages of the masters: the groups, and the knock-out. The masters are played in
// classes, each for clubs of the same strength. A tab says what the stage is about and shows the trophy of one class.
// Below it fill() tells how the own club stands, or shows the stage of another class.
class GUIMastersBasicTab : public GUICupsBasicTab {
public:
    using GUICupsBasicTab::GUICupsBasicTab;

    void setData(GUIMastersDataModel& model);

    // Returns a text that says when the masters begin.
    static QString firstMatchInfo(const Data_v_config_masters& config);
    // Returns a text with the own club's place in its league; an empty one while it has no league.
    static QString leaguePlaceInfo();

protected:
    // Returns the text about the stage.
    virtual QString stageInfo(const GUIMastersDataModel& model) const = 0;
    // Fills the part below the trophy, and reads what the model lacks for it.
    virtual void fill(GUIMastersDataModel& model) = 0;
    // Shows how the own club stands in this stage. Called only if it takes part in the masters.
    virtual void showOwnClub(const GUIMastersDataModel& model) = 0;
    // Calls showOwnClub(), or says why the own club does not take part.
    void showClubState(const GUIMastersDataModel& model);

    // Places the list at the foot of the tab. Must be called in build().
    void addList(const Ref<GUIElement>& list, double nHeight);
    // Shows the list, which the caller has filled. The title can contain HTML.
    void showList(const QString& sTitle);
    void showFooter(const QString& sHeading, const QString& sText);

private:
    // Says why the own club does not take part.
    void showAbsence(const QString& sText, const QString& sHeading, const Data_v_config_masters& config);

    Ref<GUIElement> _list;
};

#pragma once

#include "elements/league/GUISelectorContext.h"
#include "game/gateway/LeagueId.h"
#include "game/rules/UtilsViewScreen.h"

class GUICountryWheel;
class GUI_KQ_LeagueViewStepper;

// The bubble in which the player picks a league by country, layer and division, or goes back to his own. The screen is
// built anew for the league.
class GUIContextLeagueSelectorMaster : public GUISelectorContext {
public:
    using GUISelectorContext::GUISelectorContext;

    // Sets the league that is shown.
    void setData(const LeagueId& league);

protected:
    void init() override;
    void build() override;

    // Returns the screen that shows the league.
    virtual ScreenClass getScreenClass() const = 0;
    void onBack() override;
    void onShow() override;

private:
    Ref<GUI_KQ_LeagueViewStepper> buildStepper(double x, double y, double w, const QString& sLocaKey);

    // Offer as many layers as the country has, and as many divisions as the layer has.
    void onCountry();
    void onLayer();
    void goTo(const LeagueId& league);

    Ref<GUICountryWheel> _countries;
    Ref<GUI_KQ_LeagueViewStepper> _stpLayer;
    Ref<GUI_KQ_LeagueViewStepper> _stpDivision;
};

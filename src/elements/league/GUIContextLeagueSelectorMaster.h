#pragma once

#include "elements/league/GUISelectorContext.h"
#include "game/gateway/LeagueId.h"
#include "game/rules/UtilsViewScreen.h"

class GUICountryWheel;
class GUI_KQ_LeagueViewStepper;

// The bubble in which the player picks a country, a layer and a division, or goes back to his own league. Either builds
// the screen anew.
class GUIContextLeagueSelectorMaster : public GUISelectorContext {
public:
    using GUISelectorContext::GUISelectorContext;

    // Sets the league that is shown.
    void setData(const LeagueId& league);

protected:
    void init() override;
    void build() override;

    virtual ScreenClass getScreenClass() const = 0;
    void onBack() override;
    void onShow() override;

private:
    Ref<GUI_KQ_LeagueViewStepper> buildStepper(double x, double y, double w, const QString& sLocaKey);

    void onCountry();
    void onLayer();
    void goTo(const LeagueId& league);

    Ref<GUICountryWheel> _countries;
    Ref<GUI_KQ_LeagueViewStepper> _stpLayer;
    Ref<GUI_KQ_LeagueViewStepper> _stpDivision;
};

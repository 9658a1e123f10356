#pragma once

#include "elements/league/GUISelectorContext.h"

class GUICountryWheel;
class GUICupDataModel;
class GUI_KQ_Stepper;

// Here the player chooses a country and one of its cups. A country with many leagues has several cups, one for each
// level.
class GUICupLeagueSelectorContext : public GUISelectorContext {
public:
    using GUISelectorContext::GUISelectorContext;

    // Begins with the cup that the screen shows.
    void setData(const Ref<GUICupDataModel>& model);

protected:
    void init() override;
    void build() override;
    // Chooses the own club's cup.
    void onBack() override;
    // Shows the chosen cup on the screen, and closes the bubble.
    void onShow() override;

private:
    void select(const QString& sCcode, qint64 nCupId);
    void onCountry();
    void onLevel();
    qint64 nSelectedCupID() const;

    Ref<GUICupDataModel> _model;
    Ref<GUICountryWheel> _countries;
    Ref<GUI_KQ_Stepper> _stpLevel;
    // The index of the level that the player has chosen.
    int _nWantedLevel = 0;
    // The index of the level that the bubble itself has selected; -1 for none. It is below _nWantedLevel if the country
    // has fewer levels.
    int _nPresetLevel = -1;
};

#pragma once

#include "elements/league/GUISelectorContext.h"

class GUICountryWheel;
class GUICupDataModel;
class GUI_KQ_Stepper;

// Leads to the cups of all countries. A country with many leagues has several, one for each level.
class GUICupLeagueSelectorContext : public GUISelectorContext {
public:
    using GUISelectorContext::GUISelectorContext;

    // Selects the cup that is shown.
    void setData(const Ref<GUICupDataModel>& model);

protected:
    void init() override;
    void build() override;
    void onBack() override;
    void onShow() override;

private:
    void select(const QString& sCcode, qint64 nCupId);
    void onCountry();
    void onLevel();
    qint64 nSelectedCupID() const;

    Ref<GUICupDataModel> _model;
    Ref<GUICountryWheel> _countries;
    Ref<GUI_KQ_Stepper> _stpLayer;
    // The index of the level that the player has chosen.
    int _nWanted = 0;
    // The index of the level that was selected for him: a lower one where a country has fewer levels; -1 for none.
    int _nShown = -1;
};

#pragma once

#include "elements/league/GUISelectorContext.h"

class GUICountryWheel;
class GUICupDataModel;
class GUI_KQ_Stepper;

// Leads to the cups of all countries. Those with many leagues have several.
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
    // The index of the level that the player has chosen, and of the one that stands in for it.
    int _nWanted = 0;
    int _nShown = -1;
};

#pragma once

#include "views/games/screens/cups/GUICupsSelectorContext.h"

class GUICountryWheel;
class GUICupDataModel;
class GUI_KQ_Stepper;

// Leads to the cups of all countries. Those with many leagues have several.
class GUICupLeagueSelectorContext : public GUICupsSelectorContext {
public:
    using GUICupsSelectorContext::GUICupsSelectorContext;

    // Selects the cup that is shown.
    void setData(const Ref<GUICupDataModel>& dataModel);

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

    Ref<GUICupDataModel> _dataModel;
    Ref<GUICountryWheel> _countries;
    Ref<GUI_KQ_Stepper> _stpLayer;
};

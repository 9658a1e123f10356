#pragma once

#include "look/controls/GUISpendMoneyButton.h"
#include "views/club/screens/employees/GUIEmployeeTab.h"

class GUIEmployeeJobAdsTabAdvertisementContainer;
class GUIEmployeePortrait;
class GUIBaseThermometer;
class GUISpinner;
class GUIStatusBar;
class GUIText;

// Looks for new staff by an advertisement: for which job, and how good. The newspaper shows the one that is running.
class GUIEmployeeJobAdsTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;

private:
    void buildSettings(double w);
    void buildOrder(KQSprite* parent, double y, double w);
    // Returns the job at which the wheel begins: the one whose contract ends first or, as long as a job is free, the
    // first that somebody has.
    int nPreselected() const;
    void onType();
    void onSkill();
    QString sType() const;
    int nSkill() const;
    double nCost() const;
    void onConfirm();

    // The jobs on the wheel.
    QStringList _types;
    Ref<GUISpinner> _spinnerEmpType;
    Ref<GUIEmployeePortrait> _imgEmpPortrait;
    Ref<GUIText> _txtSkill;
    Ref<GUIBaseThermometer> _skillSelect;
    Ref<GUIText> _txtAdCost;
    Ref<GUISpendMoneyButton<>> _btnConfirmAd;
    Ref<GUIStatusBar> _footer;
    Ref<GUIEmployeeJobAdsTabAdvertisementContainer> _contAdvertisment;
    // The stamp of the advertisement that ran when the wheel and the slider were last set back; 0 for none, -1 before.
    int _nAdStamp = -1;
};

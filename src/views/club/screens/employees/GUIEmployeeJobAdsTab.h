#pragma once

#include "look/controls/GUISpendMoneyButton.h"
#include "views/club/screens/employees/GUIEmployeeTab.h"

class GUIEmployeeJobAdsTabAdvertisementContainer;
class GUIEmployeeJobAdsTabSlider;
class GUIEmployeePortrait;
class GUISpinner;
class GUIStatusBar;
class GUIText;

// The page on which the player orders an advertisement for new staff: for which job, and with which skill. A newspaper
// beside it shows the advertisement that is running.
class GUIEmployeeJobAdsTab : public GUIEmployeeTab {
public:
    using GUIEmployeeTab::GUIEmployeeTab;

    void refresh() override;

protected:
    void build() override;

private:
    void buildSettings(double w);
    void buildJob(KQSprite* parent, double y);
    void buildOrder(KQSprite* parent, double y, double w);
    // Returns the index in _types at which the wheel begins: once all jobs are taken, at the one whose contract ends
    // first, and before that at the first one that somebody has. Free jobs are passed over, on purpose. If nobody
    // is hired yet, it begins at the top.
    int nPreselected() const;
    void onType();
    // Shows which skills and which price the advertisement has, and whether the player can order it.
    void showOrder();
    QString sType() const;
    int nSkill() const;
    double nCost() const;
    void onConfirm();

    // The jobs on the wheel.
    QStringList _types;
    Ref<GUISpinner> _spinnerEmpType;
    Ref<GUIEmployeePortrait> _imgEmpPortrait;
    Ref<GUIText> _txtSkill;
    Ref<GUIEmployeeJobAdsTabSlider> _skillSelect;
    Ref<GUIText> _txtAdCost;
    Ref<GUISpendMoneyButton<>> _btnConfirmAd;
    Ref<GUIStatusBar> _footer;
    Ref<GUIEmployeeJobAdsTabAdvertisementContainer> _contAdvertisment;
};

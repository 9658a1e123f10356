#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class DataVect;
class GUITooltip;
class GUIUserInputPassword;

// The page on which the player changes his password, or sets his first one. While he lets the game show what he types,
// he need not type it twice.
class GUISettingsAccountPassword : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    Ref<GUIUserInputPassword> makeField(double y, const QString& sEye, const QString& sHint);
    void reset();
    void enableNew(bool bEnable);
    void showLevel();

    void onOldChanged();
    void onEye();
    void onRated();

    // Checks the passwords, and says in a field what is wrong. Returns whether they can be sent.
    bool checkInput();
    void onChange();
    void onChanged();
    void onFailed(const Ref<DataVect>& records);

    Ref<GUIUserInputPassword> _inputOld;
    Ref<GUIUserInputPassword> _inputNew;
    Ref<GUIUserInputPassword> _inputRepeat;
    Ref<GUI_KQ_Button> _btnChange;
    Ref<GUITooltip> _tooltip;
    bool _bIsMasked = true;
    // Whether the account has no password yet.
    bool _bIsFirst = false;
};

#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class DataVect;
class GUITooltip;
class GUIUserInputPassword;

// The page on which the player changes his password, or sets his first one. He types the new one twice, unless he lets
// the game show what he types.
class GUISettingsAccountPassword : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    // What a field does with the strength of the new password, for which the gateway is asked.
    enum class Strength { Ignored, AskedAndShown, Shown };

    // Makes a field. Its eye is a "button" that shows and hides all passwords, or "on": a picture of whether they can
    // be read.
    Ref<GUIUserInputPassword> makeField(double y, const QString& sEye, const QString& sHint, Strength strength);
    void reset();
    void enableNew(bool bEnable);
    void enableAll(bool bEnable);
    void updateFields();

    void onOldChanged();
    void onEye();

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
    bool _bIsFirstPassword = false;
};

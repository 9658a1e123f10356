#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class GUI_KQ_TextStepper;

// The language of the game.
class GUISettingsGameLanguage : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    int nIndexOfAccount() const;
    void onSet();
    void onFailed();

    // nullptr where the server offers no language.
    Ref<GUI_KQ_TextStepper> _stepper;
    QStringList _aCodes;
};

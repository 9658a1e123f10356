#pragma once

#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class GUI_KQ_TextStepper;

// The page on which the player chooses the language of the game.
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

    // The stepper through the languages; nullptr where the server offers none.
    Ref<GUI_KQ_TextStepper> _stepper;
    QStringList _aCodes;
};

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
    // Returns the index in _aCodes of the language that the account has.
    int nPresentLanguage() const;
    // Sets the chosen language, by which the whole game is built anew.
    void onSet();
    void onRefused();

    // The stepper through the languages; nullptr where the server offers none.
    Ref<GUI_KQ_TextStepper> _stepper;
    // The codes of these languages, such as "de_DE".
    QStringList _aCodes;
};

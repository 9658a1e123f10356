#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/header/settings/GUISettingsBaseContentContainer.h"

#include <span>

class ElementEvent;
class GUI_KQ_TextStepper;

// The page for settings of news, menu, money, numbers and times. A setting that concerns all texts of the game is shown
// by building the game anew, and this page with it.
class GUISettingsGameOthers : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    // A setting with all its choices. write() takes the index of the chosen one.
    struct Choice {
        std::span<const Literal> all;
        QString sCurrent;
        QString (*label)(const QString& sChoice);
        void (*write)(int nIndex);
    };
    struct Stepper {
        Ref<GUI_KQ_TextStepper> stepper;
        void (*write)(int nIndex);
    };
    void addStepper(double y, const Choice& choice);
    void onStep(const ElementEvent& event);

    void onReset();
    void onTrivial();
    void onTrivialRefused();
    void showTrivial();
    void onMenuLabels();

    Ref<GUI_KQ_CheckBox> _boxTrivial;
    Ref<GUI_KQ_CheckBox> _boxMenuLabels;
    QList<Stepper> _steppers;
    PendingWrite _resetCall;
    PendingWrite _trivialCall;
};

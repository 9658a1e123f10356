#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/header/settings/GUISettingsBaseContentContainer.h"

#include <span>

class ElementEvent;
class GUI_KQ_TextStepper;

// The page for settings of news, menu, money, numbers and times. When the player changes how money, numbers or times
// are written, the whole game is built anew, and this page with it.
class GUISettingsGameOthers : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    // A setting that a stepper changes. write() takes the index of the choice.
    struct SteppedSetting {
        std::span<const Literal> choices;
        QString sChosen;
        QString (*label)(const QString& sChoice);
        void (*write)(int nIndex);
    };
    struct Stepper {
        Ref<GUI_KQ_TextStepper> stepper;
        void (*write)(int nIndex);
    };
    void addStepper(double y, const SteppedSetting& setting);
    void onStep(const ElementEvent& event);

    // Brings back the warnings and the kinds of news that the player did not want to see any more.
    void onReset();
    void onTrivialBox();
    void updateTrivialBox();
    void onMenuLabels();

    // The box is ticked while small news are hidden.
    Ref<GUI_KQ_CheckBox> _boxTrivial;
    Ref<GUI_KQ_CheckBox> _boxMenuLabels;
    QList<Stepper> _steppers;
    PendingWrite _resetCall;
    PendingWrite _trivialCall;
};

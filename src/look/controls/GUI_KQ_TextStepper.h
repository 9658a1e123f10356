#pragma once

#include "look/controls/GUI_KQ_Stepper.h"

// A stepper through texts:
//
//     _stpSeason = make<GUI_KQ_TextStepper>(getContainer());
//     _stpSeason->setSize(180, 26);
//     _stpSeason->addItems(aSeasons, nCurrentSeason);
//     _stpSeason->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISchedule::onSeason});
class GUI_KQ_TextStepper : public GUI_KQ_Stepper {
public:
    using GUI_KQ_Stepper::GUI_KQ_Stepper;

    // Replaces all items by these texts, and selects one.
    void addItems(const QStringList& aTexts, int nDefaultSelection = 0);
    QString getSelectedText() const;
};

#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_building;
class GUI_KQ_Button;

// How far the builders are with a job, when it will be done, and a button that cancels it. The end is told by
// ElementEvent::COMPLETE_EVENT, a tap on the button by ABORT_EVENT; then it is disabled.
class GUIJobProgress : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Once. The note is a language key, or none.
    void setData(const Data_club_building& building, const QString& sNote);
    void disableCancel();

protected:
    void build() override;

private:
    double showNote(const QString& sNote);
    void onCancel();
    void onComplete();

    Ref<GUI_KQ_Button> _btnCancel;
};

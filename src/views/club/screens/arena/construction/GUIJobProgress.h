#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_building;
class GUIInstantRequester;

// Shows how far the builders are with a job and how long they still need. ElementEvent::COMPLETE_EVENT tells that the
// time is over. A button offers to cancel the job; ABORT_EVENT tells that the player has confirmed it.
class GUIJobProgress : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the building's job. Called once.
    void setData(const Data_club_building& building);
    void disableCancel();

protected:
    void build() override;

private:
    // Tells at the bottom, beside the button that cancels the job, what becomes of the money. Returns the height that is
    // left above.
    double showRefund(bool bIsRefunded);
    void onCancel();
    void onComplete();

    Ref<GUIInstantRequester> _cancel;
};

#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_building;
class GUIInstantRequester;

// Shows how far the builders are with a job and how long they still need. ElementEvent::COMPLETE_EVENT tells that the
// time is over. A button offers to cancel the job; ABORT_EVENT tells that the player has confirmed it.
class GUIJobProgress : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the building's job, and below it a note: its language key, or a null string for none. Called once.
    void setData(const Data_club_building& building, const QString& sNote);
    void disableCancel();

protected:
    void build() override;

private:
    // Shows the note at the bottom, and returns the height that is left above it.
    double showNote(const QString& sNote);
    void onCancel();
    void onComplete();

    Ref<GUIInstantRequester> _cancel;
};

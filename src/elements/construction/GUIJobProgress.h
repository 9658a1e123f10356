#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_building;
class GUIInstantRequester;

// How far the builders are with a job, when it will be done, and a button that cancels it, once the player has
// confirmed that. The end is told by ElementEvent::COMPLETE_EVENT, the wish to cancel by ABORT_EVENT.
class GUIJobProgress : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the building's job. Called once. The note is a language key, or a null string.
    void setData(const Data_club_building& building, const QString& sNote);
    void disableCancel();

protected:
    void build() override;

private:
    // Shows the note at the bottom, and returns where it begins.
    double showNote(const QString& sNote);
    void onCancel();
    void onComplete();

    Ref<GUIInstantRequester> _cancel;
};

#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/club/screens/employees/GUIEmployeeDataHandler.h"

// A page of the staff's screen.
class GUIEmployeeTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows how things stand. Called whenever the player comes to the page, and when something changes while he is
    // there.
    virtual void refresh() = 0;

protected:
    // Returns what the pages share: who works for the club or would like to, and the player's orders about them.
    static GUIEmployeeDataHandler& handler() { return *GUIEmployeeDataHandler::getInstance(); }
};

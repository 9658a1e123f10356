#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementEvent;
class GUIEmployeeApplicationTabIndicator;
class GUIEmployeePortrait;
class Shape;

// All jobs side by side, each with the face of who has it. The selected one is told by ElementEvent::CHANGE_EVENT.
class GUIEmployeeSelector : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Whether the faces show the number of applications.
    bool bWithApplications = false;

    // Selects a job, without an event.
    void select(int nIndex);
    int nSelectedPortrait() const { return _nSelectedPortrait; }
    // Updates the faces, and the counters.
    void update();

protected:
    void build() override;

private:
    void onPortrait(const ElementEvent& event);

    struct Place {
        QString sType;
        Ref<GUIEmployeePortrait> portrait;
        Ref<GUIEmployeeApplicationTabIndicator> counter;
    };
    std::vector<Place> _places;
    Ref<Shape> _shMark;
    int _nSelectedPortrait = -1;
};

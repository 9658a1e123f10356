#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementEvent;
class GUIEmployeeApplicationTabIndicator;
class GUIEmployeePortrait;
class Shape;

// All jobs side by side, each with the portrait of the employee who has it. ElementEvent::CHANGE_EVENT tells that the
// player has selected one.
class GUIEmployeeSelector : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Whether the portraits show the number of unread applications. Set before setSize().
    bool bWithApplications = false;

    // Selects a job, without an event.
    void select(int nIndex);
    // Returns the index of the selected job.
    int nSelectedPortrait() const { return _nSelectedPortrait; }
    // Updates the portraits and the numbers.
    void update();

protected:
    void build() override;

private:
    void onPortrait(int nIndex);

    struct Place {
        QString sType;
        Ref<GUIEmployeePortrait> portrait;
        Ref<GUIEmployeeApplicationTabIndicator> counter;
    };
    std::vector<Place> _places;
    Ref<Shape> _shMark;
    int _nSelectedPortrait = -1;
};

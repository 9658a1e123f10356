#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIInfoContainer;
class GUIText;
class GUI_KQ_Button;

// A panel for the line-up of one side of a match. Its title tells formation and strength, and a button leads to the
// club's squad. Derived classes fill the rest, for the first team and for the youth.
class GUIMatchLineup : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    static constexpr double EDGE = 12, GAP = 8, BUTTON_SIZE = 30;

    void build() override;
    // Shows formation and strength in the title. An empty name, and a strength of 0 or not-a-number, are left out.
    void showTitle(const QString& sFormation, double nStrength);
    // Draws the ground for what stands below the pitch, whose bottom edge is at y. The gap lies above and below the
    // ground's upper line. Returns where its parts begin.
    double drawGroundBelow(double y, double nGap = GAP) const;
    // Leads to the squad.
    virtual void onSquad() = 0;

    const Ref<GUIInfoContainer>& panel() const { return _panel; }
    // Returns the button that leads to the squad. Derived classes place it.
    const Ref<GUI_KQ_Button>& btnSquad() const { return _btnSquad; }

private:
    Ref<GUIInfoContainer> _panel;
    Ref<GUIText> _txtStrength;
    Ref<GUI_KQ_Button> _btnSquad;
};

#pragma once

#include "core/ui/elements/GUIElement.h"

class DecisionEvent;
class GUIEmployeePropertiesDisplay;
class GUIImage;
class GUISpendStarsButton;
class GUIText;
struct Deal;

// Hires an employee for the production or the sale of the merchandise, or makes his contract longer. Both cost stars.
// Nobody applies for these jobs.
class GUIEmployeeApplicationTabMdseEmp : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the offer for one of these jobs.
    void setType(const QString& sEmployeeType);

protected:
    void build() override;

private:
    Deal deal() const;
    // Called when the button has another price.
    void refresh() { setType(_sEmployeeType); }
    void onDecision(const DecisionEvent& event);
    // Called when a call about the staff has begun or ended.
    void onBusy();

    QString _sEmployeeType;
    Ref<GUIImage> _imgBackground;
    Ref<GUIText> _txtInfo;
    Ref<GUIText> _txtOffer;
    Ref<GUIEmployeePropertiesDisplay> _properties;
    Ref<GUISpendStarsButton> _btnHire;
};

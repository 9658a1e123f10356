#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_employee;
class DecisionEvent;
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
    // Shows somebody who could be hired, as if he had sent a letter.
    void showOffer(const Ref<Data_employee>& offer);
    // Shows who has the job, and by how many days he would stay longer.
    void showHired(const Data_employee& employee, double nDays);
    void onDecision(const DecisionEvent& event);
    // Called when a call about the staff has begun or ended.
    void onBusy();

    QString _sEmployeeType;
    Ref<GUIImage> _imgBackground;
    Ref<GUIText> _txtInfo;
    // Holds the letter or the box, below the button.
    Ref<GUIElement> _page;
    // The name of the deal that these show.
    QString _sShownDeal;
    Ref<GUISpendStarsButton> _btnHire;
};

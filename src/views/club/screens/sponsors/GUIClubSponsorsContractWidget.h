#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_sponsor_club;
class GUIImage;
class GUISponsorTerms;
class GUIText;
class GUITextCounter;

// Shows the club's sponsor: his name and logo, what he pays, and how long his contract still runs.
// ElementEvent::COMPLETE_EVENT tells that the contract has ended while it was shown.
class GUIClubSponsorsContractWidget : public GUIElement {
public:
    static constexpr double WIDTH = 390, HEIGHT = 254;

    using GUIElement::GUIElement;

    void setData(const Data_sponsor_club& contract, const QString& sPicture);

protected:
    void build() override;

private:
    void buildName(double yMiddle);
    void buildCountdown(double xMiddle, double yMiddle);
    void onEnd();

    Ref<GUIText> _txtName;
    Ref<GUIImage> _imgLogo;
    Ref<GUISponsorTerms> _terms;
    Ref<GUITextCounter> _countdown;
};

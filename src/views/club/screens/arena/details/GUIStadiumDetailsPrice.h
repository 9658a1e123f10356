#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIInfoContainer;
class GUIMarkedRangeThermometer;
class GUIText;
class GUI_KQ_TextStepper;
class HomeMatches;
class TicketPrices;

// The page on which the player sets the ticket prices, one for each kind of match. Below the price stands how the last
// match of that kind went. Nothing is saved before the owner says so:
//
//     _tabPrices->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIStadiumDetails::close});
//     _tabPrices->saveTicketPrice();
class GUIStadiumDetailsPrice : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Saves the prices. ElementEvent::COMPLETE_EVENT tells when the server has them, at once if it has them already.
    void saveTicketPrice();

protected:
    void init() override;
    void build() override;

private:
    void buildPrices(double nHeight);
    void buildLastMatch(double y);

    // Returns the kind of match whose price is shown, a TicketPrices::Kind.
    int nKind() const;
    void onKind();
    void showKind();
    void showLastMatch();
    void onSlider();
    void onSaved();
    void complete();
    void onFinances();

    Ref<TicketPrices> _prices;
    Ref<HomeMatches> _matches;
    Ref<GUI_KQ_TextStepper> _stepper;
    Ref<GUIMarkedRangeThermometer> _slider;
    Ref<GUIInfoContainer> _contLastMatch;
    Ref<GUIText> _txtDate;
    Ref<GUIText> _txtLastMatch;
    // Whether the page itself is just moving the slider, which is no change of the price.
    bool _bMovesSlider = false;
    // Whether the player has chosen a kind himself. Else the last match shows once those of all kinds are there.
    bool _bHasChosenKind = false;
    // Whether the page is just asking for its prices to be saved.
    bool _bAsksToSave = false;
};

#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIInfoContainer;
class GUIMarkedRangeThermometer;
class GUIText;
class GUI_KQ_TextStepper;
class HomeMatches;
class TicketPrices;

// The ticket prices, each beside how the last match of its kind went. Nothing is saved before its owner says so:
//
//     _tabPrices->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIStadiumDetails::onSaved});
//     _tabPrices->saveTicketPrice();
class GUIStadiumDetailsPrice : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Saves the prices, and tells by ElementEvent::COMPLETE_EVENT when the server has all prices, also when it had them
    // before.
    void saveTicketPrice();

protected:
    void init() override;
    void build() override;

private:
    void buildPrices(double nHeight);
    void buildLastMatch(double y);

    int nKind() const;
    void showKind();
    void showMark();
    void showLastMatch();
    void onSlider();
    void onSaved();
    void onFinances();

    Ref<TicketPrices> _prices;
    Ref<HomeMatches> _matches;
    Ref<GUI_KQ_TextStepper> _stepper;
    Ref<GUIMarkedRangeThermometer> _slider;
    Ref<GUIInfoContainer> _contLastMatch;
    Ref<GUIText> _txtDate;
    Ref<GUIText> _txtLastMatch;
    // Whether the tab itself is just moving a slider, which is no change of the price.
    bool _bIsSliderMoved = false;
};

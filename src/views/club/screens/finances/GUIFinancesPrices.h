#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIDatagridContainer;
class GUIMarkedRangeThermometer;
class GUIMatchTypeSelector;
class GUIText;
class GUI_KQ_Button;
class HomeMatches;
class TicketPrices;

// Lets the player set what visitors pay for each kind of match, and shows how much the last matches of that kind have
// brought. All prices that he has changed are saved together. Until then they stand beside the old ones, and end with
// the screen. ElementEvent::COMPLETE_EVENT tells that they are saved.
class GUIFinancesPrices : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Reads the last matches. Must be called each time that the player comes to the page.
    void readMatches();

protected:
    void init() override;
    void build() override;

private:
    void buildFee(double x);
    void buildHistory(double x, double y);
    // Called when the player looks at another kind of match.
    void onKind();
    void showKind();
    void showPrice();
    void showMark();
    void onSlider();
    void onOk();
    void onSaved();
    void onOtherPrices();
    void listPrices();
    void showHistory();

    Ref<TicketPrices> _prices;
    Ref<HomeMatches> _matches;
    Ref<GUIMatchTypeSelector> _selector;
    Ref<GUIText> _txtInfo;
    Ref<GUIMarkedRangeThermometer> _slider;
    Ref<GUI_KQ_Button> _btnOk;
    Ref<GUIDatagridContainer> _history;
    // Whether the page itself is setting the slider, so that onSlider() has nothing to do.
    bool _bIsSettingSlider = false;
};

#pragma once

#include "views/club/screens/merchandising/GUIMdseContextPanel.h"

class GUIMarkedRangeThermometer;
class GUI_KQ_Button;

// Here the player sets the price of the chosen product, puts it on a rack, refills that, and takes it off again.
class GUIMdseShopContextPanel : public GUIMdseContextPanel {
public:
    using GUIMdseContextPanel::GUIMdseContextPanel;

    // Returns the rack that the player looks at, in which the product is sold; -1 for none.
    int nPosition() const { return _nPosition; }
    // Notes that the player looks at another rack. The next refresh() shows it.
    void lookAt(int nPosition) { _nPosition = nPosition; }

protected:
    void buildChoice(KQSprite* parent, double y) override;
    void showChoice(const MdseProduct& product) override;

private:
    // Shows the price, and lets the player save another one that he has chosen.
    void showPrice(const MdseProduct& product);
    // Shows what he can do with the product's rack.
    void showRack(const MdseProduct& product);
    void onSlider();
    void onPrice();
    void onSell();
    void onTakeOff();

    Ref<GUIMarkedRangeThermometer> _slider;
    Ref<GUI_KQ_Button> _btnPrice;
    Ref<GUI_KQ_Button> _btnSell;
    Ref<GUI_KQ_Button> _btnTakeOff;
    int _nPosition = -1;
    // The product and the price for which the slider was set.
    std::pair<qint64, qint64> _sliderSetFor;
    // Whether the panel itself is moving the slider, which is no choice of a price.
    bool _bIsSettingSlider = false;
};

#pragma once

#include "look/controls/GUI_KQ_Stepper.h"

// A stepper through views, which it makes for its ItemDataViews. Its owner fills each one as soon as it is added:
//
//     _stepper->addItem(make<ItemDataView>(classOf<GUIPlayerPage>(), player));
//     as<GUIPlayerPage>(_stepper->getViewAt(_stepper->getNumOfItems() - 1))->setPlayer(player);
class GUI_KQ_ViewStepper : public GUI_KQ_Stepper {
public:
    using GUI_KQ_Stepper::GUI_KQ_Stepper;

    // Returns the view of that index. An index beyond the last one stands for the first.
    GUIElement* getViewAt(int nIndex) const;
    GUIElement* getSelectedView() const { return getViewAt(getSelectedIndex()); }

protected:
    void init() override;
    void build() override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    void doDeleteItemAt(int nIndex) override;
    void showValue() override;

private:
    std::vector<Ref<GUIElement>> _vectViews;
};

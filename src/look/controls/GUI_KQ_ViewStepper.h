#pragma once

#include "look/controls/GUI_KQ_Stepper.h"

// A stepper through views. An ItemDataView names the class of a view, which the stepper makes when the item is added.
// Then its owner fills the view:
//
//     _stepper->addItem(make<ItemDataView>(classOf<GUIPlayerPage>(), player));
//     as<GUIPlayerPage>(_stepper->getViewAt(_stepper->getNumOfItems() - 1))->setPlayer(player);
class GUI_KQ_ViewStepper : public GUI_KQ_Stepper {
public:
    using GUI_KQ_Stepper::GUI_KQ_Stepper;

    // Returns the view of that index. Any index without a view stands for the first one.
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

#include "look/controls/GUI_KQ_ViewStepper.h"

#include "core/error/GameError.h"
#include "look/panels/GUI_KQ_Content.h"

void GUI_KQ_ViewStepper::init()
{
    GUI_KQ_Stepper::init();
    _nBtnWidth = 22;
}

void GUI_KQ_ViewStepper::build()
{
    _nBtnHeight = int(_height);
    GUI_KQ_Stepper::build();
    constexpr double FromEnds = 0;
    moveArrowsOnButtons(FromEnds);
}

void GUI_KQ_ViewStepper::doAddItem(const Ref<ItemData>& item, bool bUpdate)
{
    const auto* viewItem = as<ItemDataView>(item);
    Precondition::checkBool(viewItem && viewItem->viewClass(), GameError::ERROR_NOT_ALLOWED);
    const Ref<GUIElement> view = viewItem->viewClass().make(_contLightBackground->getContainer());
    view->setSize(_contLightBackground->getContainerWidth(), _contLightBackground->getContainerHeight());
    view->hide();
    _vectViews.push_back(view);
    GUI_KQ_Stepper::doAddItem(item, bUpdate);
}

void GUI_KQ_ViewStepper::doDeleteItemAt(int nIndex)
{
    _vectViews[nIndex]->destroy();
    _vectViews.erase(_vectViews.begin() + nIndex);
}

GUIElement* GUI_KQ_ViewStepper::getViewAt(int nIndex) const
{
    if (_vectViews.empty())
        GameError::error(GameError::ERROR_INDEX_OUT_OF_RANGE);
    return nIndex >= 0 && nIndex < int(_vectViews.size()) ? _vectViews[nIndex] : _vectViews.front();
}

void GUI_KQ_ViewStepper::showValue()
{
    for (int i = 0; i < int(_vectViews.size()); ++i)
        _vectViews[i]->bIsVisible(i == getSelectedIndex());
}

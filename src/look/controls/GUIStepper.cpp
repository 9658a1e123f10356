#include "look/controls/GUIStepper.h"

#include "core/events/ElementMouseEvent.h"
#include "core/style/StyleFactory.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUIIconButton.h"

// The gap between the arrows and the edges, and between the arrows and the label.
constexpr int Gap = 2;

void GUIStepper::init()
{
    AGUIItemControl::init();
    _width = Style::BUTTON_WIDTH();
    _height = Style::BUTTON_HEIGHT();
    _styleGUIStepper = StyleFactory::createStepperStyle();
}

void GUIStepper::build()
{
    _btnLeft = makeArrow(GUIIconButton::ICON_ARROW_LEFT, Gap);
    _btnLeft->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIStepper::onLeft});
    _btnRight = makeArrow(GUIIconButton::ICON_ARROW_RIGHT, _width - _nBtnWidth - Gap);
    _btnRight->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIStepper::onRight});

    _txtLabel = makeText(getContent(), {_nBtnWidth + Gap, -1, _width - 2 * (_nBtnWidth + Gap), _height},
                         whiteText().bold(_styleGUIStepper->bBoldLabel).center());
}

Ref<GUIIconButton> GUIStepper::makeArrow(const QString& sIcon, double x)
{
    const auto arrow = make<GUIIconButton>(getContent());
    arrow->styleGUIButton()->bDrawBG = false;
    arrow->styleGUIIconButton()->nArrowOffset = _styleGUIStepper->nArrowOffset;
    arrow->move(x, (_height - _nBtnHeight) / 2, Rounded);
    arrow->setSize(_nBtnWidth, _nBtnHeight);
    arrow->setIcon(sIcon);
    arrow->disable();
    return arrow;
}

void GUIStepper::enable()
{
    _bEnabled = true;
    step(0);
}

void GUIStepper::disable(const QString& sTooltipDisabled)
{
    _bEnabled = false;
    enableLeft(false, sTooltipDisabled);
    enableRight(false, sTooltipDisabled);
}

static void enableArrow(GUIIconButton& arrow, bool bEnable, const QString& sTooltipDisabled)
{
    if (bEnable)
        arrow.enable();
    else
        arrow.disable(sTooltipDisabled);
}

void GUIStepper::enableLeft(bool bEnable, const QString& sTooltipDisabled)
{
    enableArrow(*_btnLeft, bEnable, sTooltipDisabled);
}

void GUIStepper::enableRight(bool bEnable, const QString& sTooltipDisabled)
{
    enableArrow(*_btnRight, bEnable, sTooltipDisabled);
}

void GUIStepper::step(int nOffset)
{
    if (const int nItems = getNumOfItems(); nItems > 0) {
        const int nIndex = _nCurrentIndex + nOffset, nLast = nItems - 1;
        if (_styleGUIStepper->bCycling)
            _nCurrentIndex = nIndex < 0 ? nLast : nIndex % nItems;
        else
            _nCurrentIndex = std::clamp(nIndex, 0, nLast);
    }
    updateArrows();
    showValue();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIStepper::updateArrows()
{
    if (!_bEnabled)
        return;
    const bool bCycling = _styleGUIStepper->bCycling;
    enableLeft(bCycling || _nCurrentIndex > 0);
    enableRight(bCycling || _nCurrentIndex < getNumOfItems() - 1);
}

void GUIStepper::showValue()
{
    if (const auto item = as<ItemDataLabel>(getSelectedItem())) {
        _txtLabel->setText(item->sLabel());
        _txtLabel->fitTextSize(StyleGUIText::getTextSize(_txtLabel->styleGUIText()->nIdFormat));
    }
}

void GUIStepper::doSelectItemAt(int nIndex)
{
    // Without a selection the stepper shows its first item.
    if (nIndex < 0 && getNumOfItems() > 0)
        _nCurrentIndex = 0;
    updateArrows();
    showValue();
}

void GUIStepper::doAddItem(const Ref<ItemData>&, bool bUpdate)
{
    if (bUpdate)
        step(0);
}

/*
 * Shows a row or column of check boxes in which a new tick replaces the old one. doAddItem() makes
 * a box for an item and places all boxes anew. A tap goes to onClick(), which stores the index and
 * has doSelectItemAt() set every box. The order in _vectorCheckBoxes is the order of adding, and a
 * box's position there is its index.
 */
#include "core/ui/controls/GUIRadioButtonBox.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/controls/GUICheckBox.h"

#include <numbers>

// The height that a label below its box takes.
constexpr int LabelHeight = 20;

StyleGUIRadioButtonBox::StyleGUIRadioButtonBox() : styleGUICheckBox(make<StyleGUICheckBox>())
{
    styleGUICheckBox->bRadioButtonStyle = true;
    styleGUICheckBox->colorGradDescrCheckMark = {
        {0x86961F, 0xABB935, 0x93A025}, {1, 1, 1}, {0, 5, 255}, std::numbers::pi / 2};
}

void GUIRadioButtonBox::init()
{
    AGUIItemControl::init();
    // The default size depends on the direction at this moment; changing bVertical later leaves
    // the size as it is.
    const bool bVertical = _styleGUIRadioButtonBox->bVertical;
    _width = bVertical ? 100 : 300;
    _height = 2 * Style::MARGIN_S() + (bVertical ? 3 * Style::BUTTON_HEIGHT() : Style::BUTTON_HEIGHT() + LabelHeight);
}

void GUIRadioButtonBox::build()
{
    if (!_styleGUIRadioButtonBox->bDrawBackground)
        return;
    Pen pen(ShapePool::getShape(getContent()));
    pen.lineStyle(1, 0xFF0000, 0.7, LineCaps::Round, LineJoints::Round, Pen::PixelHinting);
    // A line of width 1 is centred on its path, so half a pixel outwards puts the frame just
    // around the control's area.
    pen.drawRoundRect(-0.5, -0.5, _width + 1, _height + 1, Rounding());
}

void GUIRadioButtonBox::doAddItem(const Ref<ItemData>& item, bool)
{
    const auto* labelled = as<ItemDataLabel>(item);
    if (!labelled)
        GameError::error(GameError::ERROR_WRONG_TYPE);
    const StyleGUIRadioButtonBox& style = *_styleGUIRadioButtonBox;
    // All boxes share this one style object, so values set here replace what its owner may have
    // put there.
    style.styleGUICheckBox->sLabelPlacement = style.bVertical ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::BOTTOM;
    style.styleGUICheckBox->styleGUITextLabel->nColor = style.nTextColor;
    const Ref<GUICheckBox> checkBox = ComponentFactory::createCheckBox(getContent());
    checkBox->styleGUICheckBox(style.styleGUICheckBox);
    checkBox->setSize();
    checkBox->setLabel(labelled->sLabel());
    checkBox->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIRadioButtonBox::onClick});
    _vectorCheckBoxes.push_back(checkBox);
    placeBoxes();
}

void GUIRadioButtonBox::placeBoxes()
{
    const double nBoxes = _vectorCheckBoxes.size();
    // The newest box stands for the size of all. There must be at least one, which holds as
    // doAddItem() calls this after adding.
    const double nBoxWidth = _vectorCheckBoxes.back()->width(), nBoxHeight = _vectorCheckBoxes.back()->height();
    // The gaps at both ends equal those between boxes. Three boxes of 40 in a width of 300 leave
    // gaps of 180 / 4 = 45, so they stand at 45, 130 and 215.
    const double nGap = (_width - nBoxes * nBoxWidth) / (nBoxes + 1);
    // The first box stands at the top and the last ends at the bottom: three boxes of 20 in a
    // height of 100 are 40 apart. A single box stays at the top, without a division by 0.
    const double nStep = nBoxes > 1 ? (_height - nBoxHeight) / (nBoxes - 1) : 0;
    for (int i = 0; i < nBoxes; ++i) {
        if (_styleGUIRadioButtonBox->bVertical)
            _vectorCheckBoxes[i]->move(0, i * nStep);
        else
            _vectorCheckBoxes[i]->move(nGap + i * (nGap + nBoxWidth), (_height - nBoxHeight - LabelHeight) / 2);
    }
}

void GUIRadioButtonBox::doSelectItemAt(int nIndex)
{
    // An index that fits no box, such as -1, clears all ticks.
    for (int i = 0; i < int(_vectorCheckBoxes.size()); ++i)
        _vectorCheckBoxes[i]->select(i == nIndex);
}

void GUIRadioButtonBox::onClick(const ElementMouseEvent& event)
{
    const auto tapped = std::ranges::find(_vectorCheckBoxes, event.element().get(), &Ref<GUICheckBox>::get);
    // All boxes are set anew. If this one was ticked before, the tap has taken its tick away.
    _nCurrentIndex = int(tapped - _vectorCheckBoxes.begin());
    doSelectItemAt(_nCurrentIndex);
    // Sent after each tap, even if the tapped box was the current one before.
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

GUICheckBox* GUIRadioButtonBox::getCheckBoxAt(int nIndex) const
{
    return nIndex >= 0 && nIndex < int(_vectorCheckBoxes.size()) ? _vectorCheckBoxes[nIndex].get() : nullptr;
}

void GUIRadioButtonBox::enable()
{
    for (const Ref<GUICheckBox>& checkBox : _vectorCheckBoxes)
        checkBox->enable();
}

void GUIRadioButtonBox::disable(const QString& sTooltipDisabled)
{
    for (const Ref<GUICheckBox>& checkBox : _vectorCheckBoxes)
        checkBox->disable(sTooltipDisabled);
}

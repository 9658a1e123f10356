/*
 * Draws a switch and keeps its state: a track, content for its two halves, a mask over that
 * content, and a knob on top. build() makes these sprites and ends with select(), the one place
 * that changes the state and brings knob, mask and content into line with it. Taps and swipes also
 * end there; they share _bIsSwiped, so that one gesture does not switch twice. Contents and labels
 * hang on sprites made by build(), so they can be set only after it. Labels beside the switch
 * widen the element, while _buttonWidth keeps the width of the track.
 */
#include "elements/pushButton/GUIPushButton.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "runtime/input/PointerEvent.h"

namespace {

Rounding rounded(double nRadius) { return Rounding(nRadius, nRadius, nRadius, nRadius); }

void removeAllFrom(Sprite* holder)
{
    // After each removal the next child moves to index 0, so the loop takes that one until none is
    // left.
    while (holder->numChildren() > 0) {
        // The Ref keeps the child alive until this step is done.
        const Ref<Node> child = holder->childAt(0);
        if (auto* element = as<GUIElement>(child))
            element->destroy();
        holder->removeChild(child);
    }
}

} // namespace

void GUIPushButton::init()
{
    _width = DEFAULT_PUSH_BTN_WIDTH;
    _height = DEFAULT_PUSH_BTN_HEIGHT;
}

void GUIPushButton::build()
{
    // _width grows later when labels are put beside the switch, so the width of the track is kept
    // apart.
    _buttonWidth = _width;
    _elementContainer = SpritePool::getSprite(getContent());
    drawBackground();
    _clickLayer = make<GUIClickLayer>(_elementContainer);
    _clickLayer->setSize(_width, _height);
    _clickLayer->addEventListener(ElementMouseEvent::PRESS_EVENT, {this, &GUIPushButton::onPress});
    _clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIPushButton::onElementClick});
    addEventListener(SwipeEvent::SWIPE, {this, &GUIPushButton::onSwipe});
    // drawFilterShape() puts the shadow right above the content and so needs it to exist. The knob
    // is made after both and covers them.
    createContainer();
    drawFilterShape();
    drawSlideButton();
    _shContMask = ShapePool::getShape(_elementContainer);
    _spContContainer->mask(_shContMask);
    // Comes last, because select() moves the knob, redraws the mask and shows or hides the sides.
    // Without bDispatch, setting the first state sends no event.
    select(_bIsSelected);
}

void GUIPushButton::drawBackground()
{
    const StyleGUIPushButton& style = *_stylePushButton;
    const Rounding rounding = rounded(style.nEdgeRounding);
    Pen pen(ShapePool::getShape(_elementContainer));
    pen.lineStyle(1);
    pen.lineGradient(style.lineGradDescBG, style.mGradientMatrix);
    pen.drawRoundRect(0, 0, _width, _height, rounding, {style.colorGradDescBG, style.mGradientMatrix});
    // Two more outlines without a fill. With a distance of 3 the inset is 4, so they lie at 2 and
    // at 4: in a track of 100 by 35 they measure 96 by 31 and 92 by 27.
    const double nInset = style.nEdgeDistance + 1;
    for (const double n : {nInset / 2, nInset})
        pen.drawRoundRect(n, n, _width - 2 * n, _height - 2 * n, rounding);
}

void GUIPushButton::createContainer()
{
    const double e = _stylePushButton->nEdgeDistance;
    _spContContainer = SpritePool::getSprite(_elementContainer);
    _spContContainer->mouseChildren(false);
    _containerLeft = SpritePool::getSprite(_spContContainer);
    _containerLeft->y(e);
    _containerRight = SpritePool::getSprite(_spContContainer);
    // At a width of 100 the right side starts at 50 - 3 = 47. A ColorLayer is 50 + 6 = 56 wide, so
    // it covers 0 to 56 on the left and 47 to 103 on the right, a little more than the half that
    // the mask shows.
    _containerRight->x(_width / 2 - e);
    _containerRight->y(e);
}

void GUIPushButton::drawFilterShape()
{
    if (!Settings::FILTER_ON())
        return giveBack(_filterShape);
    // A shape that is already there stays, so repeated calls don't lay one shadow on another.
    if (_filterShape)
        return;
    const double e = _stylePushButton->nEdgeDistance;
    _filterShape = ShapePool::getShape(_elementContainer);
    // In a call after build() the knob exists already, and a shape added at the end would lie over
    // it.
    _elementContainer->childIndex(_filterShape, _elementContainer->childIndex(_spContContainer) + 1);
    // Uses _buttonWidth, since _width may include labels by now. The black only gives the filter a
    // form to work on: with hideObject just the shadow is seen.
    Pen(_filterShape)
        .drawRoundRect(e, e, _buttonWidth - 2 * e, contentHeight(), rounded(_stylePushButton->nEdgeRounding), 0x000000);
    _filterShape->filters({_stylePushButton->fDropShadowFilter});
}

void GUIPushButton::drawSlideButton()
{
    constexpr double Inset = 4;
    const StyleGUIPushButton& style = *_stylePushButton;
    const Rounding rounding = rounded(style.nEdgeRounding);
    // By default 55 by 29 on a track of 100 by 35. The smaller surface, inset by 4 on each side,
    // is then 47 by 21.
    const double w = _width * style.nButtonWidthFactor, h = contentHeight();
    _spKnob = SpritePool::getSprite(_elementContainer);
    _spKnob->mouseChildren(false);
    _spKnob->y(style.nEdgeDistance);
    Pen pen(_spKnob);
    // A plain ground, so that the track does not show through the rounded edge.
    pen.drawRoundRect(0, 0, w, h, rounding, 0xEAEAEA);
    pen.lineStyle(1);
    pen.lineGradient(style.lineGradDescSB, style.mGradientMatrix);
    pen.drawRoundRect(0, 0, w, h, rounding, {style.colorGradDescSB, style.mGradientMatrix});
    // Ends the outline, so that the smaller surface gets none.
    pen.lineStyle();
    pen.drawRoundRect(Inset, Inset, w - 2 * Inset, h - 2 * Inset, rounding,
                      {style.colorGradDescISB, style.mGradientMatrix});
}

// Draws the mask that shows the half of the track beside the knob. Where its two boxes lie over each other, nothing is
// filled.
void GUIPushButton::drawContainerMask()
{
    const double e = _stylePushButton->nEdgeDistance, nHalf = _buttonWidth / 2, h = contentHeight();
    const Rounding rounding = rounded(_stylePushButton->nEdgeRounding);
    Pen pen(_shContMask);
    pen.clear();
    pen.beginFill(0x000000);
    pen.drawRoundRect(e, e, _buttonWidth - 2 * e, h, rounding);
    // With a width of 100 and a distance of 3 the first box covers 3 to 97. While the switch is
    // on, the second starts at 53 and cancels the right half, which leaves 3 to 53. While it is
    // off, the second covers 3 to 53 and leaves 53 to 97.
    pen.drawRoundRect(_bIsSelected ? e + nHalf : e, e, nHalf, h, rounding);
    pen.endFill();
}

void GUIPushButton::select(bool bSelect, bool bDispatch)
{
    const double e = _stylePushButton->nEdgeDistance;
    // Must be set before drawContainerMask(), which reads it to choose the half.
    _bIsSelected = bSelect;
    // At the right the distance is shorter, since the knob's width includes its outline.
    _spKnob->x(bSelect ? _buttonWidth - e / 2 - _spKnob->width() : e);
    drawContainerMask();
    // The mask alone is not enough: the right side starts at 47, but the left half of the mask
    // reaches to 53, so a strip of the wrong side would show.
    _containerLeft->visible(bSelect);
    _containerRight->visible(!bSelect);
    if (bDispatch)
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIPushButton::onElementClick()
{
    // When the finger is lifted after a swipe, that is no tap.
    if (!std::exchange(_bIsSwiped, false))
        select(!_bIsSelected, _stylePushButton->bDispatchOnSelect);
}

void GUIPushButton::onSwipe(const SwipeEvent& event)
{
    // The listener is on the element and not on the click layer, so disabling that layer does not
    // replace this check. A swipe without a horizontal part is ignored; otherwise its direction
    // doesn't matter, as either one switches over.
    if (!_bEnabled || event.offsetX() == 0)
        return;
    _bIsSwiped = true;
    select(!_bIsSelected, _stylePushButton->bDispatchOnSelect);
}

void GUIPushButton::enable()
{
    _bEnabled = true;
    _clickLayer->enable();
    getContent()->alpha(1);
    getContent()->filters({});
}

// Works on the whole content, so the labels beside the switch become pale too. enable() takes back
// both the alpha and the filter.
void GUIPushButton::disable()
{
    _bEnabled = false;
    _clickLayer->disable();
    getContent()->alpha(_stylePushButton->nAlphaDisabled);
    if (_stylePushButton->bDisableWithFilter)
        getContent()->filters({_stylePushButton->fColorTransFilter});
}

void GUIPushButton::addContent(const Layer& contLeft, const Layer& contRight, bool clearCont)
{
    addLayer(_containerLeft, contLeft, clearCont);
    addLayer(_containerRight, contRight, clearCont);
}

void GUIPushButton::addLayer(KQSprite* holder, const Layer& layer, bool clearCont)
{
    // Must come before the clearing, so that a side without a layer keeps what it has.
    if (std::holds_alternative<std::monostate>(layer))
        return;
    if (clearCont)
        removeAllFrom(holder);
    std::visit([&](const auto& kind) { draw(holder, kind); }, layer);
}

void GUIPushButton::draw(KQSprite* holder, const IconLayer& layer)
{
    const auto image = make<GUIImage>(holder);
    if (layer.tintColor) {
        image->styleGUIImage()->tint(*layer.tintColor);
    }
    image->alpha(layer.iconAlpha);
    image->setSize(layer.iconWidth, layer.iconHeight);
    // Centres the icon in its half: with a width of 100 and an icon of 20 by 20, x is 25 - 10 = 15
    // and y is (29 - 20) / 2 = 4.5.
    image->move(_buttonWidth / 4 - layer.iconWidth / 2, (contentHeight() - layer.iconHeight) / 2);
    image->loadImage(layer.assetPath);
}

void GUIPushButton::draw(KQSprite* holder, const FlagLayer& layer)
{
    constexpr double WidthShare = 0.55;
    const auto image = make<GUIImage>(holder);
    image->alpha(layer.flagAlpha);
    image->setSize(WidthShare * _buttonWidth, _height - _stylePushButton->nEdgeDistance);
    image->loadImage(layer.assetPath);
}

void GUIPushButton::draw(KQSprite* holder, const ColorLayer& layer)
{
    const double w = _buttonWidth / 2 + 2 * _stylePushButton->nEdgeDistance, h = contentHeight();
    const auto nStripes = double(layer.colors.size());
    Pen pen(ShapePool::getShape(holder));
    // Two colours on 56 by 29 give horizontal stripes of 14.5 in height at 0 and 14.5, or vertical
    // ones of 28 in width at 0 and 28. Without colours the loop doesn't run, so nothing is divided
    // by 0. Another orientation draws nothing.
    for (std::size_t i = 0; i < layer.colors.size(); ++i) {
        const Fill fill(layer.colors[i], layer.colorAlpha);
        if (layer.orientation == LAYER_H_ORIENTATION)
            pen.drawRect(0, double(i) * h / nStripes, w, h / nStripes, fill);
        else if (layer.orientation == LAYER_V_ORIENTATION)
            pen.drawRect(double(i) * w / nStripes, 0, w / nStripes, h, fill);
    }
}

GUIPushButton::LabelPlace GUIPushButton::placeOf(Label label)
{
    const StyleGUIPushButton& style = *_stylePushButton;
    const double e = style.nEdgeDistance;
    switch (label) {
    case Label::Knob:
        return {_spKnob, 0, _buttonWidth * style.nButtonWidthFactor, contentHeight(), GUI_Enum_Alignment::CENTER};
    case Label::OuterLeft:
        return {getContent(), 0, style.nOuterLabelWidth, _height, GUI_Enum_Alignment::RIGHT};
    case Label::OuterRight:
        return {getContent(), _elementContainer->x() + _buttonWidth + style.nOuterLabelDistance, style.nOuterLabelWidth,
                _height, GUI_Enum_Alignment::LEFT};
    case Label::InnerLeft:
        // The inner labels hang on the masked container and not on its two sides. So the mask
        // hides the one under the knob, and addContent() with clearCont does not remove them.
        return {_spContContainer, -e, _buttonWidth / 2, _height - e, style.strLabelHAlignMode};
    case Label::InnerRight:
        break;
    }
    return {_spContContainer, _buttonWidth / 2, _buttonWidth / 2, _height - e, style.strLabelHAlignMode};
}

void GUIPushButton::setLabel(Label label, const QString& sText, const Value* oReplace)
{
    // The text on the knob can be emptied, the others can't.
    if (sText.isEmpty() && label != Label::Knob)
        return;
    // This creates the entry, so it must stay below the check for an empty text:
    // rePositionElements() takes an entry as a sign that the label is there.
    Ref<GUIText>& text = _labels[label];
    if (!text) {
        text = make<GUIText>(placeOf(label).parent);
        text->styleGUIText(_stylePushButton->styleGUITextLabel);
    }
    if (oReplace)
        text->setLocaText(sText, *oReplace);
    else
        text->setText(sText);
    // Comes after the text, since the place depends on the text's width.
    placeLabel(label);
}

// Places a label. All labels share one style, so none of them can align itself.
void GUIPushButton::placeLabel(Label label)
{
    const LabelPlace place = placeOf(label);
    GUIText* text = _labels[label];
    text->move(place.x + GUIText::alignedX(place.sAlign, place.width - text->textWidth()),
               GUIText::calcTextCenteredY(place.height, text->styleGUIText()->nIdFormat));
}

void GUIPushButton::rePositionElements()
{
    const double nLabel = _stylePushButton->nOuterLabelWidth + _stylePushButton->nOuterLabelDistance;
    // Starts again from the track, so that repeated calls don't add up. With the default style a
    // label takes 25 + 14 = 39: a track of 100 becomes 139 with one label and 178 with both.
    _width = _buttonWidth;
    if (_labels.contains(Label::OuterLeft)) {
        _elementContainer->x(nLabel);
        _width += nLabel;
    }
    if (_labels.contains(Label::OuterRight)) {
        // setLabel() placed it before the track moved aside for the left label. Now it goes to 39
        // + 100 + 14 = 153.
        placeLabel(Label::OuterRight);
        _width += nLabel;
    }
    // The element is placed by its middle, which has moved with the width.
    doMove();
}

void GUIPushButton::setButtonLocaLabel(const QString& sLocaLabel, const Value& oReplace)
{
    // The pointer is never null here, so the text counts as a key even when there is nothing to
    // replace.
    setLabel(Label::Knob, sLocaLabel, &oReplace);
}

void GUIPushButton::setButtonTextLabel(const QString& sLabel) { setLabel(Label::Knob, sLabel); }

void GUIPushButton::setOuterLocaLabels(const QString& sLabelLocaLeft, const Value& oLabelLeftReplace,
                                       const QString& sLabelLocaRight, const Value& oLabelRightReplace)
{
    setLabel(Label::OuterLeft, sLabelLocaLeft, &oLabelLeftReplace);
    setLabel(Label::OuterRight, sLabelLocaRight, &oLabelRightReplace);
    // Runs once both labels are set, since the place of the right one depends on whether there is
    // a left one.
    rePositionElements();
}

void GUIPushButton::setOuterTextLabels(const QString& sLabelLeft, const QString& sLabelRight)
{
    setLabel(Label::OuterLeft, sLabelLeft);
    setLabel(Label::OuterRight, sLabelRight);
    rePositionElements();
}

void GUIPushButton::setInnerLocaLabels(const QString& sLabelLocaLeft, const Value& oLabelLeftReplace,
                                       const QString& sLabelLocaRight, const Value& oLabelRightReplace)
{
    // These labels lie within the track, so the element keeps its width and nothing has to be
    // moved.
    setLabel(Label::InnerLeft, sLabelLocaLeft, &oLabelLeftReplace);
    setLabel(Label::InnerRight, sLabelLocaRight, &oLabelRightReplace);
}

void GUIPushButton::setInnerTextLabels(const QString& sLabelLeft, const QString& sLabelRight)
{
    setLabel(Label::InnerLeft, sLabelLeft);
    setLabel(Label::InnerRight, sLabelRight);
}

/*
 * Draws a horizontal slider with a bulb at each end and turns the place of its grip into a value.
 * The value itself is not stored: currentValue() works it out from _gripX and the range, and
 * gripAt() goes the other way. A press on the balloon or the touch area takes the finger, and then
 * the stage's pointer events move _gripX until the finger is lifted. Moves and new values end in
 * update(), which renews the balloon and the bar before it tells the owner. setRange() writes into
 * labels that build() makes, so it needs a thermometer that is built.
 */
#include "elements/thermometer/GUIBaseThermometer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/MouseHandling.h"
#include "elements/thermometer/GUIThermometerBalloon.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"

#include <numbers>

// Rounds before it clamps, so that the end of a range can be reached even if it is no round
// number: at 100 per cent of 0 to 270 with precision -2, 270 becomes 300 and is brought back to
// 270.
double GUIBaseThermometer::calculateValue(double percent, double min, double max, int precision)
{
    return MathUtils::clamp(MathUtils::round((max - min) / 100 * percent + min, precision), min, max);
}

void GUIBaseThermometer::setSize(double w, double h)
{
    StyleGUIBaseThermometer& style = *_styleGUIBaseThermometer;
    if (!std::isnan(w))
        style.thermometerWidth = w;
    if (!std::isnan(h))
        style.circleRadius = int(h / 2);
    // A thermometer that is built keeps its size, since it is not drawn anew.
    if (!bIsBuilt())
        GUIElement::setSize(style.thermometerWidth, 2 * style.circleRadius);
}

void GUIBaseThermometer::doMove()
{
    // All parts are placed from the middle of the tube. It lies below the place that was asked for, since the balloon
    // needs room above it.
    KQSprite::x(_pLocalPosition.x());
    // By default this is 2 * 10 + 34 = 54 lower. The balloon's top lies 5 + 34 = 39 above the
    // middle, so it stays below the place that was asked for.
    KQSprite::y(_pLocalPosition.y() + 2 * _styleGUIBaseThermometer->circleRadius +
                GUIThermometerBalloon::BUBBLE_HEIGHT);
}

void GUIBaseThermometer::build()
{
    _styleGUIBaseThermometer->baseMatrix = gradientBox(_width, _height, std::numbers::pi / 2);
    addBackground();
    addSliderBar();
    addLabels();
    addDragger();
}

void GUIBaseThermometer::drawThermometer(Pen& pen, const Fill& fill) const
{
    const int r = _styleGUIBaseThermometer->circleRadius, nBar = _styleGUIBaseThermometer->barHeight;
    pen.drawCircle(r, 0, r, fill);
    // Runs from the centre of one bulb to that of the other, by default from 10 to 240. An odd
    // height of 11 begins at -6, on a whole pixel.
    pen.drawRect(r, std::floor(-nBar / 2.0), _width - 2 * r, nBar, fill);
    pen.drawCircle(_width - r, 0, r, fill);
}

void GUIBaseThermometer::addBackground()
{
    const StyleGUIBaseThermometer& style = *_styleGUIBaseThermometer;
    const Ref<KQSprite> spBG = SpritePool::getSprite(this);
    Pen pen(spBG);
    pen.lineStyle(style.lineStyleOutline);
    pen.lineGradient(style.colorGradientOutLine, style.baseMatrix);
    drawThermometer(pen, {});
    pen.lineStyle();
    // The filling goes over the outline, so that it hides the lines inside the tube, where the
    // bulbs and the bar overlap.
    drawThermometer(pen, {style.colorGradientBG, style.baseMatrix});
    if (Settings::FILTER_ON() && style.dropShadowFilter)
        spBG->filters({*style.dropShadowFilter});
}

void GUIBaseThermometer::addSliderBar()
{
    const Ref<Shape> shMask = ShapePool::getShape(this);
    Pen pen(shMask);
    drawThermometer(pen, 0x000000);
    _shBar = ShapePool::getShape(this);
    // The mask has the shape of the tube, so drawBarGraphics() can draw a plain rectangle as high
    // as the bulbs.
    _shBar->mask(shMask);
}

void GUIBaseThermometer::addLabels()
{
    const StyleGUIBaseThermometer& style = *_styleGUIBaseThermometer;
    _txtMin = makeText(this, {0, style.labelSpace}, colorText(style.textColorGreyDark).center());
    _txtMax = makeText(this, {0, style.labelSpace}, colorText(style.textColorGreyDark).center());
    setRange(_minValue, _maxValue);
}

void GUIBaseThermometer::addDragger()
{
    // How much of the area that takes the finger lies above the middle of the tube.
    constexpr double Above = 0.55;
    const double nHeight = _styleGUIBaseThermometer->thumbHeight;
    _balloon = make<GUIThermometerBalloon>(this);
    _balloon->setSize();
    _balloon->move(0, -GUIThermometerBalloon::ABOVE_TUBE);
    _spTouch = SpritePool::getSprite(this);
    // Transparent, but it still takes the finger. At a height of 44 it reaches from -24.2 to 19.8,
    // less far up than the balloon, which therefore listens as well.
    Pen(_spTouch).drawRect(0, -Above * nHeight, _width, nHeight, {0x000000, 0});
    for (KQSprite* handle : std::initializer_list<KQSprite*>{_balloon, _spTouch})
        MouseHandling::addEventListener(handle, PointerEvent::MOUSE_DOWN, {this, &GUIBaseThermometer::onSliderClick});
}

QString GUIBaseThermometer::valueText(double value) const
{
    const StyleGUIBaseThermometer& style = *_styleGUIBaseThermometer;
    const int nDecimals = std::max(_valuePrecision, 0);
    if (style.showCurrency)
        return Conversion::currency(value, nDecimals);
    const QString sNumber = Conversion::numberDec(value, nDecimals);
    return style.sValueIconAlign == GUI_Enum_Alignment::LEFT ? style.valueIcon + sNumber : sNumber + style.valueIcon;
}

void GUIBaseThermometer::setRange(double min, double max)
{
    // Cuts decimals off towards zero. Since _gripX stays, the value shifts with the range: a grip
    // halfway along reads 30 in 0 to 60, but 50 in 0 to 100.
    _minValue = std::trunc(min);
    _maxValue = std::trunc(max);
    _txtMin->setText(valueText(_minValue));
    _txtMax->setText(valueText(_maxValue));
    const StyleGUIBaseThermometer& style = *_styleGUIBaseThermometer;
    _txtMax->move(_width - (style.bMaxBelowBulb ? style.circleRadius : _txtMax->textWidth()));
}

double GUIBaseThermometer::currentValue() const
{
    return calculateValue(_gripX / gripRange() * 100, _minValue, _maxValue, _valuePrecision);
}

void GUIBaseThermometer::currentValue(double value)
{
    _gripX = gripAt(MathUtils::clamp(value, _minValue, highestValue()));
    update();
}

// Both ends are whole numbers, so the lower limit of 1 changes nothing unless the range is empty.
// By default the grip has 250 - 20 = 230 to move in, and 45 in 0 to 60 gives 0.75 * 230 = 172.5.
double GUIBaseThermometer::gripAt(double value) const
{
    // The range is empty if there is only one value.
    return (value - _minValue) / std::max(_maxValue - _minValue, 1.0) * gripRange();
}

void GUIBaseThermometer::onSliderClick()
{
    if (!_bEnabled || !Finger::getInstance()->take(this))
        return;
    // Has to be kept before updateGripPos() moves the grip to the finger, since onSliderMouseUp()
    // may put it back.
    _gripBefore = _gripX;
    Stage* stage = Stage::getInstance();
    stage->addEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIBaseThermometer::updateGripPos});
    stage->addEventListener(PointerEvent::MOUSE_UP, {this, &GUIBaseThermometer::onSliderMouseUp});
    updateGripPos();
}

void GUIBaseThermometer::onSliderMouseUp()
{
    Stage* stage = Stage::getInstance();
    stage->removeEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIBaseThermometer::updateGripPos});
    stage->removeEventListener(PointerEvent::MOUSE_UP, {this, &GUIBaseThermometer::onSliderMouseUp});
    // The grip goes back if the system has taken the finger away, or if its tap has only closed a bubble.
    const Finger& finger = *Finger::getInstance();
    if (finger.isCancelled() || (finger.isTap() && Pointer::getInstance()->hasClosedBubble()))
        _gripX = _gripBefore;
    constexpr bool Released = true;
    // Sends the event even if the grip has gone back, since the owner may have been told of other
    // values during the drag.
    update(Released);
}

void GUIBaseThermometer::updateGripPos()
{
    // Doesn't ask gripAt() for the end of the tube: if the range has only one value, it returns 0, and the grip could
    // not be moved.
    const double nEnd = highestValue() < _maxValue ? gripAt(highestValue()) : gripRange();
    _gripX = MathUtils::clamp(_spTouch->mouseX() - halfThumb(), 0, nEnd);
    update();
}

void GUIBaseThermometer::update(bool bReleased)
{
    _balloon->update(gripCenter(), valueText(currentValue()));
    updateBarGraphics();
    if (bReleased || !_styleGUIBaseThermometer->bFireChangeOnMouseReleaseOnly)
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

// Draws the bar up to the middle of the grip; at the highest value to the end of the tube, which the grip's middle does
// not reach.
void GUIBaseThermometer::updateBarGraphics()
{
    // By default the grip's middle gets no further than 230 + 10 = 240 of 250. The value is
    // rounded, so in 0 to 60 without decimals the bar already jumps to the end when _gripX is at
    // about 228.
    drawBarGraphics(currentValue() == _maxValue ? _width : std::trunc(gripCenter()), 0);
}

void GUIBaseThermometer::clearBar() { Pen(_shBar).clear(); }

void GUIBaseThermometer::drawBarGraphics(double width, double start)
{
    const StyleGUIBaseThermometer& style = *_styleGUIBaseThermometer;
    clearBar();
    // A bar that starts at 100 with a width of -30 covers 70 to 100.
    Pen(_shBar).drawRect(std::min(start, start + width), -style.circleRadius, std::abs(width), 2 * style.circleRadius,
                         {style.colorGradientBar, style.baseMatrix});
}

void GUIBaseThermometer::colorBar(const std::vector<Rgb>& colors)
{
    // The gradient keeps its three opacities and positions, so there have to be three colours.
    _styleGUIBaseThermometer->colorGradientBar.aColor = colors;
    updateBarGraphics();
}

void GUIBaseThermometer::enable()
{
    _bEnabled = true;
    colorBar({0x86961F, 0xABB935, 0x93A025});
}

void GUIBaseThermometer::disable()
{
    // Only keeps new presses out. The owner can still set the value, and a drag that has begun
    // goes on.
    _bEnabled = false;
    colorBar({0x888888, 0xAAAAAA, 0xCCCCCC});
}

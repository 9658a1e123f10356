#include "look/controls/GUIColorPicker.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/util/MouseHandling.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/PointerEvent.h"

#include <QColor>

#include <algorithm>
#include <numbers>

namespace {

constexpr double BarHeight = 32, Gap = 10, MarkRadius = 9;
constexpr Rgb Outline = 0x727272;

Rgb colorOf(double nHue, double nSaturation, double nBrightness)
{
    return QColor::fromHsvF(float(nHue), float(nSaturation), float(nBrightness)).rgb() & 0xFFFFFF;
}

// Makes a mark that is seen on every colour.
Ref<KQSprite> makeMark(KQSprite* parent)
{
    const Ref<KQSprite> mark = SpritePool::getSprite(parent);
    Pen pen(mark);
    pen.lineStyle(4, 0x303030);
    pen.drawCircle(0, 0, MarkRadius);
    pen.lineStyle(2, 0xFFFFFF);
    pen.drawCircle(0, 0, MarkRadius);
    return mark;
}

} // namespace

void GUIColorPicker::build()
{
    _spField = SpritePool::getSprite(getContent());
    _spHues = SpritePool::getSprite(getContent());
    _spHues->y(_height - BarHeight);
    Pen pen(_spHues);
    pen.lineStyle(1, Outline);
    // The colours, their alphas, and their places from 0 to 255.
    const ColorGradientDescriptor hues = {{0xFF0000, 0xFFFF00, 0x00FF00, 0x00FFFF, 0x0000FF, 0xFF00FF, 0xFF0000},
                                          {1, 1, 1, 1, 1, 1, 1},
                                          {0, 42.5, 85, 127.5, 170, 212.5, 255}};
    pen.drawRect(0, 0, _width, BarHeight, hues);
    _spFieldMark = makeMark(getContent());
    _spHueMark = makeMark(getContent());
    for (KQSprite* area : {_spField.get(), _spHues.get()})
        MouseHandling::addEventListener(area, PointerEvent::MOUSE_DOWN, {this, &GUIColorPicker::onPress});
    drawField();
    placeMarks();
}

void GUIColorPicker::drawField()
{
    const double h = _height - BarHeight - Gap;
    // Lays a gradient from clear to black, downwards, over one from white to the hue.
    Pen pen(_spField);
    pen.clear();
    pen.drawRect(0, 0, _width, h, ColorGradientDescriptor{{0xFFFFFF, colorOf(_nHue, 1, 1)}, {1, 1}, {0, 255}});
    pen.lineStyle(1, Outline);
    pen.drawRect(0, 0, _width, h, ColorGradientDescriptor{{0, 0}, {0, 1}, {0, 255}, std::numbers::pi / 2});
}

void GUIColorPicker::placeMarks()
{
    _spFieldMark->x(_nSaturation * _width);
    _spFieldMark->y((1 - _nBrightness) * (_height - BarHeight - Gap));
    _spHueMark->x(_nHue * _width);
    _spHueMark->y(_height - BarHeight / 2);
}

void GUIColorPicker::setColor(Rgb nColor, bool bSilent)
{
    _nColor = nColor & 0xFFFFFF;
    const QColor color(_nColor);
    if (color.hsvHueF() >= 0)
        _nHue = color.hsvHueF();
    _nSaturation = color.hsvSaturationF();
    _nBrightness = color.valueF();
    drawField();
    placeMarks();
    if (!bSilent)
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIColorPicker::onPress()
{
    Finger::getInstance()->take(this);
    _spPressed = _spHues->mouseY() >= 0 ? _spHues : _spField;
    Stage* const stage = Stage::getInstance();
    stage->addEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIColorPicker::onMove});
    stage->addEventListener(PointerEvent::MOUSE_UP, {this, &GUIColorPicker::onRelease});
    onMove();
}

void GUIColorPicker::onRelease()
{
    Stage* const stage = Stage::getInstance();
    stage->removeEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIColorPicker::onMove});
    stage->removeEventListener(PointerEvent::MOUSE_UP, {this, &GUIColorPicker::onRelease});
}

// Picks the colour under the finger. Beyond the edge the colour at the edge counts, so that pure white and black are
// easy to hit.
void GUIColorPicker::onMove()
{
    const double nAcross = std::clamp(_spPressed->mouseX() / _width, 0.0, 1.0);
    if (_spPressed == _spHues) {
        // White and black look the same in every hue, so a tap on the hues picks the full colour instead.
        const bool bHasHue = _nSaturation > 0 && _nBrightness > 0;
        return pick(nAcross, bHasHue ? _nSaturation : 1, bHasHue ? _nBrightness : 1);
    }
    pick(_nHue, nAcross, 1 - std::clamp(_spPressed->mouseY() / (_height - BarHeight - Gap), 0.0, 1.0));
}

void GUIColorPicker::pick(double nHue, double nSaturation, double nBrightness)
{
    const bool bHueChanged = nHue != _nHue;
    _nHue = nHue;
    _nSaturation = nSaturation;
    _nBrightness = nBrightness;
    if (bHueChanged)
        drawField();
    placeMarks();
    const Rgb nColor = colorOf(nHue, nSaturation, nBrightness);
    if (nColor == _nColor)
        return;
    _nColor = nColor;
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

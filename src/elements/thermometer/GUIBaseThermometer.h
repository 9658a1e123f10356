#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/MathUtils.h"
#include "runtime/display/Filter.h"

#include <optional>

class Fill;
class GUIText;
class GUIThermometerBalloon;
class Pen;
class Shape;

class StyleGUIBaseThermometer : public Object {
public:
    // The width, which setSize() changes.
    double thermometerWidth = 250;
    // The radius of the bulbs at the ends.
    int circleRadius = 10;
    int barHeight = 10;
    // The size of the grip. Its height is what a finger needs.
    int thumbWidth = 20;
    double thumbHeight = 44;

    // The distance of the labels from the middle of the tube.
    double labelSpace = 14;
    // Whether the label of the highest value begins below the middle of the right bulb. Then it reaches beyond the
    // thermometer, and the owner has to leave room for it there. Otherwise it ends where the thermometer ends.
    bool bMaxBelowBulb = false;

    // The sign behind the numbers, or before them if it is aligned to the left. Money shows its currency instead.
    QString valueIcon;
    QString sValueIconAlign;
    bool showCurrency = false;
    Rgb textColorGreyDark = 0x676767;
    Rgb textColorGreyLight = 0x999999;

    // Whether CHANGE_EVENT comes only when the finger is lifted, and not while it moves.
    bool bFireChangeOnMouseReleaseOnly = false;

    ColorGradientDescriptor colorGradientBG = {{0xD2D2D2, 0xF4F4F4}, {1, 1}, {0, 110}};
    ColorGradientDescriptor colorGradientOutLine = {{0xA8A8A8, 0xFFFFFF}, {1, 1}, {0, 128}};
    ColorGradientDescriptor colorGradientBar = {{0x86961F, 0xABB935, 0x93A025}, {1, 1, 1}, {0, 60, 128}};
    LineStyleDescriptor lineStyleOutline = {2, 0xA8A8A8};
    // The shadow, shown only while the player has filters on.
    std::optional<DropShadowFilter> dropShadowFilter;
    // The box that all gradients fill. It begins at the middle line of the tube.
    QTransform baseMatrix;
};

// A slider that looks like a thermometer, with its value in a balloon. Each change sends ElementEvent::CHANGE_EVENT,
// also one that the owner makes.
//
//     _slider = make<GUIBaseThermometer>(getContainer());
//     _slider->styleGUIBaseThermometer()->showCurrency = true;
//     _slider->setSize(250);
//     _slider->setRange(0, 50);
//     _slider->currentValue(20);
class GUIBaseThermometer : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the value at so many per cent of the range.
    static double calculateValue(double percent, double min, double max, int precision);

    // Sets the width; the height is that of the bulbs. Called once, since the thermometer is not drawn anew.
    void setSize(double w = Unset, double h = Unset) override;

    // Sets the range, in whole numbers. The grip stays where it is, so the caller has to set the value afterwards.
    void setRange(double min, double max);
    double minValue() const { return _minValue; }
    double maxValue() const { return _maxValue; }
    // Sets how many decimals the values have. -2 makes them full hundreds.
    void valuePrecision(int precision) { _valuePrecision = precision; }

    double currentValue() const;
    // Sets the value, which goes no further than the range.
    void currentValue(double value);

    void enable();
    void disable();

    const Ref<StyleGUIBaseThermometer>& styleGUIBaseThermometer() const { return _styleGUIBaseThermometer; }

protected:
    void build() override;
    // Leaves room for the balloon above.
    void doMove() override;

    // Returns the value at which the grip stops.
    virtual double highestValue() const { return _maxValue; }
    virtual void addLabels();
    virtual void updateBarGraphics();
    // Draws the bar from start on. A negative width goes to the left.
    void drawBarGraphics(double width, double start);
    void clearBar();

    QString valueText(double value) const;
    double gripCenter() const { return _gripX + halfThumb(); }

    Ref<GUIText> _txtMin;
    Ref<GUIText> _txtMax;

private:
    void addBackground();
    void addSliderBar();
    void addDragger();
    void drawThermometer(Pen& pen, const Fill& fill) const;
    int halfThumb() const { return _styleGUIBaseThermometer->thumbWidth / 2; }
    double gripRange() const
    {
        return _styleGUIBaseThermometer->thermometerWidth - _styleGUIBaseThermometer->thumbWidth;
    }
    // Returns where the grip stands at a value.
    double gripAt(double value) const;

    // Called when the finger comes down, and when it is lifted.
    void onSliderClick();
    void onSliderMouseUp();
    // Puts the grip under the finger.
    void updateGripPos();
    void update(bool bReleased = false);
    void colorBar(const std::vector<Rgb>& colors);

    Ref<StyleGUIBaseThermometer> _styleGUIBaseThermometer = make<StyleGUIBaseThermometer>();
    Ref<GUIThermometerBalloon> _balloon;
    Ref<Shape> _shBar;
    // Takes the finger, anywhere along the tube.
    Ref<KQSprite> _spTouch;

    // The grip's left edge, from which the value is worked out.
    double _gripX = 0;
    // The grip's left edge before the finger took it.
    double _gripBefore = 0;
    double _minValue = 0;
    double _maxValue = 60;
    int _valuePrecision = 0;
    bool _bEnabled = true;
};

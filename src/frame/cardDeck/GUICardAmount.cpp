#include "frame/cardDeck/GUICardAmount.h"

#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "runtime/time/Tween.h"

#include <numbers>

void GUICardAmount::init()
{
    GUIElement::init();
    _width = _height = SIZE;
}

void GUICardAmount::build()
{
    constexpr double PeakHeight = 10, Corner = 3;
    mouseEnabled(false);
    mouseChildren(false);
    Pen pen(this);
    pen.lineStyle(1, 0xB2B2B2);
    pen.drawSpeechBalloon(X_OFFSET_PEAK, 0, SIZE, SIZE, 0, SIZE / 2., Corner, PeakHeight,
                          ColorGradientDescriptor{{0xF0F0F0, 0xC9C9C9}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    // A light line at the upper edge, which goes on round the corner, looks like light from above.
    constexpr double Width = X_OFFSET_PEAK + SIZE, Right = Width - 1;
    pen.lineStyle(1, 0xFFFFFF, 1, LineCaps::None);
    pen.drawCurve(Right - Corner, 1, Right, 1 + Corner, Right, 1);
    pen.drawGradientLine(X_OFFSET_PEAK + Corner, 1, Width - Corner, 1, {{0xFFFFFF, 0xFFFFFF}, {0, 1}, {0, 255}, 0});
    pen.drawGradientLine(Right, Corner, Right, SIZE - Corner,
                         {{0xFFFFFF, 0xFFFFFF}, {1, 0}, {0, 255}, std::numbers::pi / 2});
    _txtAmount = makeText(this, {X_OFFSET_PEAK, 0, SIZE, SIZE}, greyText().center());
}

void GUICardAmount::setAmount(int nAmount)
{
    _nAmount = nAmount;
    _txtAmount->setText(QString::number(nAmount));
}

void GUICardAmount::startAnimation()
{
    constexpr double SecondsOneWay = 0.5, SecondsOfPause = 3, Distance = 5;
    constexpr int Endlessly = -1;
    if (!Settings::ANIMATIONS_ON())
        return;
    if (!_animation) {
        _nRestingX = x();
        _animation = make<Timeline>();
        _animation->add(this, SecondsOneWay, {TweenTo::x(_nRestingX - Distance)}, {.ease = Ease::CircOut})
            ->add(this, SecondsOneWay, {TweenTo::x(_nRestingX)}, {.ease = Ease::CircIn})
            ->repeat(Endlessly, SecondsOfPause);
    }
    x(_nRestingX);
    _animation->restart();
}

void GUICardAmount::stopAnimation()
{
    if (!_animation)
        return;
    _animation->stop();
    x(_nRestingX);
}

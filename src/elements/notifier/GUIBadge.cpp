/*
 * Draws three discs on top of each other with a number in the middle, and animates the scale when
 * the number changes. setAmount() drives it all: it stores the number, fits the text and then
 * grows, pops or shrinks the badge. The stored number also decides whether show() and hideIfZero()
 * have an effect.
 */
#include "elements/notifier/GUIBadge.h"

#include "core/drawing/Pen.h"
#include "core/ui/Animate.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"

void GUIBadge::init() { _width = _height = CIRCLE_SIZE_OUTSIDE; }

void GUIBadge::build()
{
    constexpr Rgb Blue = UtilsColor::COLOR_TROPHY_BADGE, Light = 0xEEEEEE;
    const auto drawDisc = [this](double nSize, Rgb nColor) {
        // Centres each disc in the outer one: the middle disc starts at (28 - 23) / 2 = 2.5, the
        // inner one at 5.
        const double nOffset = (CIRCLE_SIZE_OUTSIDE - nSize) / 2;
        Pen(getContent()).drawEllipse(nOffset, nOffset, nSize, nSize, nColor);
    };
    drawDisc(CIRCLE_SIZE_OUTSIDE, Blue);
    drawDisc(CIRCLE_SIZE_MIDDLE, Light);
    drawDisc(CIRCLE_SIZE_INSIDE, Blue);

    _txtAmount =
        makeText(getContent(), {(CIRCLE_SIZE_OUTSIDE - CIRCLE_SIZE_INSIDE) / 2, 0.5, CIRCLE_SIZE_INSIDE, _height},
                 whiteText().large().bold().center());
    // The first number grows from nothing, so the scale starts at 0.
    scaleX(0);
    scaleY(0);
    hide();
}

void GUIBadge::setAmount(quint32 nAmount)
{
    constexpr double Seconds = 0.5, Pop = 1.3;
    if (nAmount == _nAmount)
        return;
    // The new number must be stored before show(), which does nothing while the number is 0.
    const bool bWasShown = std::exchange(_nAmount, nAmount) > 0;
    const QString sAmount = QString::number(nAmount);
    fitText(int(sAmount.size()));
    _txtAmount->setText(sAmount);
    if (nAmount == 0)
        return animateOrSet(this, Seconds, {TweenTo::scaleX(0), TweenTo::scaleY(0)},
                            {.ease = Ease::BackIn, .onComplete = {this, &GUIBadge::hideIfZero}});
    show();
    // From 3 to 4 the badge jumps to 1.3 and settles back to 1. From 0 to 3 it grows from the
    // scale it has.
    if (bWasShown) {
        scaleX(Pop);
        scaleY(Pop);
    }
    animateOrSet(this, Seconds, {TweenTo::scaleX(1), TweenTo::scaleY(1)},
                 {.ease = bWasShown ? Ease::BackOut : Ease::BounceOut});
}

// Makes the text smaller for more digits. It stays so when the number gets shorter again.
void GUIBadge::fitText(int nDigits)
{
    constexpr int Small = 8;
    if (nDigits == 2) {
        _txtAmount->setTextFormat(StyleGUIText::STD_S);
        _txtAmount->move(GUIElement::Unset, GUIText::calcTextCenteredY(_height, StyleGUIText::STD_S));
    } else if (nDigits > 2) {
        _txtAmount->setTextSize(Small);
        _txtAmount->move(GUIElement::Unset, Small + 1);
    }
}

void GUIBadge::show()
{
    if (_nAmount > 0)
        GUINestedElement::show();
}

// The number may have changed again while the badge shrank.
void GUIBadge::hideIfZero()
{
    if (_nAmount == 0)
        hide();
}

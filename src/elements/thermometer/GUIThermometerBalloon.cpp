/*
 * Draws the value in a balloon and a knob below its tip, anew at each update() so that the balloon
 * fits the text.
 */
#include "elements/thermometer/GUIThermometerBalloon.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"

void GUIThermometerBalloon::build()
{
    mouseChildren(false);
    _txtValue = makeText(this, {}, whiteText().large().bold());
}

void GUIThermometerBalloon::update(double x, const QString& sValue)
{
    constexpr double TipX = 0, TipY = 0, TipHeight = 8, Body = BUBBLE_HEIGHT - TipHeight, Margin = 9, Narrowest = 44;
    constexpr int Radius = 4, TipWidth = 12;
    constexpr double Knob = 9;
    move(x, Unset);
    _txtValue->setText(sValue);
    _txtValue->move(-_txtValue->textWidth() / 2.0,
                    GUIText::calcTextCenteredY(Body, StyleGUIText::STD_L) - BUBBLE_HEIGHT);
    // A text 20 wide would need 38 and gets 44; one 40 wide gets 58.
    const double nWidth = std::max(Narrowest, _txtValue->textWidth() + 2 * Margin);
    Pen pen(this);
    pen.clear();
    pen.drawSpeechBalloon(-nWidth / 2, -BUBBLE_HEIGHT, nWidth, Body, TipX, TipY, Radius, TipWidth,
                          UtilsColor::COLOR_CONTEXT_BG_GRAY);
    pen.lineStyle(2, UtilsColor::COLOR_WHITE);
    // The element stands ABOVE_TUBE over the middle of the tube, so this puts the knob's centre
    // onto that middle.
    pen.drawCircle(0, ABOVE_TUBE, Knob, UtilsColor::COLOR_CONTEXT_BG_GRAY);
}

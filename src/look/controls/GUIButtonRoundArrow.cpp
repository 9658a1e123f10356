#include "look/controls/GUIButtonRoundArrow.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"

void GUIButtonRoundArrow::init()
{
    GUI_KQ_Button::init();
    styleGUIButton()->colorDescrBG.nColor = 0xDDDDDD;
}

void GUIButtonRoundArrow::build()
{
    GUI_KQ_Button::build();
    _shArrow = ShapePool::getShape(getContent());
    _shArrow->x(_width / 2);
    _shArrow->y(_height / 2);
    setArrowDirection(ARROW_RIGHT);
}

void GUIButtonRoundArrow::drawBackground()
{
    constexpr double WhiteEdge = 2;
    const double nRadius = std::min(_width, _height) / 2;
    const auto circle = [&](double r, const Fill& fill) {
        Pen(getBackground()).drawCircle(_width / 2, _height / 2, r, fill);
    };
    if (bAdditionalWhiteBG)
        circle(nRadius, 0xFFFFFF);
    if (styleGUIButton()->bDrawBG)
        circle(bAdditionalWhiteBG ? nRadius - WhiteEdge : nRadius, styleGUIButton()->colorDescrBG);
}

void GUIButtonRoundArrow::setArrowDirection(Direction direction)
{
    constexpr double ArmShare = 0.2, LineShare = 0.12, DegreesBetweenDirections = 45;
    const double nSide = std::min(_width, _height), nArm = nSide * ArmShare;
    Pen pen(_shArrow);
    pen.clear();
    pen.lineStyle(nSide * LineShare, nArrowColor);
    // The arrow head points up. Its middle lies in the shape's origin, about which it turns.
    pen.moveTo(-nArm, nArm / 2);
    pen.lineTo(0, -nArm / 2);
    pen.lineTo(nArm, nArm / 2);
    // An arrow that points to a corner gets a shaft: its head alone would only look like a corner.
    if (direction % 2 == 1) {
        pen.moveTo(0, -nArm / 2);
        pen.lineTo(0, nArm);
    }
    _shArrow->rotation(int(direction) * DegreesBetweenDirections);
}

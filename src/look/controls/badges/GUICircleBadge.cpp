/*
 * Draws a disc whose radius is half the width, centres a wrapped text on it and turns the two
 * together.
 */
#include "look/controls/badges/GUICircleBadge.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"

void GUICircleBadge::build()
{
    Precondition::checkBool(_width == _height, u"No square geometry!"_s);
    const StyleGUICircleBadge& style = *_styleGUICircleBadge;
    Pen(getContent()).drawCircle(_width / 2, _height / 2, _width / 2, style.colorGradDescrBG);

    const auto txtBadge =
        makeText<GUITextHtml>(getContent(), {.w = _width}, whiteText().size(style.nTextSize).bold().wrapped().center());
    txtBadge->setText(_sText);
    // The offset comes on top of the centring: a text 20 high in a badge 60 high starts at 20, or
    // at 23 with an offset of 3.
    txtBadge->move(0, (_height - txtBadge->height()) / 2 + style.nTextOffsetY);
    rotation(style.nTextRotation);
}

/*
 * Draws a ribbon whose lower edge is notched and, if the style wants it, makes room for a picture
 * above the notch. build() reads the style, so changes to it must come before that.
 */
#include "elements/quests/GUIQuestBanderole.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"

void GUIQuestBanderole::init()
{
    _width = WIDTH;
    _height = HEIGHT;
}

void GUIQuestBanderole::build()
{
    const StyleGUIQuestBanderole& style = *_styleGUIQuestBanderole;
    // At a height of 48 this is round(38.4) = 38. The picture's box ends above it: with a margin
    // of 5 it is 26 by 28.
    const double yNotch = std::round(0.8 * _height);
    Pen pen(this);
    pen.lineStyle(style.lineStyleDesc);
    pen.beginFill(style.colorGradDescr, {0, 0, _width, _height});
    pen.moveTo(0, 0);
    pen.lineTo(_width, 0);
    pen.lineTo(_width, _height);
    pen.lineTo(std::round(_width / 2), yNotch);
    pen.lineTo(0, _height);
    pen.lineTo(0, 0);
    pen.endFill();
    if (!style.bShowImage)
        return;
    _image = make<GUIImage>(this);
    _image->styleGUIImage()->bImageCentered = true;
    _image->setSize(_width - 2 * style.nMargin, yNotch - 2 * style.nMargin);
    _image->move(style.nMargin, style.nMargin);
}

void GUIQuestBanderole::addImage(const QString& sPath, int nColor)
{
    // Without bShowImage there is no picture, and the call does nothing.
    if (!_image)
        return;
    // 0 is black and thus a colour, so only numbers below it mean no tint.
    if (nColor >= 0) {
        _image->styleGUIImage()->tint(Rgb(nColor));
    }
    _image->loadImage(sPath);
}

#include "look/controls/GUIPremiumIcon.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"

void GUIPremiumIcon::build()
{
    const StyleGUIPremiumIcon& style = *_styleGUIPremiumIcon;
    Pen pen(this);
    pen.lineStyle(style.nLineThickness, style.nIconColor);
    pen.drawRect(0, 0, _width, _height);

    const double nInset = style.nIconOffset + style.nLineThickness;
    const auto icon = make<GUIImage>(this);
    icon->styleGUIImage()->bImageTinted = true;
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->nTintColor = style.nIconColor;
    icon->move(nInset, nInset);
    icon->setSize(_width - 2 * nInset, _height - 2 * nInset);
    // Premium has the icon of the shop.
    icon->loadImage(u"icons/header_shop.swf"_s);
}

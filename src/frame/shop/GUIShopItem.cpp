#include "frame/shop/GUIShopItem.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/badges/GUICircleBadge.h"

namespace {

constexpr double ValueHeight = 31, Star = 15;
constexpr Rgb Grey = 0x767676, Brown = 0x5E3C00;

} // namespace

void makePicture(GUIElement* box, const QString& sPath)
{
    const auto image = make<GUIImage>(box);
    image->styleGUIImage()->bImageCentered = true;
    image->setSize(box->width(), box->height());
    image->loadImage(sPath);
}

void GUIShopItem::init()
{
    _width = WIDTH;
    _height = HEIGHT;
}

void GUIShopItem::buildContent()
{
    constexpr double Badge = 46, BadgeInset = 3;
    _shBG = ShapePool::getShape(getContent());
    const auto box = make<GUIContent>(getContent());
    box->setSize(_width, _height - ValueHeight);
    if (_item.buildPicture)
        _item.buildPicture(box);
    buildValue();
    drawGround();
    if (_item.sOffer.isEmpty())
        return;
    const auto badge = make<GUICircleBadge>(getContent(), _item.sOffer);
    badge->styleGUICircleBadge()->nTextSize = StyleGUIText::STD_S;
    badge->setSize(Badge, Badge);
    badge->move(_width - Badge - BadgeInset, BadgeInset);
}

void GUIShopItem::buildValue()
{
    constexpr double Gap = 4, Margin = 6;
    const double nStar = _item.bHasStar ? Star + Gap : 0, y = _height - ValueHeight;
    _txtValue = makeText(getContent(), {0, y, _width - 2 * Margin - nStar, ValueHeight}, colorText(Grey).bold());
    _txtValue->setText(_item.sValue);
    _txtValue->fitIntoLine();
    const double x = std::round((_width - _txtValue->textWidth() - nStar) / 2);
    _txtValue->move(x);
    if (!_item.bHasStar)
        return;
    _star = make<GUIImage>(getContent());
    _star->styleGUIImage()->bImageCentered = _star->styleGUIImage()->bImageTinted = true;
    _star->setSize(Star, Star);
    _star->move(x + _txtValue->textWidth() + Gap, y + (ValueHeight - Star) / 2, Rounded);
    _star->loadImage(u"icons/header_star.swf"_s);
}

void GUIShopItem::select(bool bSelect, bool bDispatchChange)
{
    const bool bHasChanged = bSelect != bIsSelected();
    GUIInteractiveScrollItem::select(bSelect, bDispatchChange);
    // Whoever hears of the choice may have destroyed the item.
    if (bHasChanged && !bIsDestroyed())
        drawGround();
}

void GUIShopItem::drawGround()
{
    constexpr double Radius = 4, NotchWidth = 18, NotchDepth = 8, Edge = 0.5;
    const bool bIsChosen = bIsSelected();
    const double y = _height - ValueHeight, xMiddle = _width / 2, right = _width - Edge, bottom = _height - Edge;
    const Rounding corners(0, 0, Radius, Radius);
    Pen pen(_shBG);
    pen.clear();
    if (bIsChosen) {
        pen.drawRoundRect(0, y, _width, ValueHeight, corners, StyleGUI_Stars_Button().colorGradDescrStarButton);
        // The frame has a notch in the middle of its upper edge.
        pen.lineStyle(2, UtilsColor::COLOR_GOLD);
        pen.moveTo(Edge, Edge);
        pen.lineTo(xMiddle - NotchWidth / 2, Edge);
        pen.lineTo(xMiddle, NotchDepth);
        pen.lineTo(xMiddle + NotchWidth / 2, Edge);
        pen.lineTo(right, Edge);
        pen.lineTo(right, bottom - Radius);
        pen.curveTo({right - Radius, bottom}, {right, bottom});
        pen.lineTo(Edge + Radius, bottom);
        pen.curveTo({Edge, bottom - Radius}, {Edge, bottom});
        pen.lineTo(Edge, Edge);
    } else {
        pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
        pen.drawRoundRect(Edge, y, _width - 2 * Edge, ValueHeight - Edge, corners);
    }

    const Rgb nColor = bIsChosen ? Brown : Grey;
    _txtValue->setColor(nColor);
    if (!_star)
        return;
    _star->styleGUIImage()->nTintColor = nColor;
    _star->tintImage();
}

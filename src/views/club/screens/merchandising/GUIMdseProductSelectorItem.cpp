#include "views/club/screens/merchandising/GUIMdseProductSelectorItem.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUITendencyBar.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/merchandising/GUIMdseProductImage.h"
#include "game/records/DataMerchandising.h"
#include "views/club/screens/merchandising/GUIDragTargetSlotMdse.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

static constexpr double Top = 6, PictureHeight = 50, Line = 18, DemandHeight = 12, StockHeight = 18;

void GUIMdseProductSelectorItem::build()
{
    constexpr double Side = 4;
    dropShadowSelected =
        DropShadowFilter{.distance = 2, .angle = 50, .color = 0x000000, .alpha = 0.35, .blurX = 0, .blurY = 6};
    GUI_KQ_ScrollableSelectorItem::build();
    KQSprite* const parent = getContainer();
    _picture = make<GUIMdseProductImage>(parent);
    _picture->setSize(_width, PictureHeight);
    _picture->move(0, Top);
    _txtPrice = makeText(parent, {2, Top + PictureHeight, _width - 4, Line}, greyText().small().center());
    _demand = make<GUITendencyBar>(parent);
    _demand->setSize(_width - 2 * Side, DemandHeight);
    _demand->move(Side, Top + PictureHeight + Line);
    // The layer is only there for the tooltip.
    const auto layer = make<GUIClickLayer>(parent);
    layer->styleGUIButtonBehavior()->bPlaySounds = false;
    layer->setSize(_demand->width(), DemandHeight);
    layer->move(_demand->x(), _demand->y());
    layer->sTooltip(GLocale::getLang(u"text_tooltip_demand"_s));
    _shStock = ShapePool::getShape(parent);
    _shStock->y(_height - StockHeight);
    _txtStock = makeText(parent, {0, _height - StockHeight, _width, StockHeight}, whiteText().small().center());
    _slot = make<GUIDragTargetSlotMdse>(parent);
    _slot->setSize(_width, PictureHeight);
    _slot->move(0, Top);
    drawStock(false);
}

void GUIMdseProductSelectorItem::setData(const MdseProduct& product)
{
    const bool bIsOwned = bool(product.type);
    _nProductId = product.nId;
    if (!bIsOwned)
        disable();
    else if (!bEnabled())
        enable();
    _picture->loadImageByProductName(product.sName);
    _picture->bGreyscale(!bIsOwned);
    _demand->bIsVisible(bIsOwned);
    _slot->bIsVisible(bIsOwned);
    _txtPrice->setText(bIsOwned ? Conversion::currency(double(product.nPrice)) : u""_s);
    _txtStock->setText(bIsOwned ? Conversion::number(double(product.nInStock)) : u""_s);
    _txtPrice->fitInto(Line);
    if (!bIsOwned)
        return;
    _demand->setValueAndTendency(std::clamp(product.nDemand, 0, 100), product.nDemandTendency);
    // The tests find the picture by this name.
    _slot->name(u"store%1"_s.arg(product.nId));
    // The slot holds a stack, to which setItemData() would add the product once more.
    _slot->nAmount(0);
    _slot->setItemData(product.type);
    _slot->bIsItemDraggable(product.nInStock > 0);

    // The colour tells whether the product is on sale, sold out, or only in the store.
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const Ref<Data_mdse_rack> rack = handler.rackAt(handler.nPositionOf(product.nId));
    const Rgb nColor = !rack ? UtilsColor::COLOR_CONTAINER_DEFAULT_BG : rack->amount > 0 ? 0xFCEFBC : 0xD7D7D7;
    styleGUI_KQ_Content()->colorGradDescrBG = {{nColor}, {1}, {0}};
    redrawBackground();
}

void GUIMdseProductSelectorItem::setSelectState(bool bSelected)
{
    GUI_KQ_ScrollableSelectorItem::setSelectState(bSelected);
    drawStock(bSelected);
}

void GUIMdseProductSelectorItem::drawStock(bool bSelected)
{
    Pen pen(_shStock);
    pen.clear();
    pen.lineStyle(bSelected ? 2 : 1, 0xA9A9A9);
    pen.drawRect(0, 0, _width, StockHeight, bSelected ? lineStyleDescriptor.nColor : 0x5F5F5F);
}

// Draws the item's shape, with a notch at the top. The outline ends above the number in stock; the mask takes it in.
void GUIMdseProductSelectorItem::drawSelectionShape(Pen& pen, bool bDrawMask)
{
    constexpr double Notch = 10;
    const double nFifth = _width / 5, yBottom = bDrawMask ? _height : _height - StockHeight;
    const QPointF corners[] = {{0, 0},      {2 * nFifth, 0},   {2.5 * nFifth, Notch}, {3 * nFifth, 0},
                               {_width, 0}, {_width, yBottom}, {0, yBottom},          {0, 0}};
    pen.moveTo(0, 0);
    for (const QPointF& corner : corners)
        pen.lineTo(corner.x(), corner.y());
}

#include "elements/shop/GUIShopItemPrice.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"

static constexpr double Gap = 4;

void GUIShopItemPrice::build()
{
    styleGUI_KQ_Content()->lineStyleDescrOutline = {1, 0xD5D5D5};
    GUI_KQ_Content::build();
    buildPrice(_price);
}

void GUIShopItemPrice::buildPrice(Price& price)
{
    constexpr double IconMargins = 18;
    price.text = makeText(getContainer(), {.h = _height}, greyText().large());
    price.currency = make<GUIImage>(getContainer());
    price.currency->styleGUIImage()->bImageCentered = price.currency->styleGUIImage()->bImageTinted = true;
    price.currency->setSize(_height - IconMargins, _height - IconMargins);
}

static void fill(GUIText* text, GUIImage* currency, const QString& sPrice, const QString& sIcon, Rgb nColor)
{
    text->setText(sPrice);
    currency->bIsVisible(!sIcon.isNull());
    currency->styleGUIImage()->nTintColor = nColor;
    currency->loadImage(sIcon);
    // The picture may be there already, in another colour.
    currency->tintImage();
}

static double widthOf(const GUIText* text, const GUIImage* currency)
{
    return text->textWidth() + (currency->bIsVisible() ? Gap + currency->width() : 0);
}

double GUIShopItemPrice::place(const Price& price, double x)
{
    price.text->move(x);
    price.currency->move(x + price.text->textWidth() + Gap, (_height - price.currency->height()) / 2, Rounded);
    return x + widthOf(price.text, price.currency);
}

void GUIShopItemPrice::setPrice(const QString& sPrice, const QString& sCurrencyIcon, Rgb nCurrencyColor)
{
    if (_oldPrice.text) {
        _oldPrice.text->hide();
        _oldPrice.currency->hide();
        _shStrikeOut->visible(false);
    }
    fill(_price.text, _price.currency, sPrice, sCurrencyIcon, nCurrencyColor);
    place(_price, std::round((_width - widthOf(_price.text, _price.currency)) / 2));
}

void GUIShopItemPrice::setPriceAsOffer(const QString& sPrice, const QString& sOldPrice, const QString& sCurrencyIcon,
                                       Rgb nCurrencyColor)
{
    constexpr double Between = 10, Beyond = 2;
    setPrice(sPrice, sCurrencyIcon, nCurrencyColor);
    if (!_oldPrice.text) {
        buildPrice(_oldPrice);
        _shStrikeOut = ShapePool::getShape(getContainer());
    }
    fill(_oldPrice.text, _oldPrice.currency, sOldPrice, sCurrencyIcon, nCurrencyColor);
    _oldPrice.text->show();
    const double w = widthOf(_price.text, _price.currency), wOld = widthOf(_oldPrice.text, _oldPrice.currency);
    const double x = std::round((_width - w - Between - wOld) / 2), xOld = place(_price, x) + Between;
    const double xEnd = place(_oldPrice, xOld);
    _shStrikeOut->visible(true);
    Pen pen(_shStrikeOut);
    pen.clear();
    pen.lineStyle(2, UtilsColor::COLOR_RED);
    pen.drawLine(xOld - Beyond, _height * 0.65, xEnd + Beyond, _height * 0.35);
}

void GUIShopItemPrice::setStars(qint64 nStars)
{
    setPrice(Conversion::number(nStars), u"icons/header_star.swf"_s, UtilsColor::COLOR_STADIUM_YELLOW);
}

void GUIShopItemPrice::setStarsOffer(qint64 nStars, qint64 nOldStars)
{
    setPriceAsOffer(Conversion::number(nStars), Conversion::number(nOldStars), u"icons/header_star.swf"_s,
                    UtilsColor::COLOR_STADIUM_YELLOW);
}

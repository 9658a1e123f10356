#include "elements/shop/GUIShopItemPrice.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"

static constexpr double Gap = 4;
static constexpr int FullSize = 14;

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
        _strikeOut->hide();
    }
    fill(_price.text, _price.currency, sPrice, sCurrencyIcon, nCurrencyColor);
    _price.text->setTextSize(FullSize);
    place(_price, std::round((_width - widthOf(_price.text, _price.currency)) / 2));
}

void GUIShopItemPrice::setPriceAsOffer(const QString& sPrice, const QString& sOldPrice, const QString& sCurrencyIcon,
                                       Rgb nCurrencyColor, bool bResizeText)
{
    // The picture that strikes out the old price is a little larger than that.
    constexpr double Left = 8, Between = 10, Right = 4, Beyond = 6, Wider = 10, Lower = 10;
    constexpr int Smallest = 8;
    setPrice(sPrice, sCurrencyIcon, nCurrencyColor);
    if (!_oldPrice.text) {
        buildPrice(_oldPrice);
        _strikeOut = make<GUIImage>(getContainer());
        _strikeOut->setSize(_width, _height - Lower);
        _strikeOut->move(Left - Beyond, Beyond);
        _strikeOut->loadImage(u"shop/score_out.swf"_s);
    }
    fill(_oldPrice.text, _oldPrice.currency, sOldPrice, sCurrencyIcon, nCurrencyColor);
    _oldPrice.text->show();
    const int nOldSize = bResizeText ? StyleGUIText::getTextSize(StyleGUIText::STD_S) : FullSize;
    int nSize = FullSize;
    double xEnd = 0;
    do {
        _price.text->setTextSize(nSize);
        _oldPrice.text->setTextSize(std::min(nSize, nOldSize));
        xEnd = place(_price, place(_oldPrice, Left) + Between);
    } while (xEnd > _width - Right && --nSize >= Smallest);
    _strikeOut->resize(widthOf(_oldPrice.text, _oldPrice.currency) + Wider);
    _strikeOut->show();
}

void GUIShopItemPrice::setStars(qint64 nStars)
{
    setPrice(Conversion::number(nStars), u"icons/header_star.swf"_s, UtilsColor::COLOR_STADIUM_YELLOW);
}

void GUIShopItemPrice::setStarsOffer(qint64 nStars, qint64 nOldStars, bool bResizeText)
{
    setPriceAsOffer(Conversion::number(nStars), Conversion::number(nOldStars), u"icons/header_star.swf"_s,
                    UtilsColor::COLOR_STADIUM_YELLOW, bResizeText);
}

/*
 * Shows a single prize and marks it if it is the one drawn. The type string selects a subclass,
 * which adds a picture with a value, or a card, to the chance badge of the base class. The draw
 * arrives as a message on the HUD's messenger, and each tile compares the record in it with its
 * own. Overrides of build() and setData() call the base first, since it registers the listener and
 * keeps the record that this comparison needs.
 */
#include "frame/header/adsales_lottery/GUIAdsalesLotteryPriceBase.h"

#include "core/drawing/Pen.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/adsales/GUIAdsalesPopUpBase.h"
#include "game/records/DataCard.h"
#include "game/records/DataLottery.h"
#include "game/rules/Navigation.h"
#include "look/controls/badges/GUISplashBadge.h"
#include "look/controls/card/GUICard.h"
#include "runtime/time/Tween.h"

// Hands out a class and not an object, so that the caller can make the tile in a parent of its
// choice.
Class<GUIAdsalesLotteryPriceBase(KQSprite*)> GUIAdsalesLotteryPriceBase::getPriceClass(const QString& sType)
{
    if (sType == u"premium")
        return classOf<GUIAdsalesLotteryPricePremium>();
    if (sType == u"stars")
        return classOf<GUIAdsalesLotteryPriceStars>();
    if (sType == u"card")
        return classOf<GUIAdsalesLotteryPriceCard>();
    if (sType == u"money")
        return classOf<GUIAdsalesLotteryPriceMoney>();
    return classOf<GUIAdsalesLotteryPriceBase>();
}

void GUIAdsalesLotteryPriceBase::build()
{
    // Without a messenger the tile still shows its prize, but never hears of the draw.
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->addEventListener(GUIAdsalesPopUpBase::STATE_REDEEM, {this, &GUIAdsalesLotteryPriceBase::onRedeem});
}

void GUIAdsalesLotteryPriceBase::setData(const Ref<Data_video_lottery_price>& data)
{
    constexpr double Size = 40;
    _data = data;
    // No field keeps the badge, so each call adds another one.
    const auto badge = make<GUISplashBadge>(this, Conversion::numberDec(data->v_chance_percent, 1) + u'%');
    badge->styleGUISplashBadge()->nOfferTextSize = StyleGUIText::STD_XXS;
    badge->setSize(Size, Size);
    // The badge ends flush with the right edge and rises half above the top: in a tile 110 wide it
    // lies at 70, -20. The tile's size must therefore be set before setData().
    badge->move(_width - Size, -Size / 2);
}

void GUIAdsalesLotteryPriceBase::onRedeem(const ComponentMessageEvent& message)
{
    constexpr double Line = 4, Radius = 10;
    constexpr double Fade = 0.1, Pause = 0.2;
    constexpr int Blinks = 3;
    const auto* won = message.data().toObject<Data_video_lottery_price>();
    // The id alone isn't enough: the record must also be flagged as won.
    if (!won || !won->v_won || won->video_lottery_price_id != _data->video_lottery_price_id)
        return;
    reset();
    _shWon = ShapePool::getShape(this);
    // Moves the frame behind the other children, so that it doesn't cover picture, text or badge.
    childIndex(_shWon, 0);
    Pen pen(_shWon);
    pen.lineStyle(Line, UtilsColor::COLOR_GOLD);
    pen.drawRoundRect(0, 0, _width, _height, Rounding(Radius, Radius, Radius, Radius));
    _blinking = make<Timeline>();
    // One round takes 0.2 + 0.1 + 0.2 + 0.1 = 0.6. The two repeats make three blinks, and since
    // each ends at alpha 1, the frame stays visible.
    _blinking->pause(Pause)
        ->add(_shWon, Fade, {TweenTo::alpha(0)})
        ->pause(Pause)
        ->add(_shWon, Fade, {TweenTo::alpha(1)})
        ->repeat(Blinks - 1);
    _blinking->restart();
}

void GUIAdsalesLotteryPriceBase::reset()
{
    // The timeline animates the shape, so it is let go before the shape returns to the pool.
    _blinking = nullptr;
    if (_shWon)
        giveBack(_shWon);
}

void GUIAdsalesLotteryPriceImage::build()
{
    constexpr double Top = 4, ImagePart = 0.9;
    GUIAdsalesLotteryPriceBase::build();
    // A tile 130 high gets an image of 117 and leaves 13 for the text. As the image is moved down
    // by 4, it reaches to 121, and the text, which starts at 113, lies over its lower end.
    const double nImage = std::trunc(_height * ImagePart), nText = _height - nImage;
    const auto image = make<GUIImage>(this);
    image->setSize(_width, nImage);
    image->move(0, Top);
    image->loadImage(sImage());
    _txtValue = makeText(this, {0, _height - nText - Top, _width}, greyText().center());
}

void GUIAdsalesLotteryPriceImage::setData(const Ref<Data_video_lottery_price>& data)
{
    GUIAdsalesLotteryPriceBase::setData(data);
    _txtValue->setText(valueText(data->value));
}

QString GUIAdsalesLotteryPriceMoney::sImage() const { return u"images/adsales_lottery_price_money.swf"_s; }
QString GUIAdsalesLotteryPriceMoney::valueText(double nValue) const { return Conversion::currency(nValue); }

QString GUIAdsalesLotteryPricePremium::sImage() const { return u"images/adsales_lottery_price_premium_box.swf"_s; }
QString GUIAdsalesLotteryPricePremium::valueText(double nValue) const { return Conversion::days(qint64(nValue)); }

QString GUIAdsalesLotteryPriceStars::sImage() const { return u"images/adsales_lottery_price_stars.swf"_s; }
QString GUIAdsalesLotteryPriceStars::valueText(double nValue) const
{
    return GLocale::getLang(u"label_starsamount"_s, Value::record({{u"0"_s, nValue}}));
}

void GUIAdsalesLotteryPriceCard::build()
{
    GUIAdsalesLotteryPriceBase::build();
    _card = make<GUICard>(this, GUICard::STANDARD);
    _card->move((_width - _card->width()) / 2, (_height - _card->height()) / 2);
}

void GUIAdsalesLotteryPriceCard::setData(const Ref<Data_video_lottery_price>& data)
{
    GUIAdsalesLotteryPriceBase::setData(data);
    _card->setData(newRecord<Data_card>(data->v_entity));
}

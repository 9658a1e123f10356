#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/base/ClassId.h"

class ComponentMessageEvent;
class Data_video_lottery_price;
class GUICard;
class GUIText;
class Shape;
class Timeline;

// A prize of the lottery whose tickets are advertising films, with its chance. "Price" means a prize here. When the
// server has drawn, all prizes hear STATE_REDEEM, and the one that was won gets a golden frame.
class GUIAdsalesLotteryPriceBase : public GUIElement {
public:
    // Returns the class for a kind of prize. For an unknown kind it is this one, which only shows the chance.
    static Class<GUIAdsalesLotteryPriceBase(KQSprite*)> getPriceClass(const QString& sType);

    using GUIElement::GUIElement;

    // Shows the prize. Called once.
    virtual void setData(const Ref<Data_video_lottery_price>& data);
    // Takes the golden frame away. Called before the lottery draws again.
    void reset();

protected:
    void build() override;

private:
    void onRedeem(const ComponentMessageEvent& message);

    Ref<Data_video_lottery_price> _data;
    // The golden frame.
    Ref<Shape> _shWon;
    Ref<Timeline> _blinking;
};

// A prize with a picture, and its value below.
class GUIAdsalesLotteryPriceImage : public GUIAdsalesLotteryPriceBase {
public:
    using GUIAdsalesLotteryPriceBase::GUIAdsalesLotteryPriceBase;

    void setData(const Ref<Data_video_lottery_price>& data) override;

protected:
    void build() override;

    virtual QString sImage() const = 0;
    virtual QString valueText(double nValue) const = 0;

private:
    Ref<GUIText> _txtValue;
};

class GUIAdsalesLotteryPriceMoney : public GUIAdsalesLotteryPriceImage {
public:
    using GUIAdsalesLotteryPriceImage::GUIAdsalesLotteryPriceImage;

protected:
    QString sImage() const override;
    QString valueText(double nValue) const override;
};

class GUIAdsalesLotteryPricePremium : public GUIAdsalesLotteryPriceImage {
public:
    using GUIAdsalesLotteryPriceImage::GUIAdsalesLotteryPriceImage;

protected:
    QString sImage() const override;
    QString valueText(double nValue) const override;
};

class GUIAdsalesLotteryPriceStars : public GUIAdsalesLotteryPriceImage {
public:
    using GUIAdsalesLotteryPriceImage::GUIAdsalesLotteryPriceImage;

protected:
    QString sImage() const override;
    QString valueText(double nValue) const override;
};

class GUIAdsalesLotteryPriceCard : public GUIAdsalesLotteryPriceBase {
public:
    using GUIAdsalesLotteryPriceBase::GUIAdsalesLotteryPriceBase;

    void setData(const Ref<Data_video_lottery_price>& data) override;

protected:
    void build() override;

private:
    Ref<GUICard> _card;
};

/*
 * Lines up an amount of money, a plus sign, an amount of stars and a star icon, and takes its own
 * size from the parts that are shown. init() makes these parts, so the price and the colours can
 * be set only after it. strikeOut() measures its line by the size that setPrice() leaves behind,
 * so the price comes first.
 */
#include "views/club/screens/arena/construction/GUIPriceTag.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"

GUIPriceTag::GUIPriceTag(Sprite* spParent, const Ref<StyleGUIText>& style, double nStarSize)
    : GUIElement(spParent),
      _style(style),
      _nStarSize(nStarSize)
{}

void GUIPriceTag::init()
{
    _txtMoney = makeText(this, {}, *_style);
    _txtPlus = makeText(this, {}, *_style);
    _txtPlus->setText(u"+"_s);
    _txtStars = makeText(this, {}, *_style);
    _imgStar = make<GUIImage>(this);
    _imgStar->styleGUIImage()->bImageCentered = true;
    _imgStar->styleGUIImage()->nTimeFadeIn = 0;
    _imgStar->styleGUIImage()->bImageTinted = true;
    _imgStar->setSize(_nStarSize, _nStarSize);
    _imgStar->loadImage(u"icons/header_star.swf"_s);
}

void GUIPriceTag::setPrice(const QString& sMoney, const QString& sStars)
{
    constexpr double Gap = 4;
    const bool bHasMoney = !sMoney.isNull();
    _bHasStars = !sStars.isNull();
    _txtMoney->setText(sMoney);
    _txtStars->setText(sStars);
    double x = 0;
    const auto place = [&](GUIElement* part, bool bIsShown, double y = 0) {
        part->bIsVisible(bIsShown);
        if (!bIsShown)
            return;
        part->move(x, y);
        // A hidden part returns before this step and leaves no gap: with stars alone, their number
        // stands at x = 0.
        x += part->width() + Gap;
    };
    place(_txtMoney, bHasMoney);
    place(_txtPlus, bHasMoney && _bHasStars);
    place(_txtStars, _bHasStars);
    place(_imgStar, _bHasStars, (_txtStars->textHeight() - _nStarSize) / 2);
    // The last shown part has added a gap too, which comes off here. With nothing shown x is still
    // 0, and the max turns -4 into 0.
    _width = std::max(0.0, x - Gap);
    _height = std::max(_txtMoney->textHeight(), _txtStars->textHeight());
}

void GUIPriceTag::setColors(Rgb nMoney, Rgb nStars)
{
    _txtMoney->setColor(nMoney);
    _txtStars->setColor(nStars);
    setStarColor(nStars);
}

void GUIPriceTag::setStarColor(Rgb nColor)
{
    _imgStar->styleGUIImage()->nTintColor = nColor;
    _imgStar->tintImage();
}

void GUIPriceTag::strikeOut()
{
    constexpr double Beside = 6, Above = 4;
    const auto line = make<GUIImage>(this);
    line->styleGUIImage()->nTimeFadeIn = 0;
    line->setSize(_width + 2 * Beside, _height + 2 * Above);
    line->move(-Beside, -Above);
    line->loadImage(u"shop/score_out.swf"_s);
}

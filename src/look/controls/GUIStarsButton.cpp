#include "look/controls/GUIStarsButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/MathUtils.h"
#include "look/controls/badges/GUITriangleBadge.h"
#include "runtime/time/Tween.h"

// The colour of texts, since the white of other buttons could not be read on gold.
static constexpr Rgb TextColor = 0x5E3C00;

void GUIStarsButton::init()
{
    constexpr double Height = 30, IconMargin = 10;
    GUI_KQ_Button::init();
    _height = Height;
    StyleGUIButton& style = *styleGUIButton();
    style.nIconMargin = IconMargin;
    style.styleGUITextLabel->nColor = TextColor;
    style.styleGUITextLabel->bEnableDropShadow = style.styleGUIImage->bEnableDropShadow = true;
    style.styleGUIImage->tint(TextColor);
}

void GUIStarsButton::build()
{
    styleGUI_KQ_Button()->colorGradDescrBG = _styleGUI_Stars_Button->colorGradDescrStarButton;
    styleGUI_KQ_Button()->lineStyleDescrOutline = _styleGUI_Stars_Button->colorLineStyleDescrOutline;
    GUI_KQ_Button::build();
    if (_styleGUI_Stars_Button->bAnimatedStartEnabled && Settings::ANIMATIONS_ON())
        buildStar();
    if (_styleGUI_Stars_Button->bShowStarsIcon)
        buildPrice();
    else if (_styleGUI_Stars_Button->bTwoTextLines)
        buildSecondLine();
}

void GUIStarsButton::buildPrice()
{
    addIcon(u"icons/header_star.swf"_s, GUI_Enum_Alignment::LEFT);
    txtLabel()->setAlign(GUI_Enum_Alignment::LEFT);
    _txtStarValue = make<GUIText>(getContent());
    _txtStarValue->styleGUIText(txtLabel()->styleGUIText()->copy());
    _txtStarValue->move(Unset, txtLabel()->y());
    _txtStarValue->setSize();
}

void GUIStarsButton::setValue(qint64 nStars)
{
    if (!_txtStarValue)
        return;
    _txtStarValue->setText(Conversion::number(double(nStars)));
    placePrice();
}

void GUIStarsButton::onLabelChanged()
{
    GUI_KQ_Button::onLabelChanged();
    if (_txtStarValue && !_txtStarValue->sText().isEmpty())
        placePrice();
}

void GUIStarsButton::placePrice()
{
    constexpr double Gap = 4;
    const double nBeforeLabel = _txtStarValue->textWidth() + Gap + imgIcon()->width() + Gap;
    // First the label gets all the room that there is, so that its width can be measured.
    setLabelPosition(Gap + nBeforeLabel);
    const double x = std::max(Gap, MathUtils::round((_width - nBeforeLabel - txtLabel()->textWidth()) / 2));
    _txtStarValue->move(x);
    imgIcon()->move(x + _txtStarValue->textWidth() + Gap);
    setLabelPosition(x + nBeforeLabel);
}

void GUIStarsButton::buildSecondLine()
{
    constexpr double Margin = 6, Gap = 4;
    _txtSecondText =
        makeText(getContent(), {.w = _width - 2 * Margin},
                 colorText(TextColor).size(StyleGUIText::STD_XS).bold(styleGUIButton()->bBoldLabel).center());
    _txtSecondText->styleGUIText()->bEnableDropShadow = true;

    txtLabel()->setTextFormat(StyleGUIText::STD_XL);
    const double nSmall = StyleGUIText::getTextSize(StyleGUIText::STD_XS);
    const double nLarge = StyleGUIText::getTextSize(StyleGUIText::STD_XL);
    const double y = MathUtils::round((_height - nSmall - nLarge - Gap) / 2);
    _txtSecondText->move(Margin, y);
    txtLabel()->move(Unset, y + nSmall + Gap);
}

void GUIStarsButton::setSecondLabel(const QString& sLocaId, const Value& oReplace)
{
    _txtSecondText->setLocaText(sLocaId, oReplace);
}

void GUIStarsButton::showBadge(const QString& sText, const std::optional<ColorGradientDescriptor>& colorGradDescr,
                               bool bShadow)
{
    constexpr double Size = 23, Radius = 3;
    if (!_offerBadge) {
        _offerBadge = make<GUITriangleBadge>(getContent(), QString());
        StyleGUITriangleBadge& style = *_offerBadge->styleGUITriangleBadge();
        style.bDrawShadowEffect = bShadow;
        style.bShowHighlight = true;
        style.nHighlightOffsetY = 1.5;
        style.nHighlightOffsetX2 = Radius;
        style.nCornerRounding = Radius;
        _offerBadge->setSize(Size, Size);
        _offerBadge->move(_width - Size, 0);
    }
    if (!sText.isEmpty())
        _offerBadge->setText(sText);
    if (colorGradDescr)
        _offerBadge->setColor(*colorGradDescr);
    _offerBadge->show();
}

void GUIStarsButton::hideBanderole()
{
    if (_offerBadge)
        _offerBadge->hide();
}

void GUIStarsButton::buildStar()
{
    constexpr Rgb Color = 0xFFFFD9;
    _shStar = ShapePool::getShape(getContent());
    Pen(_shStar).drawStar(0, 0, 8, 6, 0.2, Color);
    _shStar->filters({GlowFilter{.color = Color, .alpha = 1, .blurX = 8, .blurY = 8}});
    resetStar();
}

// Puts the star to the right end, and starts its next round: after a pause it grows there, then it sweeps to the left
// and shrinks. On a wider button it grows for a shorter time, and sweeps for a longer one.
void GUIStarsButton::resetStar()
{
    constexpr double LeastPause = 10, MostPause = 20, Turn = 60, Largest = 2;
    const double nEdge = Style::ROUNDING(), nFromRight = nEdge + 20;
    const double nGrowSeconds = 6 * nFromRight / _width, nSweepSeconds = 2 * (_width - nFromRight) / _width;
    _shStar->x(_width - nEdge);
    _shStar->rotation(0);
    _shStar->scaleX(0);
    _shStar->scaleY(0);
    _cmdGlance = make<Timeline>();
    _cmdGlance->pause(MathUtils::random(LeastPause, MostPause))
        ->add(_shStar, nGrowSeconds, {TweenTo::rotation(Turn), TweenTo::scaleX(Largest), TweenTo::scaleY(Largest)})
        ->add(_shStar, nSweepSeconds,
              {TweenTo::x(nEdge), TweenTo::rotation(2 * Turn), TweenTo::scaleX(0), TweenTo::scaleY(0)},
              {.ease = Ease::CubicIn})
        ->call({this, &GUIStarsButton::resetStar});
    _cmdGlance->restart();
}

/*
 * Builds an offer card and fills it from top to bottom. build() makes the frame, the headline and
 * the preview box, and leaves in _nBottom the y at which that box ends, counted inside
 * _contBackground. addLine() and showPrice() put their content below _nBottom and then move it on,
 * so the order of the calls is the order on the card. startTimer() takes its place from _nBottom
 * only if a price is there already, so showPrice() has to come first. The methods that fill the
 * card use what build() made and need it to have run.
 */
#include "elements/shop/GUIShopOfferElement.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/shop/GUIOfferTimer.h"
#include "elements/shop/GUIStarsValue.h"
#include "look/controls/badges/GUIBanderole.h"
#include "look/panels/GUIInfoContainer.h"

#include <numbers>

// Frame is how much of the golden gradient shows on each side of the inner panel. Margin also
// separates the blocks that stand below each other.
static constexpr double Frame = 4, Margin = 10;
// The headline begins that far from the edges; beside a ribbon it has less room.
static constexpr double BesideRibbon = 46;

GUIShopOfferElement::GUIShopOfferElement(Sprite* spParent, const QString& sBackground)
    : GUI_KQ_Content(spParent),
      _sBackground(sBackground)
{}

void GUIShopOfferElement::build()
{
    constexpr double HeadlineY = 24, HeadlineHeight = 20, BesidePreview = 20;
    constexpr Rgb GoldDark = 0xEDBB45, GoldLight = 0xFAE7B4;
    styleGUI_KQ_Content()->bDrawOutline = false;
    // The five stops are 63 apart, so dark and light gold alternate in bands of equal width,
    // tilted by 60 degrees.
    styleGUI_KQ_Content()->colorGradDescrBG = {{GoldDark, GoldLight, GoldDark, GoldLight, GoldDark},
                                               {1, 1, 1, 1, 1},
                                               {0, 63, 126, 189, 252},
                                               -std::numbers::pi / 3};
    styleGUI_KQ_Content()->dropShadowInner = {.distance = 4,
                                              .angle = 90,
                                              .color = 0x000000,
                                              .alpha = 0.5,
                                              .blurX = 12,
                                              .blurY = 12,
                                              .strength = 1,
                                              .quality = 2,
                                              .inner = true};
    GUI_KQ_Content::build();
    _contBackground = make<GUIInfoContainer>(getContainer());
    _contBackground->styleGUIContainer()->bHasTitleBar = _contBackground->styleGUIInfoContainer()->bDropShadow = false;
    _contBackground->setSize(_width - 2 * Frame, _height - 2 * Frame);
    _contBackground->move(Frame, Frame);

    const double w = _contBackground->width(), h = _contBackground->height();
    _txtHeadline = makeText(_contBackground->getContainer(), {Margin, HeadlineY, w - 2 * Margin, HeadlineHeight},
                            greyBoldText().size(StyleGUIText::STD_XXL).center());
    _contItemPreview = make<GUI_KQ_Content>(_contBackground->getContainer());
    const double y = HeadlineY + HeadlineHeight + Margin;
    // At the standard size the panel is 270 by 372 and y is 54. That leaves 372 - 54 - 10 = 308,
    // of which a ratio of 0.75 gives a box 231 high that ends at 285.
    _contItemPreview->setSize(w - 2 * BesidePreview, std::floor((h - y - Margin) * nPreviewHeightRatio));
    _contItemPreview->move(BesidePreview, y);
    const auto background = make<GUIImage>(_contItemPreview->getContainer());
    background->styleGUIImage()->nTimeFadeIn = 0;
    background->setSize(_contItemPreview->width() - 2 * BACKGROUND_INSET,
                        _contItemPreview->height() - 2 * BACKGROUND_INSET);
    background->move(BACKGROUND_INSET, BACKGROUND_INSET);
    background->loadImage(_sBackground);
    _nBottom = y + _contItemPreview->height();
}

// The fit is repeated for each text. It asks for the ribbon, so setHeadline() and showBanderole()
// can come in either order.
void GUIShopOfferElement::setHeadline(const QString& sText)
{
    _txtHeadline->setText(sText);
    fitHeadline(_banderole ? BesideRibbon : Margin);
}

void GUIShopOfferElement::fitHeadline(double nMargin)
{
    // Both sides get the same margin, though the ribbon is only on the right, so that the headline
    // stays in the middle. On a panel 270 wide it has 250 without a ribbon and 178 beside one.
    _txtHeadline->setSize(_contBackground->width() - 2 * nMargin);
    _txtHeadline->move(nMargin);
    _txtHeadline->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_XXL));
}

// Each call adds another picture and leaves the earlier ones in place. The caller gets the
// picture, to change or move it further.
Ref<GUIImage> GUIShopOfferElement::showImage(const QString& sPath, double nInset, bool bCastsShadow)
{
    Ref<GUIImage> picture = make<GUIImage>(_contItemPreview->getContainer());
    picture->styleGUIImage()->bImageCentered = true;
    picture->styleGUIImage()->nTimeFadeIn = 0;
    picture->styleGUIImage()->bEnableDropShadow = bCastsShadow;
    picture->styleGUIImage()->dropShadow = {.distance = 5,
                                            .angle = 90,
                                            .color = 0x000000,
                                            .alpha = 0.4,
                                            .blurX = 12,
                                            .blurY = 12,
                                            .strength = 1,
                                            .quality = 2};
    picture->setSize(_contItemPreview->width() - 2 * nInset, _contItemPreview->height() - 2 * nInset);
    picture->move(nInset, nInset);
    picture->loadImage(sPath);
    return picture;
}

void GUIShopOfferElement::center(GUIElement* item, const GUIElement* box)
{
    // The position is counted from the corner of the box, so the item must lie directly in the
    // box's container, and both need their final sizes before.
    item->move((box->width() - item->width()) / 2, (box->height() - item->height()) / 2, Rounded);
}

void GUIShopOfferElement::showBanderole(const QString& sText)
{
    constexpr double Size = 75;
    // There is one ribbon at most: a later call only changes its text, and the headline has made
    // room already.
    if (_banderole)
        return _banderole->setText(sText);
    _banderole = make<GUIBanderole>(getContainer(), sText);
    _banderole->setSize(Size, Size);
    // The ribbon lies in the card's own container, not in the inner panel, so it reaches the outer
    // corner across the frame.
    _banderole->move(_width - Size, 0);
    fitHeadline(BesideRibbon);
}

void GUIShopOfferElement::addLine(const QString& sText)
{
    constexpr double FirstGap = 18, Gap = 6;
    // exchange() returns whether there was a line before and notes that there is one now. With a
    // box that ends at 285 the first line begins at 303, and later ones 6 below the line before.
    const double y = _nBottom + (std::exchange(_bHasLine, true) ? Gap : FirstGap);
    const auto line = makeText(_contBackground->getContainer(), {_contItemPreview->x(), y, _contItemPreview->width()},
                               greyBoldText().size(StyleGUIText::STD_XL).center());
    line->setText(sText);
    line->fitIntoLine();
    // Read after fitIntoLine(), so that the next block follows the text as it is in the end.
    _nBottom = line->y() + line->textHeight();
}

void GUIShopOfferElement::showPrice(qint64 nStars)
{
    constexpr double Height = 66;
    const auto price = make<GUIStarsValue>(_contBackground->getContainer());
    price->setSize(_contItemPreview->width(), Height);
    price->move(_contItemPreview->x(), _nBottom + Margin);
    price->setValue(nStars);
    _bHasPrice = true;
    _nBottom = price->y() + Height;
}

void GUIShopOfferElement::startTimer(qint64 nSeconds)
{
    constexpr double Height = 30, FromBottom = 32;
    if (!_timer) {
        _timer = make<GUIOfferTimer>(_contBackground->getContainer());
        _timer->setSize(_contItemPreview->width(), Height);
        // With a ratio of 0.6 the box ends at 238, a price below it takes 248 to 314, and the
        // timer begins at 324. Without a price it begins at 372 - 32 - 30 = 310. Later calls start
        // the countdown anew but leave the timer where it is.
        _timer->move(_contItemPreview->x(),
                     _bHasPrice ? _nBottom + Margin : _contBackground->height() - FromBottom - Height);
    }
    // A time that is already over can come as a negative number, which counts as 0.
    _timer->startTimer(qint32(std::max<qint64>(0, nSeconds)));
}

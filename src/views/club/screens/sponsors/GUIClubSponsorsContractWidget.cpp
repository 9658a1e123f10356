#include "views/club/screens/sponsors/GUIClubSponsorsContractWidget.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataFinance.h"
#include "game/rules/SecondsLeft.h"
#include "look/controls/GUITextCounter.h"
#include "views/club/screens/sponsors/GUISponsorTerms.h"

namespace {

constexpr double CardWidth = 315, CardHeight = 230, LogoWidth = 220, LogoHeight = 110, CardY = 24;
// The width of the strip left of the card, in which the name stands.
constexpr double Strip = GUIClubSponsorsContractWidget::WIDTH - CardWidth;

} // namespace

void GUIClubSponsorsContractWidget::build()
{
    constexpr double Radius = 3, BandInset = 10, Gap = 14, Overlap = 16, Bubble = 64;
    constexpr Rgb Band = 0x7BB2BE, Outline = 0xD6D6D6;
    const Rounding corners(Radius, Radius, Radius, Radius);
    Pen(ShapePool::getShape(getContent()))
        .drawRoundRect(0, CardY + BandInset, WIDTH, CardHeight - 2 * BandInset, corners, Band);
    const Ref<Shape> card = ShapePool::getShape(getContent());
    if (Settings::FILTER_ON())
        card->filters({DropShadowFilter{.distance = 5, .angle = 25, .alpha = 0.6}});
    Pen pen(card);
    pen.lineStyle(1, Outline);
    pen.drawRoundRect(Strip, CardY, CardWidth, CardHeight, corners, UtilsColor::COLOR_WHITE);
    buildName(CardY + CardHeight / 2);

    const double xLogo = Strip + (CardWidth - LogoWidth) / 2;
    _imgLogo = make<GUIImage>(getContent());
    _imgLogo->styleGUIImage()->bImageCentered = true;
    _imgLogo->setSize(LogoWidth, LogoHeight);
    _imgLogo->move(xLogo, 2 * CardY, Rounded);
    _terms = make<GUISponsorTerms>(getContent());
    _terms->setSize(LogoWidth, GUISponsorTerms::HEIGHT);
    _terms->move(xLogo, 2 * CardY + LogoHeight + Gap, Rounded);
    // The countdown stands in a round bubble, which covers the logo's upper right corner a little.
    buildCountdown(xLogo + LogoWidth - Overlap + Bubble / 2, 2 * CardY + Overlap - Bubble / 2);
}

// Writes the name from the bottom to the top.
void GUIClubSponsorsContractWidget::buildName(double yMiddle)
{
    constexpr double Line = 200, Height = 24;
    const Ref<KQSprite> turned = SpritePool::getSprite(getContent());
    turned->x(Strip / 2);
    turned->y(yMiddle);
    turned->rotation(-90);
    _txtName = makeText(turned, {-Line / 2, -Height / 2, Line, Height}, whiteText().large().bold().center());
}

void GUIClubSponsorsContractWidget::buildCountdown(double xMiddle, double yMiddle)
{
    constexpr double Radius = 32, Icon = 18, Line = 16;
    Pen(ShapePool::getShape(getContent())).drawCircle(xMiddle, yMiddle, Radius, UtilsColor::COLOR_TEXT_DARKGREY_BOLD);
    const auto clock = make<GUIImage>(getContent());
    clock->styleGUIImage()->bImageCentered = true;
    clock->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
    clock->setSize(Icon, Icon);
    clock->move(xMiddle - Icon / 2, yMiddle - Icon, Rounded);
    clock->loadImage(u"icons/countdown_clock.swf"_s);
    _countdown = make<GUITextCounter>(getContent());
    _countdown->styleGUITextCounter()->bResizeText = false;
    _countdown->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    _countdown->styleGUIText()->nColor = UtilsColor::COLOR_WHITE;
    _countdown->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
    _countdown->setSize(2 * Radius, Line);
    _countdown->move(xMiddle - Radius, yMiddle + 2, Rounded);
    _countdown->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIClubSponsorsContractWidget::onEnd});
}

void GUIClubSponsorsContractWidget::setData(const Data_sponsor_club& contract, const QString& sPicture)
{
    _txtName->setText(contract.v_sponsor_name);
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_L));
    _imgLogo->loadImage(sPicture);
    _terms->setData(contract);
    const qint64 nLeft = secondsLeft(contract.contract_end);
    _countdown->startCounter(qint32(nLeft));
    constexpr bool Hide = true;
    // Stops the countdown of a contract that is over, but leaves it on show. Its COMPLETE_EVENT would have the deals
    // read again and again.
    if (nLeft <= 0)
        _countdown->stopCounter(!Hide);
}

void GUIClubSponsorsContractWidget::onEnd() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }

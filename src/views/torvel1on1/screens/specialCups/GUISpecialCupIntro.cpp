#include "views/torvel1on1/screens/specialCups/GUISpecialCupIntro.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/rules/Torvel1on1Cups.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/badges/GUISplashBadge.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1GameType.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1Intro.h"
#include "views/torvel1on1/screens/specialCups/SpecialCup.h"

// The introduction to the one-on-ones, which has its panels in the same places.
using Intro = GUITorvel1on1Intro;

static constexpr double Edge = 16, TrophiesHeight = 194, Gap = 12;

// Returns the countries whose flags lie on the picture of the tournament: two that are always there, and the player's
// own. If that is one of the two, or does not take part, Poland stands in its place.
static QStringList flagsOnPicture()
{
    const QString sOwn = DataStorage::dataAccount()->reg_ccode;
    const QList<Value> countries = SpecialCup::countries();
    const bool bTakesPart =
        std::ranges::any_of(countries, [&](const Value& country) { return country[u"country"_s].toText() == sOwn; });
    const bool bIsThereAlready = sOwn == u"DE" || sOwn == u"FR";
    return {u"DE"_s, u"FR"_s, bTakesPart && !bIsThereAlready ? sOwn : u"PL"_s};
}

static void layFlagsOn(const Ref<GUI_KQ_Content>& picture)
{
    constexpr double Size = 15;
    const QStringList flags = flagsOnPicture();
    for (int i = 0; i < flags.size(); ++i) {
        const auto flag = make<GUIFlag>(picture->getContainer());
        flag->setSize(Size);
        flag->move(Gap / 2 + i * (picture->width() - Size - Gap) / 2, picture->height() - flag->height() - Gap / 2,
                   GUIElement::Rounded);
        flag->setFlag(flags[i]);
    }
}

void GUISpecialCupIntro::init()
{
    GUISimpleWindow::init();
    styleGUISimpleWindow()->bCloseButton = false;
    styleGUISimpleWindow()->bDrawInnerContainer = false;
}

void GUISpecialCupIntro::build()
{
    constexpr double TitleX = 64, Badge = 86;
    constexpr bool PictureLeft = true, Special = true;
    GUISimpleWindow::build();
    setLocaTitle(u"label_em2016"_s);
    txtTitle()->move(TitleX);
    const double h = _height - 2 * Intro::GAME_Y;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->setSize(Intro::GAME_WIDTH, h);
    panel->move(Intro::GAME_X, Intro::GAME_Y);
    const double w = Intro::GAME_WIDTH - 2 * Edge;
    buildTrophies(panel->getContainer(), w);
    const double nBox = std::round((h - 3 * Edge - Gap - TrophiesHeight) / 2), yCup = TrophiesHeight + 2 * Edge;
    const auto picture = buildBox(panel->getContainer(), yCup, w, nBox, PictureLeft,
                                  u"images/specialCup_jeder_cup.swf"_s, u"text_em2016_info1"_s);
    buildBox(panel->getContainer(), yCup + nBox + Gap, w, nBox, !PictureLeft, u"images/specialCup_boosters.swf"_s,
             u"text_em2016_info2"_s);
    layFlagsOn(picture);

    const auto game = make<GUITorvel1on1GameType>(getContent(), Torvel1on1State::Cup, Special);
    game->setSize(Intro::GAME_WIDTH, h);
    game->move(_width - Intro::GAME_WIDTH - Intro::GAME_X, Intro::GAME_Y);
    const auto badge = make<GUISplashBadge>(getContent(), GLocale::getLang(u"label_now_caps"_s));
    badge->styleGUISplashBadge()->nOfferTextSize = StyleGUIText::STD_XL;
    badge->setSize(Badge, Badge);
    badge->move(game->x() + game->width() - Badge - Gap, game->y() + Gap);
}

void GUISpecialCupIntro::buildTrophies(KQSprite* panel, double w)
{
    constexpr double HeadlineHeight = 30, Footer = 20, Share = 0.4, Radius = 4;
    const auto box = make<GUI_KQ_Content>(panel);
    box->setSize(w, TrophiesHeight);
    box->move(Edge, Edge);
    makeText(box->getContainer(), {0, 0, w, HeadlineHeight}, greyBoldText().center(), u"label_em2016_headline"_s);
    const double h = TrophiesHeight - HeadlineHeight;
    // The sky, lighter at the horizon, and the lawn.
    Pen pen(ShapePool::getShape(box->getContainer()));
    pen.drawRoundRect(0, HeadlineHeight, w, h, Rounding(0, 0, Radius, Radius),
                      ColorGradientDescriptor{{0x86A9E4, 0x4670BC}, {1, 1}, {0, 255}, 0, GradientType::Radial});
    pen.drawRect(0, HeadlineHeight + h * 2 / 3, w, h / 3 - Footer, {0xFFFFFF, 0.2});
    pen.drawRoundRect(0, TrophiesHeight - Footer, w, Footer, Rounding(0, 0, Radius, Radius), 0x2F5D34);
    const Torvel1on1Cups cups(Torvel1on1Cups::Special);
    const auto addTrophy = [&](int nCup, const QString& sPicture, double x) {
        const auto trophy = make<GUIImage>(box->getContainer());
        trophy->styleGUIImage()->bImageCentered = true;
        trophy->setSize(w * Share, h - Footer - Gap);
        trophy->move(x, HeadlineHeight + Gap / 2);
        trophy->loadImage(sPicture);
        makeText(box->getContainer(), {x, TrophiesHeight - Footer, w * Share, Footer},
                 whiteText().small().bold().center(), u"label_rounds_amount"_s,
                 Value::record({{u"0"_s, cups.rounds(nCup)}}));
    };
    addTrophy(0, u"trophies/specials/torvel_special/trophy_em_cup_2016_silber.swf"_s, 0);
    addTrophy(1, u"trophies/specials/torvel_special/trophy_em_cup_2016_gold.swf"_s, w * (1 - Share));
    const double xText = w * Share - Edge, wText = w * (1 - 2 * Share) + 2 * Edge;
    const auto text = makeText(box->getContainer(), {xText, 0, wText}, whiteText().small().bold().wrapped(5).center(),
                               u"text_em2016_challenge"_s);
    text->fitInto(h - Footer - Gap);
    text->move(xText, HeadlineHeight + (h - Footer - text->textHeight()) / 2, Rounded);
}

Ref<GUI_KQ_Content> GUISpecialCupIntro::buildBox(KQSprite* panel, double y, double w, double h, bool bPictureLeft,
                                                 const QString& sPicture, const QString& sLocaText)
{
    constexpr double Margin = 8;
    const auto box = make<GUI_KQ_Content>(panel);
    box->setSize(w, h);
    box->move(Edge, y);
    const double nHalf = w / 2 - 2 * Margin;
    Ref<GUI_KQ_Content> frame = make<GUI_KQ_Content>(box->getContainer());
    frame->setSize(nHalf, h - 2 * Margin);
    frame->move(bPictureLeft ? Margin : w - nHalf - Margin, Margin, Rounded);
    const auto picture = make<GUIImage>(frame->getContainer());
    picture->setSize(frame->width(), frame->height());
    picture->loadImage(sPicture);
    const LabelLook look = greyText().small().wrapped(4).lineSpacing(4);
    const double x = bPictureLeft ? nHalf + 2 * Margin : Margin;
    const auto text =
        makeText(box->getContainer(), {x, 0, w - nHalf - 3 * Margin}, bPictureLeft ? look : look.right(), sLocaText);
    text->fitInto(h - 2 * Margin);
    text->move(x, (h - text->textHeight()) / 2, Rounded);
    return frame;
}

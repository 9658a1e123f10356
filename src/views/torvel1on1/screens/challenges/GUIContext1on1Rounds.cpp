#include "views/torvel1on1/screens/challenges/GUIContext1on1Rounds.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/records/DataMatch.h"
#include "game/rules/Navigation.h"
#include "game/rules/Torvel1on1Cups.h"
#include "look/controls/MakeButton.h"

// A bubble without a parent lies in the layer of the bubbles.
static constexpr Sprite* InBubbleLayer = nullptr;

static void setUpLook(GUIContextContainer& bubble)
{
    constexpr double Seconds = 0.2;
    bubble.styleGUIContextContainer()->bDrawLightBG = true;
    bubble.styleGUIContextContainer()->bDrawSeperator = false;
    bubble.styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    bubble.styleGUISimpleContextContainer()->bCenterInParent = true;
    bubble.styleGUISimpleContextContainer()->nAnimationDuration = Seconds;
}

GUIContext1on1PreviousMatch::GUIContext1on1PreviousMatch(GUIElement* mark, int nRound, const Value& oMatch,
                                                         bool bIsRunning)
    : GUIContextContainer(mark, InBubbleLayer, BuildLater),
      _nRound(nRound),
      _oMatch(oMatch),
      _bIsRunning(bIsRunning)
{}

void GUIContext1on1PreviousMatch::constructed()
{
    constexpr double Width = 400, Height = 400;
    GUIContextContainer::constructed();
    setUpLook(*this);
    setSize(Width, Height);
}

void GUIContext1on1PreviousMatch::build()
{
    constexpr double Edge = 16, ButtonWidth = 180;
    GUIContextContainer::build();
    setLocaTitle(u"label_cupchain_caps"_s, Value::record({{u"0"_s, _nRound + 1}}));
    const double y = styleGUIContextContainer()->nHeightTitleBar + Edge;
    // The static board shows how a past match has ended; the other one follows the running match.
    const Ref<GUIVersusScoreMatches> board =
        _bIsRunning ? make<GUIVersusScoreMatches>(getContainer())
                    : Ref<GUIVersusScoreMatches>(make<GUIVersusScoreMatchesStatic>(getContainer()));
    board->setSize(_width - 2 * Edge, _height - y - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - 2 * Edge);
    board->move(Edge, y);
    board->setMatch(newRecord<Data_match>(_oMatch));
    const auto button =
        makeButton(getContainer(), {.w = ButtonWidth}, _bIsRunning ? u"label_ticker_caps"_s : u"label_mymatches_caps"_s,
                   {this, &GUIContext1on1PreviousMatch::onLink});
    button->move((_width - ButtonWidth) / 2, _height - button->height() - Edge, Rounded);
}

void GUIContext1on1PreviousMatch::onLink()
{
    const QString sScreen = _bIsRunning ? u"liveticker"_s : u"schedule"_s;
    closeAtOnce();
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, sScreen));
}

// A round to come

GUIContext1on1UpcomingMatch::GUIContext1on1UpcomingMatch(GUIElement* mark, int nRound)
    : GUIContextContainer(mark, InBubbleLayer, BuildLater),
      _nRound(nRound),
      _bNeedsHandicap(Torvel1on1Cups::needsHandicap(nRound))
{}

void GUIContext1on1UpcomingMatch::constructed()
{
    constexpr double Width = 214, Low = 86, High = 134;
    GUIContextContainer::constructed();
    setUpLook(*this);
    setSize(Width, _bNeedsHandicap ? High : Low);
}

void GUIContext1on1UpcomingMatch::build()
{
    constexpr double PricesHeight = 46;
    GUIContextContainer::build();
    setLocaTitle(u"label_cupchain_costs_caps"_s, Value::record({{u"0"_s, _nRound + 1}}));
    const double y = styleGUIContextContainer()->nHeightTitleBar + INLAY_POS_Y;
    buildPrices(y + PricesHeight / 2);
    if (_bNeedsHandicap)
        buildFooter(y + PricesHeight);
}

// Shows both prices of the round, of which the player will pay one, in a row with its middle at y.
void GUIContext1on1UpcomingMatch::buildPrices(double y)
{
    // Near is the gap between a price and its icon, Far the one after an icon and after the "or".
    constexpr double Icon = 18, Near = 6, Far = 18;
    const Value costs = Torvel1on1Cups::costs(_nRound);
    const auto row = make<GUIElement>(getContainer());
    double x = 0;
    const auto addText = [&](const LabelLook& look, const QString& sText) {
        const auto text = makeText(row, {x, -Icon / 2, Unset, Icon}, look);
        text->setText(sText);
        x += text->textWidth();
    };
    const auto addIcon = [&](const QString& sIcon) {
        const auto icon = make<GUIImage>(row);
        icon->styleGUIImage()->bImageCentered = true;
        icon->styleGUIImage()->tint(0x676767);
        icon->setSize(Icon, Icon);
        icon->move(x + Near, -Icon / 2);
        icon->loadImage(sIcon);
        x += Near + Icon + Far;
    };
    addText(colorText(0x676767), costs[u"mp"_s].toText());
    addIcon(u"icons/match_point.swf"_s);
    addText(colorText(0x707070).bold(), GLocale::getLang(u"label_or_caps"_s));
    x += Far;
    addText(colorText(0x676767), costs[u"stars"_s].toText());
    addIcon(u"icons/header_star.swf"_s);
    row->move((_width - (x - Far)) / 2, y, Rounded);
}

void GUIContext1on1UpcomingMatch::buildFooter(double y)
{
    constexpr double Icon = 20, Edge = 12;
    const double x = INLAY_POS_X, w = _width - 2 * INLAY_POS_X, h = _height - INLAY_POS_Y - y;
    Pen(ShapePool::getShape(getContainer())).drawRoundRect(x, y, w, h, Rounding(0, 0, 4, 4), 0x4289B0);
    const auto icon = make<GUIImage>(getContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(0xFFFFFF);
    icon->setSize(Icon, Icon);
    icon->move(x + Edge / 2, y + (h - Icon) / 2, Rounded);
    icon->loadImage(u"icons/info.swf"_s);
    const double xText = x + Edge + Icon;
    const auto text = makeText(getContainer(), {xText, 0, w - Icon - 1.5 * Edge},
                               whiteText().small().wrapped(2).lineSpacing(3), u"text_handicap_needed"_s);
    text->fitInto(h - 6);
    text->move(xText, y + (h - text->textHeight()) / 2, Rounded);
}

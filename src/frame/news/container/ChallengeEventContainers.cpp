#include "frame/news/container/ChallengeEventContainers.h"

#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "elements/scoreBoard/GUIScoreBoardStatic.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "frame/news/container/AmountBox.h"
#include "frame/news/container/AwardTile.h"
#include "game/gateway/OneOnOneGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Torvel1on1Cups.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIVersusBar.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"

namespace {

constexpr Literal Stars = u"stars", MatchPoints = u"mp";
constexpr double Row = 30, TextX = 16;

Ref<Data_v_avatar> logoOf(const Value& club)
{
    const Ref<Data_v_avatar> logo = newRecord<Data_v_avatar>(club[u"v_data_avatar"_s]);
    logo->club_id = club[u"club_id"_s].toUInt();
    logo->club_db = club[u"club_db"_s].toText();
    return logo;
}

constexpr Literal CupOption = u"label_option_cupmatch";

constexpr Literal NoCupPicture = u"images/torvel1on1_event_reward.swf";
// The trophies of the standard cups, in their order.
constexpr Literal CupPictures[] = {
    u"trophies/torvel1on1/trophy_torvel_bronze.swf", u"trophies/torvel1on1/trophy_torvel_silver.swf",
    u"trophies/torvel1on1/trophy_torvel_gold.swf", u"trophies/torvel1on1/trophy_torvel_platin.swf"};

} // namespace

// What the challenge is about

void OneOnOneChallengedEventContainer::buildHeader()
{
    constexpr double Above = 12;
    const auto text =
        makeText<GUITextHtml>(this, {TextX, below(Above), _width - 2 * TextX}, greyText().wrapped().lineSpacing(3));
    text->setText(getEventText());
    endAt(text->y() + text->textHeight());
}

void OneOnOneChallengedEventContainer::buildContent()
{
    addLine(TextX);
    addClubs();
    addOptions();
    // In the log there is nothing left to answer.
    if (!bIsInBubble())
        return;
    if (eventValue(u"isPaid"_s).toBool())
        _btnAccept = makeButton<GUIOrderButton<>>(this, {}, u"label_accept_caps"_s,
                                                  {this, &OneOnOneChallengedEventContainer::onAccept});
    else
        addPayment();
    _btnDeny =
        makeButton<GUIOrderButton<>>(this, {}, u"label_deny_caps"_s, {this, &OneOnOneChallengedEventContainer::onDeny});
    _btnDeny->bRedColored(true);
    if (_btnAccept)
        addRow({_btnAccept});
    addLine((_width - _btnDeny->width()) / 2);
    endAt(below(Margin - Gap));
    addRow({_btnDeny});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &OneOnOneChallengedEventContainer::updateButtons});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventVirtualTorvel1on1::TYPE,
                                                        {this, &OneOnOneChallengedEventContainer::onCupNews});
    updateButtons();
}

void OneOnOneChallengedEventContainer::addClubs()
{
    constexpr double Height = 144;
    constexpr bool IsClickable = false;
    const Value home = eventValue(u"clubChallenger"_s), away = eventValue(u"club"_s);
    const auto clubs = make<GUIVersusScoreMatchesStatic>(this);
    clubs->setSize(_width, Height);
    clubs->versusBar()->setHomeTeam(home[u"club_name"_s].toText());
    clubs->versusBar()->setAwayTeam(away[u"club_name"_s].toText());
    GUIScoreBoardStatic& board = *clubs->scoreBoard();
    board.setMatchTypeText(GLocale::getLang(u"label_1on1_caps"_s));
    board.setMatchResult(u"-"_s, u"-"_s);
    board.setHomeAvatar(logoOf(home), IsClickable);
    board.setHomeStrength(home[u"strength11"_s].toNumber());
    // As long as the challenge is open, a question mark stands in the challenged club's place.
    board.setAwayAvatar(bIsInBubble() ? Data_v_avatar::getQuestionMarkLogo() : logoOf(away), IsClickable);
    // The picture of a logo's shadow also has the "?".
    if (bIsInBubble())
        board.avatarAway()->imgShadow()->loadImage(u"avatar/standard_logo_5_shadow_qm.swf"_s);
    board.setAwayStrength(away[u"strength11"_s].toNumber());
    addRow({clubs});
}

void OneOnOneChallengedEventContainer::addOptions()
{
    constexpr double Award = 100, Lines = 5;
    constexpr Literal Labels[] = {u"label_handicap", u"label_penalty", u"label_extension", CupOption};
    const double y = below(), x = Award + Margin, w = _width - x;
    _award = makeAwardTile(this, Award, Award);
    _award->setAwardImageToLoad(NoCupPicture);
    _award->move(0, y + (Lines * Row - Award) / 2);

    Pen pen(ShapePool::getShape(this));
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    for (int i = 0; i < Lines; ++i)
        pen.drawRect(x, y + i * Row, w, Row,
                     i % 2 ? Fill(UtilsColor::COLOR_GRAY_LIGHT) : Fill(UtilsColor::COLOR_WHITE, 0.4));
    makeText(this, {x + Margin, y, w, Row}, greyText().bold(), u"label_points_1on1"_s);
    makeText(this, {x, y, w - Margin, Row}, greyText().right())
        ->setText(eventValue(u"minWinningPoints"_s).toText() + u" - "_s + eventValue(u"maxWinningPoints"_s).toText());
    QList<Ref<GUI_KQ_CheckBox>> boxes;
    for (int i = 0; i < 4; ++i) {
        const bool bIsSet = eventValue(u"options"_s).at(i).toInt() == 1;
        boxes.append(addOption(Labels[i], bIsSet, x, y + (i + 1) * Row));
    }
    _cbCup = boxes.last();
    _cbCup->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &OneOnOneChallengedEventContainer::onCup});
    enableCupOption();
    endAt(y + Lines * Row);
}

Ref<GUI_KQ_CheckBox> OneOnOneChallengedEventContainer::addOption(const QString& sLocaId, bool bIsSet, double x,
                                                                 double y)
{
    constexpr double Box = 20;
    const auto label = makeText(this, {x + Margin, y, _width - x - Box - 3 * Margin, Row}, greyText(), sLocaId);
    label->fitIntoLine();
    const auto box = make<GUI_KQ_CheckBox>(this);
    // Only the last box can be ticked. The others just show what the challenger has chosen.
    if (sLocaId != CupOption) {
        box->styleGUICheckBox()->colorGradDescrBGDisable = {{0xFEFEFE}, {1}, {0}};
        box->styleGUICheckBox()->colorGradDescrCheckMark = {{UtilsColor::COLOR_GRAY_MIDDLE}, {1}, {0}};
    }
    box->setSize(Box, Box);
    box->move(_width - Margin - Box, y + (Row - Box) / 2);
    // The box belongs to the whole row, from its label on.
    box->takeTapsIn({x - box->x(), y - box->y(), _width - x, Row});
    box->select(bIsSet);
    box->disable();
    return box;
}

void OneOnOneChallengedEventContainer::enableCupOption()
{
    if (!bIsInBubble())
        return;
    const Ref<Data_torvel_1on1> match = cupMatch();
    if (!match)
        return _cbCup->disable(GLocale::getLang(u"text_nocupyet"_s));
    if (!match->v_chain_allowed_for_club)
        return _cbCup->disable(GLocale::getLang(u"text_1on1_error_3"_s));
    if (!match->v_chain_settings_valid)
        return _cbCup->disable(GLocale::getLang(u"text_1on1_error_5"_s));
    _cbCup->enable();
}

void OneOnOneChallengedEventContainer::addPayment()
{
    const double w = Style::BUTTON_WIDTH(), h = Style::BUTTON_HEIGHT();
    _btnStars = make<GUISpendStarsButton>(this);
    setUpButton(*_btnStars, {.w = w, .h = h}, u"label_redeem_caps"_s, {}, u"payStars"_s);
    _btnStars->sells([this] {
        return Deal{.sWhat = u"challenge %1 %2"_s.arg(nChallenge()).arg(bIsForCup()), .nStars = price(Stars)};
    });
    _btnStars->addEventListener(DecisionEvent::EVENT, {this, &OneOnOneChallengedEventContainer::onStars});
    // The button tells when it has another price.
    _btnStars->addEventListener(ElementEvent::CHANGE_EVENT, {this, &OneOnOneChallengedEventContainer::updateButtons});
    _starsPrice = make<AmountBox>(this, u"icons/header_star.swf"_s, UtilsColor::COLOR_GOLD);
    addWayToPay(_starsPrice, _btnStars);

    const QString sIcon = u"icons/match_point.swf"_s;
    addLine((_width - 2 * w - Gap) / 2);
    const auto caption =
        makeText(this, {Margin, below(0), _width - 2 * Margin, h}, greyText().center(), u"label_your_mp"_s);
    endAt(caption->y() + h - Gap);
    _btnMatchPoints = makeButton<GUIOrderButton<>>(
        this, {.w = w, .h = h}, {}, {this, &OneOnOneChallengedEventContainer::onMatchPoints}, u"payMatchPoints"_s);
    _btnMatchPoints->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    _matchPoints = make<AmountBox>(this, sIcon, UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    addWayToPay(_matchPoints, _btnMatchPoints);
}

void OneOnOneChallengedEventContainer::addWayToPay(AmountBox* box, GUI_KQ_Button* button)
{
    const double x = (_width - 2 * button->width() - Gap) / 2;
    box->setSize(button->width(), button->height());
    box->move(x, below());
    button->move(x + button->width() + Gap, below());
    endAt(below() + button->height());
}

// The cup, which the server calls a chain

qint64 OneOnOneChallengedEventContainer::nChallenge() const { return event().param; }

Ref<Data_torvel_1on1> OneOnOneChallengedEventContainer::cupMatch() const
{
    const Ref<Data_v_torvel1on1>& state = DataStorage::dataVirtualTorvel1on1();
    const Ref<Data_torvel_1on1> match = state ? state->pennding_private_torvel1on1 : nullptr;
    return match && match->torvel_1on1_id == nChallenge() && match->v_valid_chain_id > 0 ? match : nullptr;
}

bool OneOnOneChallengedEventContainer::bIsForCup() const
{
    return bIsInBubble() && _cbCup->bEnabled() && _cbCup->bIsSelected();
}

qint64 OneOnOneChallengedEventContainer::price(const QString& sCurrency) const
{
    const Ref<Data_v_torvel1on1>& state = DataStorage::dataVirtualTorvel1on1();
    if (bIsForCup() && state && state->running_torvel_1on1_chain)
        return state->running_torvel_1on1_chain->v_costs[sCurrency].toUInt();
    return eventValue(sCurrency == MatchPoints ? u"costsMatchPoints"_s : sCurrency).toUInt();
}

// The cup may be over, or another one may have begun.
void OneOnOneChallengedEventContainer::onCupNews()
{
    enableCupOption();
    onCup();
}

void OneOnOneChallengedEventContainer::onCup()
{
    const Ref<Data_torvel_1on1_chain> chain = DataStorage::dataVirtualTorvel1on1()->running_torvel_1on1_chain;
    const int nCup = bIsForCup() && chain ? Torvel1on1Cups(Torvel1on1Cups::Standard).indexOf(chain->rounds) : -1;
    _award->setAwardImageToLoad(nCup >= 0 && nCup < int(std::size(CupPictures)) ? CupPictures[nCup] : NoCupPicture);
    updateButtons();
}

// The answer

void OneOnOneChallengedEventContainer::updateButtons()
{
    const bool bIsOpen = !_bIsAnswered && !_answering.isRunning();
    for (GUI_KQ_Button* button : {_btnAccept.get(), _btnDeny.get()}) {
        if (button)
            enableIf(button, bIsOpen);
    }
    if (!_btnStars)
        return;
    // Whether the match counts for the cup may have changed the price.
    _btnStars->updatePrice();
    _starsPrice->setAmount(_btnStars->nCurrStarsValue());
    _matchPoints->setAmount(DataStorage::dataVirtualClubResources()->matchpoints);
    enableIf(_btnStars, bIsOpen);
    const qint64 nMatchPoints = price(MatchPoints);
    _btnMatchPoints->setLabel(QString::number(nMatchPoints));
    if (!bIsOpen)
        _btnMatchPoints->disable();
    else if (DataStorage::dataVirtualClubResources()->matchpoints < nMatchPoints)
        _btnMatchPoints->disable(GLocale::getLang(u"text_no1on1tickets_short"_s));
    else
        _btnMatchPoints->enable();
}

void OneOnOneChallengedEventContainer::onStars(const DecisionEvent& event)
{
    if (event.bYes())
        accept(Stars);
}

void OneOnOneChallengedEventContainer::onMatchPoints() { accept(MatchPoints); }
void OneOnOneChallengedEventContainer::onAccept() { accept({}); }

void OneOnOneChallengedEventContainer::accept(const QString& sCurrency)
{
    const Ref<Data_torvel_1on1> match = cupMatch();
    const qint64 nCup = bIsForCup() && match ? match->v_valid_chain_id : 0;
    _answering.start(OneOnOneGateway::accept(nChallenge(), sCurrency, nCup),
                     {this, &OneOnOneChallengedEventContainer::onAnswered},
                     {this, &OneOnOneChallengedEventContainer::onRefused});
    updateButtons();
}

void OneOnOneChallengedEventContainer::onDeny()
{
    _answering.start(OneOnOneGateway::refuse(nChallenge()), {this, &OneOnOneChallengedEventContainer::onAnswered},
                     {this, &OneOnOneChallengedEventContainer::onRefused});
    updateButtons();
}

// The bubble closes by itself, when the next news no longer have the challenge.
void OneOnOneChallengedEventContainer::onAnswered()
{
    _bIsAnswered = true;
    if (_btnStars)
        _btnStars->endPayment();
    updateButtons();
}

void OneOnOneChallengedEventContainer::onRefused()
{
    if (_btnStars)
        _btnStars->endPayment();
    updateButtons();
}

// The other manager's answer

void OneOnOneAcceptedRejectedEventContainer::buildHeader()
{
    constexpr double Size = 64;
    const auto logo = make<GUIAvatar>(this);
    logo->setSize(Size, Size);
    logo->setData(logoOf(eventValue(u"club"_s)));
    logo->bHasJumpLink(true);
    addText(getEventText(), logo);
}

#include "views/torvel1on1/screens/challenges/GUITorvel1on1GameType.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "frame/GameController.h"
#include "frame/GameLayer.h"
#include "frame/news/GUIUserEventsIconBar.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Navigation.h"
#include "game/rules/Torvel1on1Cups.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1VersusScoreboard.h"
#include "views/torvel1on1/screens/specialCups/SpecialCup.h"

using State = Torvel1on1State;

static constexpr double Edge = 16, PictureHeight = 178, BodyY = Edge + PictureHeight + 12, HeadlineHeight = 30;

namespace {

struct Look {
    Literal sPicture;
    Literal sIcon;
    Literal sHeadline;
    Literal sText;
};

const Look& lookOf(State::Contest contest, bool bSpecial)
{
    static constexpr Look Match = {u"images/torvel1on1_adhoc.swf", u"menu/ab_1_on_1.swf", u"label_1on1_match_caps",
                                   u"text_1on1_info"},
                          Cup = {u"images/torvel1on1_cup.swf", u"icons/icon_1on1_cup.swf", u"label_1on1_cup_caps",
                                 u"text_1on1cup_info"},
                          Special = {u"images/specialCup_main.swf", u"menu/ab_special_cup.swf",
                                     u"label_em_2016_cup_caps", u"text_em2016_init"};
    return bSpecial ? Special : contest == State::Adhoc ? Match : Cup;
}

} // namespace

GUITorvel1on1GameType::GUITorvel1on1GameType(Sprite* spParent, State::Contest contest, bool bSpecial)
    : GUIInfoContainer(spParent),
      _contest(contest),
      _bSpecial(bSpecial)
{}

void GUITorvel1on1GameType::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->bHasTitleBar = false;
}

void GUITorvel1on1GameType::build()
{
    constexpr double Avatar = 100;
    GUIInfoContainer::build();
    const auto picture = make<GUIImage>(getContainer());
    picture->setSize(_width - 2 * Edge, PictureHeight);
    picture->move(Edge, Edge);
    picture->loadImage(lookOf(_contest, _bSpecial).sPicture);
    if (_contest == State::Adhoc) {
        _avatar = make<GUIAvatar>(getContainer());
        _avatar->setSize(Avatar, Avatar);
        _avatar->move((_width - Avatar) / 2, Edge + PictureHeight - Avatar);
        _avatar->setData(DataStorage::dataClub()->dataAvatar);
    }
    refresh();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventVirtualTorvel1on1::TYPE,
                                                        {this, &GUITorvel1on1GameType::refresh});
}

QString GUITorvel1on1GameType::sType() const { return _contest == State::Adhoc ? u"adhoc"_s : u"cup"_s; }

void GUITorvel1on1GameType::refresh()
{
    const State state;
    const Ref<Data_torvel_1on1> last = state.lastArrangement(_contest);
    // The same rows may come again. They must not replace a button on which the player has just put a finger.
    QString sShown = state.row() ? state.row()->oData().dump() : QString();
    if (last && last->v_match)
        sShown += last->v_match->oData().dump();
    if (std::exchange(_sShown, sShown) == sShown && _body)
        return;
    if (const Ref<GUIElement> old = std::exchange(_body, nullptr))
        old->destroy();
    _body = make<GUIElement>(getContainer());
    // While a challenge waits, its match shows that logo already.
    const Ref<Data_torvel_1on1> challenge = state.challenge(_contest);
    if (_avatar)
        _avatar->bIsVisible(!challenge || !challenge->v_match);
    const bool bPrevious = showsLastMatch();
    if (state.isBusy(_contest) || bPrevious)
        showMatch(bPrevious);
    else
        showDescription();
    showButtons(bPrevious);
}

bool GUITorvel1on1GameType::showsLastMatch() const
{
    const State state;
    const Ref<Data_torvel_1on1> last = state.lastArrangement(_contest);
    if (state.isBusy(_contest) || !last || !last->v_match)
        return false;
    // The panel of the standard cups shows only their matches, while that of the special cup is meant to show those of
    // all cups. The server calls a cup a chain.
    return _contest == State::Adhoc || _bSpecial || state.isChainOf(u"standard"_s);
}

void GUITorvel1on1GameType::showDescription()
{
    constexpr double Gap = 10, Below = 60, y = BodyY + HeadlineHeight + Gap;
    constexpr bool WithIcon = true;
    showHeadline(WithIcon);
    const auto text = makeText(_body, {2 * Edge, y, _width - 4 * Edge}, greyText().wrapped().lineSpacing(4).center(),
                               lookOf(_contest, _bSpecial).sText);
    text->fitInto(_height - y - Below);
}

void GUITorvel1on1GameType::showHeadline(bool bWithIcon)
{
    constexpr double Icon = HeadlineHeight, Gap = 10;
    const Look& look = lookOf(_contest, _bSpecial);
    const auto headline = makeText(_body, {0, BodyY, Unset, Icon}, colorText(0x707070).bold(), look.sHeadline);
    const double nIcon = bWithIcon ? Icon + Gap : 0, x = (_width - headline->textWidth() - nIcon) / 2;
    headline->move(x + nIcon);
    if (!bWithIcon)
        return;
    const auto icon = make<GUIImage>(_body);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(0x707070);
    icon->setSize(Icon, Icon);
    icon->move(x, BodyY, Rounded);
    icon->loadImage(look.sIcon);
}

void GUITorvel1on1GameType::showMatch(bool bPrevious)
{
    constexpr double BoardHeight = 134;
    constexpr bool WithIcon = true;
    // Where other cups are shown as well, the headline tells which panel this is.
    if (_bSpecial)
        showHeadline(!WithIcon);
    const auto board = make<GUITorvel1on1VersusScoreboard>(_body);
    board->bIsBare = true;
    board->setSize(_width, BoardHeight);
    board->move(0, BodyY + (_bSpecial ? HeadlineHeight : 0));
    board->showState(_contest, bPrevious);
}

bool GUITorvel1on1GameType::isOtherCupRunning() const
{
    const Torvel1on1Cups other(_bSpecial ? Torvel1on1Cups::Standard : Torvel1on1Cups::Special);
    return _contest == State::Cup && State().hasActiveChain(other.sType());
}

Ref<GUI_KQ_Button> GUITorvel1on1GameType::addButton(const QString& sName, double nMiddle, const QString& sLocaLabel,
                                                    void (GUITorvel1on1GameType::*onClick)())
{
    constexpr double Share = 0.41, FromBottom = 20;
    Ref<GUI_KQ_Button> button =
        makeButton(_body, {.w = std::round(_width * Share)}, sLocaLabel, {this, onClick}, sName);
    button->move(_width * nMiddle - button->width() / 2, _height - button->height() - FromBottom, Rounded);
    return button;
}

QString GUITorvel1on1GameType::chooseLabel(bool bPrevious) const
{
    const State state;
    if (isOtherCupRunning())
        return _bSpecial ? u"label_to_cup_caps"_s : u"label_to_em_caps"_s;
    if (bPrevious)
        return _contest == State::Cup && !state.hasActiveChain() ? u"label_1on1_newcup_caps"_s
                                                                 : u"label_newgame_caps"_s;
    if (state.isChallenged(_contest))
        return u"label_show_caps"_s;
    return state.isBusy(_contest) ? u"label_details_caps"_s : u"label_select_caps"_s;
}

void GUITorvel1on1GameType::showButtons(bool bPrevious)
{
    const State state;
    const auto choose = addButton(u"choose_"_s + sType(), bPrevious ? 0.75 : 0.5, chooseLabel(bPrevious),
                                  &GUITorvel1on1GameType::onChoose);
    if (bPrevious)
        addButton(u"details_"_s + sType(), 0.25, u"label_details_caps"_s, &GUITorvel1on1GameType::onDetails);
    const State::Contest otherContest = _contest == State::Adhoc ? State::Cup : State::Adhoc;
    if (state.isBusy(otherContest))
        choose->disable(GLocale::getLang(u"text_error_1on1_running"_s));
    else if (!state.row())
        // Nothing is known of the club's one-on-ones yet.
        choose->disable();
    else if (_bSpecial && bPrevious && !state.hasActiveChain() && SpecialCup::isOver())
        choose->disable(GLocale::getLang(u"label_em_over"_s));
    if (!isOtherCupRunning())
        return;
    constexpr double LineHeight = 20, Gap = 8;
    makeText(_body, {1.5 * Edge, choose->y() - Gap - LineHeight, _width - 3 * Edge, LineHeight},
             colorText(UtilsColor::COLOR_RED).center(),
             _bSpecial ? u"text_1on1_cup_running"_s : u"text_em_cup_running"_s);
}

void GUITorvel1on1GameType::onChoose()
{
    const State state;
    // A challenge that waits for an answer is answered in its piece of news.
    if (state.row()->pending_request && GameController::getInstance()->gameLayer()->userEvents()->openChallenge())
        return;
    if (!isOtherCupRunning())
        return _screenBus.dispatchMessage(
            {Torvel1on1Message::CONTINUE_FROM_INTRO, Value::record({{u"sType"_s, sType()}})});
    if (_bSpecial)
        // Opens the introduction of that screen, which shows the running cup.
        Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"torvel1on1"_s, u"challenges"_s),
                                       Value::record({{u"bInitAdhoc"_s, false}, {u"bRunningCup"_s, true}}));
    else
        Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"torvel1on1"_s, u"specialCups"_s));
}

void GUITorvel1on1GameType::onDetails()
{
    _screenBus.dispatchMessage({Torvel1on1Message::SHOW_PREVIOUS_MATCH, Value::record({{u"sType"_s, sType()}})});
}

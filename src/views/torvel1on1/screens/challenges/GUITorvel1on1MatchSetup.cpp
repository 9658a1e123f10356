#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchSetup.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/gateway/OneOnOneGateway.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Ownership.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "runtime/text/Language.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1BuddyList.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1Options.h"

using State = Torvel1on1State;

void GUITorvel1on1MatchSetup::build()
{
    constexpr double Edge = 16, TabHeight = 36;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_direct_setup_caps"_s);
    _tabs = make<GUIAccordionTabSheet>(getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = 2;
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = int(TabHeight);
    _tabs->setSize(getContainerWidth() - 2 * Edge, getContainerHeight() - Edge);
    _tabs->move(Edge, Edge);
    _tabs->addTab(GLocale::getLang(u"label_direct_select_caps"_s));
    _tabs->addTab(GLocale::getLang(u"label_direct_options_caps"_s));
    _clubs = makePage<GUITorvel1on1BuddyList>(Clubs);
    _clubs->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUITorvel1on1MatchSetup::onChosen});
    constexpr bool Direct = true;
    _options = makePage<GUITorvel1on1Options>(Options, _contest, Direct);
    _tabs->select(Clubs, GUITabSheet::AtOnce);
    _tabs->getTabButton(Options)->disable();
}

template <class Page, class... Args>
Ref<Page> GUITorvel1on1MatchSetup::makePage(Tab tab, const Args&... args)
{
    constexpr double Top = 8, Below = 16;
    Ref<Page> page = make<Page>(_tabs->getTabContent(tab), args...);
    page->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Top - Below);
    page->move(0, Top);
    return page;
}

void GUITorvel1on1MatchSetup::onChosen() { choose(_clubs->selected()); }

void GUITorvel1on1MatchSetup::choose(const Value& oClub)
{
    _oClub = oClub;
    const qint64 nClub = oClub[u"club_id"_s].toUInt();
    const QString sDatabase = oClub[u"club_db"_s].toText();
    // Without a club to challenge, the form lets the game look for an opponent.
    if (!OneOnOneGateway::isClub(nClub, sDatabase)) {
        _reading.drop();
        setLocaTitle(u"label_direct_setup_caps"_s);
        return openOptions({});
    }
    // The options stay closed until the server has told about this club.
    _tabs->select(Clubs, GUITabSheet::AtOnce);
    _tabs->getTabButton(Options)->disable();
    _reading.start(OneOnOneGateway::stateOf(nClub, sDatabase), {this, &GUITorvel1on1MatchSetup::onClubState},
                   {this, &GUITorvel1on1MatchSetup::onRefused}, u"1on1_config"_s);
}

bool GUITorvel1on1MatchSetup::stepBack()
{
    if (_tabs->nCurrentTabIndex() != Options)
        return false;
    _tabs->select(Clubs, GUITabSheet::AtOnce);
    return true;
}

void GUITorvel1on1MatchSetup::onRefused()
{
    // Lets the player choose the same club again.
    _clubs->forgetChoice();
}

void GUITorvel1on1MatchSetup::onClubState(const Ref<DataVect>& rows)
{
    const QString sTitle = GLocale::getLang(u"label_direct_setup_caps"_s), sName = _oClub[u"club_name"_s].toText();
    setTitle(sName.isEmpty() ? sTitle : u"%1 \"%2\""_s.arg(sTitle, literal(Language::capitals(sName))));
    openOptions(sObstacle(rows->getElement<Data_v_torvel1on1>()));
}

void GUITorvel1on1MatchSetup::openOptions(const QString& sObstacle)
{
    _options->setOpponent(_oClub, sObstacle);
    _tabs->getTabButton(Options)->enable();
    _tabs->select(Options, GUITabSheet::AtOnce);
    // If the player comes back to the list, a tap on the same club leads here again.
    _clubs->forgetChoice();
}

QString GUITorvel1on1MatchSetup::sObstacle(const Ref<Data_v_torvel1on1>& rival) const
{
    if (isOwnClub(_oClub[u"club_id"_s].toUInt(), _oClub[u"club_db"_s].toText()))
        return u"text_1on1_error_6"_s;
    // If the server tells nothing of the club, the player may try: the server judges the challenge when it is sent.
    if (!rival)
        return {};
    const State state(rival);
    const bool bIsChallenged = rival->pending_request || rival->pending_request_cup;
    const bool bWaitsForOpponent = state.queueEntry(State::Adhoc) || state.queueEntry(State::Cup);
    if (bIsChallenged || bWaitsForOpponent)
        return u"text_error_1on1_running"_s;
    if (!rival->is_available)
        return u"text_error_1on1_running_opponent"_s;
    if (_contest == State::Cup && !rival->club_allowed_for_chain)
        return u"text_1on1_error_3"_s;
    return {};
}

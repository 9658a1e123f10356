#include "views/youth/screens/youthScouting/GUIScreenYouthScouting.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "game/calls/YouthScouting.h"
#include "game/gateway/YouthGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataYouth.h"
#include "game/records/YouthEnums.h"
#include "views/youth/screens/youthScouting/GUIYouthScoutingExchangeContainer.h"
#include "views/youth/screens/youthScouting/GUIYouthScoutingExploreContainer.h"
#include "views/youth/screens/youthScouting/GUIYouthScoutingPlayerListContainer.h"

void GUIScreenYouthScouting::build()
{
    constexpr double ListWidth = 502;
    const double x = ListWidth + Style::MARGIN_STD();
    _list = make<GUIYouthScoutingPlayerListContainer>(getContainer());
    _list->setSize(ListWidth, _height);
    _explore = make<GUIYouthScoutingExploreContainer>(getContainer());
    _exchange = make<GUIYouthScoutingExchangeContainer>(getContainer(), _list->dragManager());
    for (GUI_KQ_Container* panel : std::initializer_list<GUI_KQ_Container*>{_explore, _exchange}) {
        panel->setSize(_width - x, _height);
        panel->move(x, 0);
    }
    _exchange->hide();
    _read.panel(_explore->suggestions());

    _explore->addEventListener(GUIYouthScoutingExploreContainer::POSITION, {this, &GUIScreenYouthScouting::onPosition});
    _explore->addEventListener(GUIYouthScoutingExploreContainer::PROMOTE, {this, &GUIScreenYouthScouting::onPromote});
    _exchange->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIScreenYouthScouting::closeExchange});
    YouthScouting::getInstance()->addEventListener(YouthScouting::OUTDATED, {this, &GUIScreenYouthScouting::load});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataYouthPlayers::TYPE,
                                                        {this, &GUIScreenYouthScouting::onOutdated});
}

void GUIScreenYouthScouting::arrive(const Value&)
{
    closeExchange();
    load();
}

void GUIScreenYouthScouting::hide()
{
    YouthScouting::getInstance()->bIsShown = false;
    // The other screens of the youth must not show the squad as it was before this visit.
    YouthGateway::forgetPlayers();
    GUI_KQ_Screen::hide();
}

void GUIScreenYouthScouting::load()
{
    if (!bIsVisible())
        return;
    if (!_bHasData)
        for (GUIElement* panel : waitingPanels())
            panel->startWaiting();
    _read.start(&YouthGateway::scouting, {this, &GUIScreenYouthScouting::onLoaded},
                {this, &GUIScreenYouthScouting::endWaiting}, u"getYouthScoutingData"_s);
}

// Returns the panels that are empty until the first data come. In a third one, that of the suggestions, _read shows how
// it goes.
std::array<GUIElement*, 2> GUIScreenYouthScouting::waitingPanels() const { return {_list, _explore->positions()}; }

void GUIScreenYouthScouting::endWaiting()
{
    for (GUIElement* panel : waitingPanels())
        panel->stopWaiting();
}

void GUIScreenYouthScouting::onLoaded(const Ref<DataVect>& rows)
{
    endWaiting();
    // An answer that YouthScouting can't take over is a refusal, too.
    if (!YouthScouting::getInstance()->take(*rows))
        return _read.showFailure([this] { load(); }, rows);
    _bHasData = true;
    // While this screen is open, the mask of the scouts' cards need not read the same. The player may have left the
    // screen before the answer.
    YouthScouting::getInstance()->bIsShown = bIsVisible();
}

// Reads anew after a match. Other changes come to YouthScouting as rows.
void GUIScreenYouthScouting::onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event)
{
    if (event.data()->isAbout({KQ_Enum_CacheControlGetDataYouthPlayerActions::YOUTHPLAYER_MATCH_UPDATE}))
        load();
}

void GUIScreenYouthScouting::onPosition() { _list->showPosition(_explore->sPosition()); }

void GUIScreenYouthScouting::onPromote(const GameDataEvent& event)
{
    _explore->hide();
    _exchange->setData(as<Data_youthplayer>(event.data()));
    _exchange->show();
    _list->startExchange(_explore->sPosition());
}

void GUIScreenYouthScouting::closeExchange()
{
    if (!_exchange->bIsVisible())
        return;
    _exchange->clear();
    _exchange->hide();
    _explore->show();
    _list->endExchange();
}

#include "views/youth/screens/youthLeague/GUIScreenYouthLeague.h"

#include "core/datas/DataFrame.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/YouthEnums.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/youth/screens/youthLeague/GUIContextYouthLeagueSelector.h"
#include "views/youth/screens/youthLeague/GUIYouthLeagueInformations.h"
#include "views/youth/screens/youthLeague/GUIYouthLeagueList.h"

void GUIScreenYouthLeague::buildLeague()
{
    constexpr double TableWidth = 502, Margin = 8;
    _contTable = make<GUI_KQ_Container>(getContainer());
    _contTable->setSize(TableWidth, getContainerHeight());
    _table = make<GUIYouthLeagueList>(_contTable->getContainer());
    _table->move(Margin, Margin);
    _table->setSize(_contTable->getContainerWidth() - 2 * Margin, _contTable->getContainerHeight() - 2 * Margin);

    // The icon is smaller than its button by this much.
    const double nAround = Style::MARGIN_S();
    constexpr double Icon = 14, FromRight = 8, Above = 4;
    _btnList = makeButton<GUIContextButton>(
        _contTable->getTitleBar(),
        {TableWidth - FromRight - Icon - nAround / 2, Above - nAround / 2, Icon + nAround, Icon + nAround}, {},
        {this, &GUIScreenYouthLeague::onOtherLeagues}, u"otherLeagues"_s);

    const double xInfos = TableWidth + Style::MARGIN_STD();
    _infos = make<GUIYouthLeagueInformations>(getContainer());
    _infos->setSize(getContainerWidth() - xInfos, getContainerHeight());
    _infos->move(xInfos, 0);
    _infos->setLocaTitle(u"label_infos_caps"_s);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataYouthPlayers::TYPE,
                                                        {this, &GUIScreenYouthLeague::onOutdated});
}

void GUIScreenYouthLeague::openLeague(const Value& args)
{
    // Without arguments the league that was shown last stays.
    if (args.size() > 0)
        _league = LeagueId::fromArguments(args);
    else if (!_league.isSet())
        _league = LeagueId::own();
    _contTable->setLocaTitle(u"label_youthtable_caps"_s,
                             Value::record({{u"layer"_s, _league.nLayer}, {u"div"_s, _league.nDivision}}));
    if (_selector)
        _selector->setData(_league);
    _table->getData(_league);
    _infos->getData(_league);
}

void GUIScreenYouthLeague::onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event)
{
    // The same news tells of other changes in the youth squads. Only a match changes the league.
    if (!event.data()->isAbout({KQ_Enum_CacheControlGetDataYouthPlayerActions::YOUTHPLAYER_MATCH_UPDATE}))
        return;
    _table->getData(_league);
    _infos->getData(_league);
}

void GUIScreenYouthLeague::onOtherLeagues()
{
    if (!_selector) {
        constexpr Sprite* LayerOfBubbles = nullptr;
        _selector = make<GUIContextYouthLeagueSelector>(_btnList, LayerOfBubbles, BuildLater);
        StyleGUISimpleContextContainer& style = *_selector->styleGUISimpleContextContainer();
        style.bOpeningOnBuild = style.bDestroyOnClose = false;
        style.sAlign = GUI_Enum_Alignment::BOTTOM;
        _selector->setSize();
        _selector->setData(_league);
    }
    if (_selector->bOpen())
        _selector->close();
    else
        _selector->open();
}

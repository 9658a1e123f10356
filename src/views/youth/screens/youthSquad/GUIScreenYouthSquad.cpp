#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "elements/player/notes/GUIPlayerNotes.h"
#include "elements/upgradesDisplay/GUIUpgradesInfoContainer.h"
#include "game/gateway/ArenaGateway.h"
#include "game/gateway/YouthGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataStadium.h"
#include "game/records/DataYouth.h"
#include "game/records/YouthEnums.h"
#include "game/rules/Quests.h"
#include "views/youth/screens/youthSquad/GUIYouthPlayerInfoContainer.h"
#include "views/youth/screens/youthSquad/GUIYouthSquadPlayerList.h"
#include "views/youth/screens/youthSquad/YouthSquad.h"

GUIScreenYouthSquad::GUIScreenYouthSquad(Sprite* spParent) : GUI_KQ_Screen(spParent), _squad(make<YouthSquad>()) {}

void GUIScreenYouthSquad::build()
{
    constexpr double ListWidth = 502, Margin = 8;
    _panel = make<GUIUpgradesInfoContainer>(getContainer());
    _panel->setSize(ListWidth, _height);
    _panel->setLocaTitle(u"label_squad_caps"_s);
    _list = make<GUIYouthSquadPlayerList>(_panel->getContainer(), _squad);
    _list->setSize(_panel->getContainerWidth() - 2 * Margin, _panel->getContainerHeight() - 2 * Margin);
    _list->move(Margin, Margin);
    _list->hide();
    _info = make<GUIYouthPlayerInfoContainer>(getContainer(), _squad);
    _info->setSize(_width - ListWidth - Style::MARGIN_STD(), _height);
    _info->move(ListWidth + Style::MARGIN_STD(), 0);
    _read.panel(_panel);

    // The squad shows a refused order as done already, so it is read anew.
    _squad->addEventListener(YouthSquad::REFUSED, {this, &GUIScreenYouthSquad::load});
    auto* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventCacheControlGetDataYouthPlayers::TYPE,
                           {this, &GUIScreenYouthSquad::onOutdated});
    news->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE, {this, &GUIScreenYouthSquad::onUpgrade});
    componentMessenger()->addEventListener(GUIPlayerNotesBase::COMPONENT_MESSAGE_PLAYER_NOTE_CHANGED,
                                           {this, &GUIScreenYouthSquad::onNote});
}

void GUIScreenYouthSquad::arrive(const Value& args)
{
    // Whoever is led here to something else than a footballer chooses one himself.
    _bShallShowPlayer = args.size() == 1;
    if (const auto* const player = _bShallShowPlayer ? args.at(0).toObject<Data_v_player_master>() : nullptr)
        _squad->select(player->v_id);
    _info->resetNavigation();
    load();
    Quests::tellDone(u"tutorial_youth_3_task2"_s, this);
}

void GUIScreenYouthSquad::load()
{
    if (!bIsVisible())
        return;
    if (!_squad->config())
        _info->startWaiting();
    _read.start(&YouthGateway::squad, {this, &GUIScreenYouthSquad::onLoaded},
                {_info.get(), &GUIYouthPlayerInfoContainer::stopWaiting}, u"getYouthData"_s);
    // Gateways are asked for this, too. Nothing here needs the answer, so nothing waits for it.
    _upgrades.start(ArenaGateway::upgrades(), {}, untold());
}

void GUIScreenYouthSquad::onLoaded(const Ref<DataVect>& rows)
{
    _info->stopWaiting();
    // An answer without the rules of the youth is a refusal too.
    if (!_squad->take(*rows))
        return _read.showFailure([this] { load(); }, rows);
    _panel->showUpgrades(*_squad->config());
    const QList<Ref<Data_youthplayer>>& players = _squad->players();
    _list->bIsVisible(!players.isEmpty());
    if (players.isEmpty())
        return _read.showEmpty();
    if (const Ref<Data_youthplayer> selected = _squad->selected()) {
        if (std::exchange(_bShallShowPlayer, false))
            _list->scrollTo(*selected);
    } else if (!_bShallShowPlayer) {
        // If the player wanted to see a footballer who has left the squad, nobody else is selected.
        _list->selectFirst();
    }
}

void GUIScreenYouthSquad::onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event)
{
    using Why = KQ_Enum_CacheControlGetDataYouthPlayerActions;
    if (event.data()->isAbout(
            {Why::YOUTHPLAYER_MATCH_UPDATE, Why::YOUTHPLAYER_BUILDING_FINISH, Why::YOUTHPLAYER_GOT_RECRUITED}))
        load();
}

void GUIScreenYouthSquad::onUpgrade(const GameNotificationEventClubBuildingUpgrades& event)
{
    if (event.dataClubBuildingUpgrades()->v_arena_building_category == u"youth")
        load();
}

void GUIScreenYouthSquad::onNote(const ComponentMessageEvent& event)
{
    _squad->setNote(event.data()[u"playerId"_s].toUInt(), event.data()[u"note"_s].toText());
}

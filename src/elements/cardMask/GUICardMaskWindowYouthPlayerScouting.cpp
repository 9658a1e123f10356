#include "elements/cardMask/GUICardMaskWindowYouthPlayerScouting.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "elements/cardMask/CardPlay.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUIRegisterCardYouthPlayerScoutingCard.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "game/calls/YouthScouting.h"
#include "game/gateway/YouthGateway.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "look/controls/GUI_KQ_ViewStepper.h"

namespace {

// The most youth players of a position among whom the player can choose.
constexpr int MostListed = 3;

struct Position {
    Literal sPosition;
    Literal sIcon;
};

// The tabs: defenders, keepers, midfielders, wingers and attackers.
constexpr Position Positions[] = {
    {u"def", u"icons/train_skill_tackling.swf"},   {u"kep", u"icons/train_skill_keeping.swf"},
    {u"mid", u"icons/train_skill_playmaking.swf"}, {u"wng", u"icons/train_skill_passing.swf"},
    {u"off", u"icons/train_skill_scoring.swf"},
};

int tabOf(const QString& sPosition)
{
    const auto found =
        std::ranges::find(Positions, sPosition, [](const Position& one) { return one.sPosition.text(); });
    return found == std::end(Positions) ? 0 : int(found - Positions);
}

} // namespace

void GUICardMaskWindowYouthPlayerScouting::buildHeader()
{
    constexpr int Top = 16;
    setLocaTitle(u"label_scoutcardmask_caps"_s);
    _selector = make<GUIYouthPlayerSelector>(getContainer());
    _selector->move((_width - _selector->width()) / 2, Top, Rounded);
    _selector->addEventListener(ElementEvent::CHANGE_EVENT,
                                {this, &GUICardMaskWindowYouthPlayerScouting::onPlayerChanged});
}

void GUICardMaskWindowYouthPlayerScouting::buildContent()
{
    constexpr int Gap = 8, Height = 351;
    const double x = _selector->x();
    buildRegister(x, _selector->y() + _selector->height() + Gap, _width - 2 * x, Height);
    for (const Position& position : Positions)
        addTab<GUIRegisterCardYouthPlayerScoutingCard>(position.sIcon);
    for (int i = 0; i < registerContainer()->getNumTabs(); ++i) {
        using Tab = GUIRegisterCardYouthPlayerScoutingCard;
        registerContainer()->card(i)->addEventListener(Tab::CARD_WAS_SET,
                                                       {this, &GUICardMaskWindowYouthPlayerScouting::onCardSet});
        registerContainer()->card(i)->addEventListener(Tab::CARD_WAS_REMOVED,
                                                       {this, &GUICardMaskWindowYouthPlayerScouting::onCardRemoved});
    }
    registerContainer()->addEventListener(ElementEvent::CHANGE_EVENT,
                                          {this, &GUICardMaskWindowYouthPlayerScouting::onTab});
    for (const Literal& sNews : {YouthScouting::LOADED, YouthScouting::CHANGED})
        YouthScouting::getInstance()->addEventListener(sNews,
                                                       {this, &GUICardMaskWindowYouthPlayerScouting::onYouthNews});
    _newDay.listen({this, &GUICardMaskWindowYouthPlayerScouting::load});
}

QString GUICardMaskWindowYouthPlayerScouting::getDefaultCardDeckIdentifier() const
{
    return KQ_Enum_CardDeckContext::PLAYER;
}

void GUICardMaskWindowYouthPlayerScouting::prepareCardMask(const Value& oTarget, bool)
{
    _wanted = oTarget.toObject<Data_youthplayer>();
    _nShownTab = -1;
    show();
    // The open screen of the scouts has read the youth players already.
    if (YouthScouting::getInstance()->bIsShown)
        return showWanted();
    showParts(false);
    startWaiting();
    load();
}

void GUICardMaskWindowYouthPlayerScouting::showParts(bool bShow)
{
    _selector->bIsVisible(bShow);
    registerContainer()->bIsVisible(bShow);
}

void GUICardMaskWindowYouthPlayerScouting::load()
{
    _getPlayers.start(YouthGateway::suggested(), {this, &GUICardMaskWindowYouthPlayerScouting::onRead},
                      toldBy(this, &GUICardMaskWindowYouthPlayerScouting::onRefused),
                      u"getYouthScoutingCardMaskData"_s);
}

void GUICardMaskWindowYouthPlayerScouting::onRead(const Ref<DataVect>& rows)
{
    stopWaiting();
    if (!YouthScouting::getInstance()->take(*rows))
        return onRefused(rows);
    // On a new day the youth player on view stays there.
    if (_nShownTab < 0)
        showWanted();
}

void GUICardMaskWindowYouthPlayerScouting::onRefused(const Ref<DataVect>& reason)
{
    // On a new day the mask stays open with what it shows.
    if (_nShownTab >= 0)
        return;
    close();
    PopupManager::showRefusal(*reason);
}

void GUICardMaskWindowYouthPlayerScouting::showWanted()
{
    const Ref<Data_youthplayer> player = _wanted ? _wanted : bestToScout();
    const int nTab = player ? tabOf(player->position) : 0;
    showParts(true);
    showPlayers(nTab, player ? player->youthplayer_id : 0);
    selectTab(nTab);
    finishOpening();
}

Ref<Data_youthplayer> GUICardMaskWindowYouthPlayerScouting::bestToScout() const
{
    const Ref<Data_youthplayer> shown = _selector->getSelectedYouthPlayer();
    Ref<Data_youthplayer> first, last;
    for (int nTab = 0; nTab < int(std::size(Positions)); ++nTab) {
        for (const Ref<Data_youthplayer>& player : listed(nTab)) {
            last = player;
            if (shown && shown->youthplayer_id == player->youthplayer_id)
                return player;
            if (!first && player->scouted <= 0 && !CardPlay::isUnderWayOn(*player))
                first = player;
        }
    }
    return first ? first : last;
}

GUICardMaskWindowYouthPlayerScouting::Players GUICardMaskWindowYouthPlayerScouting::listed(int nTab) const
{
    const Players players = YouthScouting::getInstance()->suggested(Positions[nTab].sPosition);
    return players.first(std::min<qsizetype>(MostListed, players.size()));
}

int GUICardMaskWindowYouthPlayerScouting::nScoutingsLeft() const
{
    const Data_v_config_youth& rules = *YouthScouting::getInstance()->config();
    return int(rules.youth_scoutings_max - rules.youth_scoutings_today);
}

// Returns the slot of the selected tab, or nullptr if it does not take the card. The other tabs don't count, since the
// selected one is that of the youth player.
GUICardMaskCardSlot* GUICardMaskWindowYouthPlayerScouting::updateMaskByClickedCard(const Data_card& card)
{
    return currentTab()->hasValidCardSlot(card) ? currentTab()->cardSlot().get() : nullptr;
}

void GUICardMaskWindowYouthPlayerScouting::showPlayers(int nTab, qint64 nSelected)
{
    _nShownTab = nTab;
    GUIPlayerSelector::Players players;
    for (const Ref<Data_youthplayer>& player : listed(nTab))
        players.append(player);
    _selector->updatePlayerList(players);
    if (nSelected > 0)
        _selector->selectPlayer(nSelected);
    else if (!players.isEmpty())
        _selector->selectIndex(0);
    updateCounter(nTab);
    setTabData(nTab, players.isEmpty() ? noTarget() : Value(_selector->getSelectedYouthPlayer()));
}

bool GUICardMaskWindowYouthPlayerScouting::updateCounter(int nTab)
{
    auto* const tab = as<GUIRegisterCardYouthPlayerScoutingCard>(registerContainer()->card(nTab));
    // The tab says that all are scouted only if the list is full.
    const Players players = listed(nTab);
    const bool bAreAllScouted = players.size() >= MostListed &&
                                std::ranges::all_of(players, [](const auto& player) { return player->scouted > 0; });
    return tab->setScoutedCounter(nScoutingsLeft(), !bAreAllScouted);
}

void GUICardMaskWindowYouthPlayerScouting::onTab()
{
    // When the mask selects a tab itself, showPlayers() has filled the selector for it.
    if (_nShownTab >= 0 && nCurrentTab() != _nShownTab)
        showCurrentTab();
}

void GUICardMaskWindowYouthPlayerScouting::showCurrentTab()
{
    showPlayers(nCurrentTab(), 0);
    // showPlayers() has only noted the youth player for the tab, which takes him over when it is selected next.
    currentTab()->setData(_selector->getSelectedYouthPlayer());
}

void GUICardMaskWindowYouthPlayerScouting::onPlayerChanged()
{
    const Ref<Data_youthplayer> player = _selector->getSelectedYouthPlayer();
    // While the mask opens, the selector is filled before its tab is selected.
    const bool bIsOfTab = currentTab() && nCurrentTab() == _nShownTab;
    if (!bIsOfTab || !player || currentTab()->oData().toObject<Data_youthplayer>() == player)
        return;
    setTabData(nCurrentTab(), player);
    // Selecting the same tab again hands it the youth player.
    selectTab(nCurrentTab());
}

// Keeps the player from stepping on to another youth player, since the card is meant for the one on view.
void GUICardMaskWindowYouthPlayerScouting::onCardSet() { _selector->playerStepper()->disable(); }

// Lets the player step on to other youth players again. If the card was played, the selector now shows what it has
// found out.
void GUICardMaskWindowYouthPlayerScouting::onCardRemoved()
{
    // When the client reads everything anew, these data are gone before the mask closes.
    const bool bHasData = YouthScouting::getInstance()->config();
    const bool bHadCard = !_selector->playerStepper()->bEnabled();
    if (!bHasData || !bHadCard || _nShownTab != nCurrentTab())
        return;
    _selector->playerStepper()->enable();
    const auto* shown = currentTab()->oData().toObject<Data_youthplayer>();
    showPlayers(_nShownTab, shown ? shown->youthplayer_id : 0);
}

// Called when a youth player was scouted or sent away, and when a new day has begun.
void GUICardMaskWindowYouthPlayerScouting::onYouthNews()
{
    const Ref<Data_youthplayer> shown = currentTab() ? currentTab()->oData().toObject<Data_youthplayer>() : nullptr;
    if (!shown || nCurrentTab() != _nShownTab)
        return;
    const Players players = listed(_nShownTab);
    const auto now = std::ranges::find(players, shown->youthplayer_id, &Data_youthplayer::youthplayer_id);
    if (now == players.end())
        return showCurrentTab();
    const bool bIsCounterNew = updateCounter(_nShownTab);
    // Notes the new record for the tab, and hands it over at once.
    if (bIsCounterNew || *now != shown) {
        setTabData(_nShownTab, *now);
        currentTab()->setData(*now);
    }
    // Updates the other youth players too. While a card lies in the slot, the player can't step on to them anyway.
    if (_selector->playerStepper()->bEnabled() && !std::ranges::equal(players, _selector->vSortedPlayerData()))
        showPlayers(_nShownTab, (*now)->youthplayer_id);
}

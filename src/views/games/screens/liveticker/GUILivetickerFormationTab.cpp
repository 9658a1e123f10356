#include "views/games/screens/liveticker/GUILivetickerFormationTab.h"

#include "core/datas/DataVect.h"
#include "game/match/MatchEventParser.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/match/MatchObserver.h"
#include "game/rules/UtilsMatches.h"
#include "game/stores/ConstantDataStorage.h"
#include "views/games/elements/lineup/GUIMatchFormationTab.h"
#include "views/games/elements/lineup/GUIMatchFormations.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

GUILivetickerFormationTab::GUILivetickerFormationTab(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUIElement(spParent),
      _ticker(ticker)
{}

void GUILivetickerFormationTab::build()
{
    _formations = make<GUIMatchFormations>(getContent());
    _formations->setSize(_width, _height);
    _formations->hide();
    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_REQUESTED_EVENT,
                              {this, &GUILivetickerFormationTab::onMatchSelected});
    _ticker->addEventListener(LivetickerMessage::MATCH_EMPTY_EVENT, {this, &GUILivetickerFormationTab::onMatchEmpty});
    for (const Literal& sType :
         {LivetickerMessage::MATCH_DATA_READY_EVENT, LivetickerMessage::MATCH_DATA_CHANGED_EVENT})
        _ticker->addEventListener(sType, {this, &GUILivetickerFormationTab::showFormations});
    // A substitution is two events: a footballer goes, and another one comes.
    using Type = MatchEventParserEvent;
    for (const Literal& sType : {Type::KEY_EVENT_EXCHANGE, Type::KEY_EVENT_INCOMING, Type::KEY_EVENT_YELLOW_CARD,
                                 Type::KEY_EVENT_RED_CARD, Type::KEY_EVENT_YELLOW_RED_CARD, Type::KEY_EVENT_INJURY})
        _ticker->addEventListener(sType, {this, &GUILivetickerFormationTab::onKeyEvent});
    startWaiting();
    // The match may have been read before this tab was built.
    showFormations();
}

void GUILivetickerFormationTab::onMatchSelected()
{
    startWaiting();
    _formations->hide();
}

// Ends the waiting, since there is no match to show.
void GUILivetickerFormationTab::onMatchEmpty() { stopWaiting(); }

void GUILivetickerFormationTab::showFormations()
{
    const Ref<Data_v_liveticker_match>& ticker = _ticker->dataTickerMatch();
    if (!ticker || !_ticker->currentMatchObserver())
        return;
    stopWaiting();
    constexpr bool Home = true, IsLiveTicker = true;
    _formations->setFormation(sideOf(*ticker->oHome, Home), sideOf(*ticker->oAway, !Home),
                              _ticker->currentMatchObserver()->parser()->aHandledKeyEvents(), IsLiveTicker);
    _formations->show();
}

// Returns a side with its line-up. Until the match begins, the line-up can be a preset, which the club may still
// change.
MatchSide GUILivetickerFormationTab::sideOf(const LivetickerSide& side, bool bIsHome) const
{
    constexpr int Home = 1, Away = 2;
    const Ref<Data_match>& match = _ticker->dataTickerMatch()->dMatch;
    MatchSide found = {.match = match,
                       .bIsHome = bIsHome,
                       .bIsUser = UtilsMatches::getUserPosAtMatch(*match) == (bIsHome ? Home : Away),
                       .players = side.vdPlayers,
                       .departed = side.vdTransferHist};
    // A match that was decided without a kick-off has no line-ups.
    const bool bHasBegun = match->v_current_playtime >= 0;
    if (bHasBegun || !match->played)
        found.formation = as<Data_v_formation_stats>(side.dFormation);
    if (const auto* preset = as<Data_formation_preset>(side.dFormation); preset && !bHasBegun && !match->played)
        found.formation = Data_formation_base::createFormationFromPreset(preset);
    if (found.formation)
        found.formationType = ConstantDataStorage::dataVectFormationTypes()->getElementById<Data_formation_type>(
            found.formation->formation_type_id);
    return found;
}

// Shows a card, an injury or a substitution on the jerseys. Events that are only told again are left out, since
// showFormations() has shown them.
void GUILivetickerFormationTab::onKeyEvent(const MatchEventParserEvent& event)
{
    if (event.oData.parseType == MatchUpdate::Ignore)
        return;
    constexpr int Home = 0;
    const Ref<GUIMatchFormationTab>& tab =
        event.oData.side == Home ? _formations->homeFormationTab() : _formations->awayFormationTab();
    tab->setKeyEventEffect(*event.oData.matchEvent->data_keyevent);
}

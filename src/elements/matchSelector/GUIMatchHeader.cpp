#include "elements/matchSelector/GUIMatchHeader.h"

#include "core/message/ComponentMessenger.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/records/DataMatch.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/input/Pointer.h"

void GUIMatchHeader::build()
{
    GUIMatch::build();
    _btnSwitchView = addButton({}, {this, &GUIMatchHeader::onSwitch});
    _btnSwitchView->hide();

    _btnLiveTicker = addButton(u"label_ticker_caps"_s, {this, &GUIMatchHeader::onTicker});
    _btnLiveTicker->addIcon(u"menu/ab_live_ticker.swf"_s, GUI_Enum_Alignment::CENTER);
    _btnLiveTicker->hide();
}

// Writes above the match what kind of match it is, and when it begins.
void GUIMatchHeader::setMatchType()
{
    constexpr double WiderThanClubs = 18;
    constexpr bool Short = true;
    const Data_match& match = *dataMatch();
    const QString sSeparator = u" | "_s;
    // A match without a time can begin at any moment, so it gets today's date.
    const QString sDate =
        match.gmt_time > 0
            ? Conversion::stampToDateString(match.gmt_time) + sSeparator + Conversion::stampToTimeString(match.gmt_time)
            : Conversion::stampToDateString(RemoteServiceTime::getInstance()->getTime());
    txtMatch()->setText(UtilsLoca::getMatchTypeLocaString(match.match_type, match.v_licenced_match > 0, Short) +
                        sSeparator + sDate);
    // Takes smaller letters if the text would reach too far beyond the box with the two clubs' names below it.
    if (txtMatch()->textWidth() > contentTicker()->width() + WiderThanClubs)
        txtMatch()->setTextFormat(StyleGUIText::STD_XS, GUIText::AtOnce);
}

void GUIMatchHeader::setData(const Ref<Data_match>& data)
{
    GUIMatch::setData(data);
    if (!dataMatch())
        return;
    const Data_match& match = *dataMatch();
    const MatchTimeState* clock = match.v_is_bye ? nullptr : MatchObserverHandler::follow(dataMatch())->timeState();
    const bool bIsOver = clock && clock->isOver(), bIsRunning = clock && !bIsOver && clock->isRunning();
    const bool bHasLineUp = clock && !bIsOver && clock->isUpcoming() && match.v_formation_allowed;
    if (bIsOver)
        setSwitch(SWITCH_VIEW_TARGET_MATCH_REPORT, u"label_report_caps"_s);
    else if (bHasLineUp)
        setSwitch(SWITCH_VIEW_TARGET_FORMATION, u"label_lineup_caps"_s);
    // Draws the player's eye to the line-up of a one-on-one, until its deadline has passed.
    _btnSwitchView->initFlash(bHasLineUp && match.is1on1() && !clock->isWaitingForMatchStart());
    // The two buttons stand in the same place, so at most one is shown.
    showIf(_btnSwitchView, bIsOver || bHasLineUp);
    showIf(_btnLiveTicker, bIsRunning);
}

void GUIMatchHeader::setSwitch(Target nTarget, const QString& sLabel)
{
    if (std::exchange(_nTarget, nTarget) != nTarget)
        Pointer::getInstance()->cameUp(_btnSwitchView);
    _btnSwitchView->setLocaLabel(sLabel);
}

void GUIMatchHeader::onSwitch()
{
    const qint64 nMatchId = dataMatch()->match_id;
    if (_nTarget == SWITCH_VIEW_TARGET_MATCH_REPORT)
        return Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"schedule"_s),
                                              Value::record({{u"match_id"_s, nMatchId}}));
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s), nMatchId);
    // A lesson of the tutorial asks the player to open the line-up from here.
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->dispatchMessage({u"tutorial_formation_5_task1"_s});
}

void GUIMatchHeader::onTicker()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), dataMatch()->match_id);
}

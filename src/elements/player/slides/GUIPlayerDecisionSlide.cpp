#include "elements/player/slides/GUIPlayerDecisionSlide.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"

void GUIPlayerDecisionSlide::build()
{
    GUIPlayerSlideBase::build();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &GUIPlayerDecisionSlide::onSquad});
}

// Shows the footballer anew when another one changes: some number may be taken now, or the squad too small to sell
// anybody.
void GUIPlayerDecisionSlide::onSquad()
{
    if (vDataPlayer())
        update();
}

const Data_player& GUIPlayerDecisionSlide::player() const { return *as<Data_player>(vDataPlayer().get()); }

void GUIPlayerDecisionSlide::decide(const Decision& decision) { send(player(), decision); }

void GUIPlayerDecisionSlide::ask(const QString& sQuestionId, Value oReplace, const Decision& decision)
{
    const QString sName = UtilsPlayer::getName(player(), UtilsPlayer::WithoutNickname);
    oReplace.set(u"playername"_s, sName);
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(GLocale::getLang(sQuestionId, oReplace), sName);
    endWith(this, popup);
    const auto onAnswer = [this, player = as<Data_player>(vDataPlayer()), decision](const DecisionEvent& event) {
        if (event.bYes())
            send(*player, decision);
    };
    popup->addEventListener(DecisionEvent::EVENT, {this, onAnswer});
}

bool GUIPlayerDecisionSlide::bIsDeciding() const
{
    const auto call = _calls.find(player().player_id);
    return call != _calls.end() && call->second.isRunning();
}

void GUIPlayerDecisionSlide::send(const Data_player& player, const Decision& decision)
{
    PendingWrite& call = _calls[player.player_id];
    if (call.isRunning())
        return;
    call.start(decision(player), {this, &GUIPlayerDecisionSlide::onResult}, {this, &GUIPlayerDecisionSlide::onFailure},
               u"player_decision"_s);
    update();
}

void GUIPlayerDecisionSlide::onResult() { update(); }

// Shows the footballer anew: something that the player has seen no longer holds, such as the value, and would be
// refused again.
void GUIPlayerDecisionSlide::onFailure()
{
    _newsCall.start(readAllAnew(), {this, [] {}}, untold());
    update();
}

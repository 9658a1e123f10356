#include "elements/player/slides/GUIPlayerDecisionSlide.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"

void GUIPlayerDecisionSlide::build()
{
    GUIPlayerSlideBase::build();
    // When another footballer changes, a number may be taken now, or the squad may be too small to sell anybody.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &GUIPlayerDecisionSlide::refresh});
}

void GUIPlayerDecisionSlide::refresh()
{
    if (vDataPlayer())
        update();
}

const Data_player& GUIPlayerDecisionSlide::player() const { return *as<Data_player>(vDataPlayer().get()); }

void GUIPlayerDecisionSlide::sendOrder(const MakeOrder& makeOrder) { sendOrderFor(player(), makeOrder); }

void GUIPlayerDecisionSlide::askFirst(const QString& sQuestionId, const Value& oReplace, const MakeOrder& makeOrder)
{
    ask(sQuestionId, oReplace, [this, makeOrder](const Data_player& player) { sendOrderFor(player, makeOrder); });
}

void GUIPlayerDecisionSlide::ask(const QString& sQuestionId, Value oReplace,
                                 const std::function<void(const Data_player& player)>& onYes)
{
    const QString sName = UtilsPlayer::getName(player(), UtilsPlayer::WithoutNickname);
    oReplace.set(u"playername"_s, sName);
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(GLocale::getLang(sQuestionId, oReplace), sName);
    endWith(this, popup);
    const auto onAnswer = [player = as<Data_player>(vDataPlayer()), onYes](const DecisionEvent& event) {
        if (event.bYes())
            onYes(*player);
    };
    popup->addEventListener(DecisionEvent::EVENT, {this, onAnswer});
}

bool GUIPlayerDecisionSlide::bAwaitsAnswer() const
{
    const auto order = _orders.find(player().player_id);
    return order != _orders.end() && order->second.isRunning();
}

void GUIPlayerDecisionSlide::sendOrderFor(const Data_player& player, const MakeOrder& makeOrder)
{
    PendingWrite& order = _orders[player.player_id];
    if (order.isRunning())
        return;
    order.start(makeOrder(player), {this, &GUIPlayerDecisionSlide::onResult},
                {this, &GUIPlayerDecisionSlide::onFailure}, u"player_decision"_s);
    update();
}

void GUIPlayerDecisionSlide::onResult() { update(); }

// Reads the squad anew: something that the player has seen no longer holds, such as the footballer's value, and the
// same order would be refused again. The answer reaches the slide as news of the footballer.
void GUIPlayerDecisionSlide::onFailure()
{
    _readAllAnew.start(readAllAnew(), {this, [] {}}, untold());
    update();
}

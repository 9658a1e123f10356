#include "elements/cardMask/GUICardMaskManager.h"

#include "core/events/ElementEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/remoteservice/FrontendLog.h"
#include "elements/cardMask/CardPlay.h"
#include "elements/cardMask/GUICardMaskWindowAction.h"
#include "elements/cardMask/GUICardMaskWindowPlayer.h"
#include "elements/cardMask/GUICardMaskWindowSquad.h"
#include "elements/cardMask/GUICardMaskWindowTraining.h"
#include "elements/cardMask/GUICardMaskWindowYouthPlayerScouting.h"
#include "elements/cards/CardBook.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/rules/Navigation.h"

namespace {

using Context = KQ_Enum_CardMaskContext;

template <class Window>
Ref<GUICardMaskWindow> makeWindow()
{
    return make<Window>();
}

struct Mask {
    Literal sContext;
    Ref<GUICardMaskWindow> (*make)();
};

constexpr Mask Masks[] = {
    // The gateway's word for cards that are played in a match. They are not only for half-time.
    {Context::HALFTIME, &makeWindow<GUICardMaskWindowAction>},
    {Context::TRAINING, &makeWindow<GUICardMaskWindowTraining>},
    {Context::YOUTHPLAYER_SCOUTING, &makeWindow<GUICardMaskWindowYouthPlayerScouting>},
    {Context::SQUAD, &makeWindow<GUICardMaskWindowSquad>},
    {Context::PLAYER_CONDITION, &makeWindow<GUICardMaskWindowPlayerCondition>},
    {Context::PLAYER_TALENT, &makeWindow<GUICardMaskWindowPlayerTalent>},
    {Context::PLAYER_NICKNAME, &makeWindow<GUICardMaskWindowPlayerNickname>},
    {Context::PLAYER_TRAINING_FOCUS, &makeWindow<GUICardMaskWindowPlayerTrainingFocus>},
    {Context::PLAYER_CONTRACT, &makeWindow<GUICardMaskWindowPlayerContract>},
};

} // namespace

void GUICardMaskManager::triggerMask(const QString& sContext, const Value& oTarget, const Ref<Data_card>& clickedCard)
{
    const auto mask = std::ranges::find(Masks, sContext, [](const Mask& mask) { return mask.sContext.text(); });
    if (mask == std::end(Masks))
        return FrontendLog::getInstance()->log(u"There is no card mask for "_s + sContext, u"GUICardMaskManager"_s);
    // Cards are played in the player's own club, so a visit ends here.
    if (!ViewOwner::current().bUserMenu())
        Navigation::current().goToHome();
    // Whatever card the player chooses next, also one for another mask, he means the footballer on view.
    const auto* before = as<GUICardMaskWindowPlayer>(_currCardMaskWindow.get());
    const qint64 nFootballer = before ? before->nShownPlayer() : 0;
    if (_currCardMaskWindow && _sContext != sContext) {
        // Stops listening first: onClosed() would close the card book, which the next mask needs.
        const Ref<GUICardMaskWindow> closed = std::exchange(_currCardMaskWindow, nullptr);
        closed->removeEventListener(ElementEvent::CLOSE_EVENT, {this, &GUICardMaskManager::onClosed});
        closed->destroy();
    }
    if (!_currCardMaskWindow) {
        _sContext = sContext;
        _currCardMaskWindow = mask->make();
        _currCardMaskWindow->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUICardMaskManager::onClosed});
        _currCardMaskWindow->setSize();
        GUIDragManagerCard::getInstance()->enableDragging();
    }
    _currentCardData = clickedCard;
    const Ref<GUICardMaskWindow> window = _currCardMaskWindow;
    const bool bKeepsFootballer = oTarget.isNone() && nFootballer > 0 && as<GUICardMaskWindowPlayer>(window.get());
    window->openCardMask(bKeepsFootballer ? Value(nFootballer) : oTarget, clickedCard);
}

void GUICardMaskManager::triggerMaskByCard(const Ref<Data_card>& card, const Value& oTarget)
{
    triggerMask(card->context, oTarget, card);
}

void GUICardMaskManager::closeCurrent()
{
    _currentCardData = nullptr;
    if (const Ref<GUICardMaskWindow> window = _currCardMaskWindow)
        window->close();
}

void GUICardMaskManager::onClosed()
{
    if (!_currCardMaskWindow)
        return;
    _currCardMaskWindow = nullptr;
    _currentCardData = nullptr;
    GUIDragManagerCard::getInstance()->disableDragging();
    CardBook::current().closeBook();
}

void GUICardMaskManager::destroy()
{
    closeCurrent();
    CardPlay::dropAll();
}

ComponentMessenger* GUICardMaskManager::currentComponentMessenger() const
{
    return _currCardMaskWindow ? _currCardMaskWindow->compMessenger() : nullptr;
}

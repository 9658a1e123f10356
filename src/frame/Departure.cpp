#include "frame/Departure.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/RequestQueue.h"
#include "core/ui/Controller.h"
#include "core/util/GLocale.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/window/Application.h"

namespace {

// The milliseconds between two looks at what is still to go, and between those while the player is asked. He may let
// the question wait for long.
constexpr double Pause = 100, PauseWhileAsking = 5000;
// The milliseconds after which the next order waits no longer for the answer to one that has left.
constexpr double Patience = 3000;
// The milliseconds after which the player waits no longer either. He is asked, for a dead line takes an order without a
// word, and never brings it.
constexpr double Limit = 6000;

// Sends the orders that wait for the answer to an earlier one, unless that has not even left: they might overtake it.
void sendRest()
{
    if (HttpTransfer::isPosting())
        return;
    OrderQueue::getInstance()->sendAll();
    RequestQueue::getInstance()->sendAll();
}

// Returns the popup in front; nullptr if none is open.
const Node* frontPopup()
{
    const Sprite* const popups = Controller::spPopup();
    return popups->numChildren() > 0 ? popups->childAt(popups->numChildren() - 1) : nullptr;
}

} // namespace

void Departure::constructed()
{
    Application::getInstance()->addEventListener(Application::LEAVE, {this, &Departure::onLeave});
    Application::getInstance()->addEventListener(Application::SUSPEND, {this, &Departure::onHome});
}

// Whoever goes home before the client has ended may come back to play. The client must not end under his eyes then, once
// the line is back.
void Departure::onHome()
{
    if (isLeaving() && !_bIsUnseen) {
        if (isAsking())
            _question->destroy();
        stay();
    }
    sendRestSoon();
}

void Departure::sendRestSoon() { _rest.start(Patience, {this, &Departure::onPatienceOver}); }

void Departure::onPatienceOver()
{
    const RequestQueue* const queue = RequestQueue::getInstance();
    const bool bIsOrderOpen = queue->isSaveOpen() || OrderQueue::getInstance()->isAnyLost();
    // An order that waits for a connection is sent once there is one, and the others follow it.
    if (!Application::getInstance()->isSuspended() || !bIsOrderOpen || queue->awaitsDecision())
        return;
    sendRest();
    sendRestSoon();
}

void Departure::onLeave(const Event& event)
{
    // Whoever wants to leave once more while he is asked has read the question.
    if (isAsking())
        return;
    _bIsUnseen = Application::getInstance()->isSuspended();
    if (!_next.isActive()) {
        OrderQueue::getInstance()->sendAll();
        RequestQueue::getInstance()->sendWaiting();
        if (!isAnythingOpen())
            return;
        constexpr double CircleSize = 60;
        _bCovers = Controller::spLoading()->numChildren() == 0;
        Controller::startWaiting(CircleSize, u"label_saving_caps"_s);
        _nBegin = Clock::current().elapsedTime();
        _popupBefore = frontPopup();
        _next.start(Pause, {this, &Departure::goOn});
    }
    event.preventDefault();
}

void Departure::goOn()
{
    Application* const application = Application::getInstance();
    const double nWaited = Clock::current().elapsedTime() - _nBegin;
    if (!isAnythingOpen()) {
        // The server may have refused an order, which the player reads first. He need not decide any more.
        if (isAsking())
            _question->destroy();
        const bool bHasNews = frontPopup() && _popupBefore != frontPopup();
        return bHasNews && !_bIsUnseen ? stay() : application->end();
    }
    if (nWaited > Patience)
        sendRest();
    if (nWaited > Limit && _bIsUnseen)
        return application->end();
    if (!isAsking() && !_bIsUnseen && (nWaited > Limit || RequestQueue::getInstance()->awaitsDecision()))
        ask();
    _next.start(isAsking() ? PauseWhileAsking : Pause, {this, &Departure::goOn});
}

// Whether an order is not answered yet, or a letter or picture that goes past the gateway. An order whose answer is lost
// counts, too, if the player is there to read what became of it.
bool Departure::isAnythingOpen() const
{
    return RequestQueue::getInstance()->isSaveOpen() || HttpTransfer::isSaveOpen() ||
           (!_bIsUnseen && OrderQueue::getInstance()->isAnyLost());
}

// Asks the player whether he gives up what is not answered. Meanwhile it is still tried.
void Departure::ask()
{
    uncover();
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelKey = u"label_leave_caps"_s;
    _question =
        PopupManager::showDecisionPopup(GLocale::getLang(u"text_leave_unsaved"_s),
                                        GLocale::getLang(u"label_leave_caps"_s), GUI_Enum_Alignment::CENTER, style);
    _question->addEventListener(DecisionEvent::EVENT, {this, &Departure::onDecided});
}

// A logout takes the question away.
bool Departure::isAsking() const { return _question && !_question->bIsDestroyed(); }

void Departure::onDecided(const DecisionEvent& event)
{
    if (event.bYes())
        Application::getInstance()->end();
    else
        stay();
}

void Departure::stay()
{
    _question = nullptr;
    _next.stop();
    uncover();
}

void Departure::uncover()
{
    if (std::exchange(_bCovers, false))
        Controller::stopWaiting();
}

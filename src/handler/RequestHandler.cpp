/*
 * Collects requests that failed, asks the player or developer once about them, and then sends them
 * again or drops them. addFailedRequest() sorts a failure into ignored, listed or shown, and the
 * closing popup comes back through onDecision(), onErrorClosed() or retryFailedRequests(). These
 * share the list of failed requests and _bIsWaiting, which is true while a popup awaits its answer
 * and keeps a second one from opening.
 */
#include "handler/RequestHandler.h"

#include "core/error/ErrorPopups.h"
#include "core/loader/ImageLoader.h"
#include "core/remoteservice/RemoteService.h"
#include "runtime/base/Single.h"

namespace {

QString firstArgument(const AMFPHPRequest* request) { return request->aArguments().value(0).toText(); }

// The feed's regular question for news.
bool isTick(const AMFPHPRequest* request)
{
    return request->sCommand() == RemoteService::PROCESS_DATA && firstArgument(request) == u"tick";
}

// Something that the player has done, and takes for saved.
bool isSave(const AMFPHPRequest* request)
{
    // With PROCESS_DATA, a first argument outside this list counts as a save, so a new kind of
    // call that the player would not miss must be added here.
    constexpr Literal Unnoticed[] = {u"tick", u"log", u"logout", u"clientAction"};
    return request->sCommand() == RemoteService::SET_ELEMENT ||
           (request->sCommand() == RemoteService::PROCESS_DATA &&
            std::ranges::find(Unnoticed, firstArgument(request)) == std::end(Unnoticed));
}

} // namespace

RequestHandler* RequestHandler::getInstance() { return single<RequestHandler>(); }

void RequestHandler::addFailedRequest(AMFPHPRequest* rpcRequest, bool bNoInternet)
{
    ErrorPopups& popups = ErrorPopups::current();
    if (rpcRequest->isOfEndedSession()) {
        // It cannot be repeated without its login.
        if (isSave(rpcRequest) && !std::exchange(_bIsWaiting, true))
            popups.showGeneralError({this, &RequestHandler::onErrorClosed});
        return;
    }
    const bool isDeveloperWorld = GatewayOwner::current().isDeveloperWorld();
    // The increment stands last, so a tick is counted only in a developer world, with the internet
    // there and no popup open. Up to the threshold such ticks are abandoned unseen; the next one
    // goes on to the list and the question.
    if (!_bIsWaiting && !bNoInternet && isDeveloperWorld && isTick(rpcRequest) &&
        ++_nFailedTicks <= CONNECTION_LOST_TRESH)
        return rpcRequest->abandon();

    if (!_vectFailedRequests.contains(rpcRequest))
        _vectFailedRequests.append(rpcRequest);
    // A failure that comes while a popup is open has already joined the list above, so it shares
    // that popup's answer even if its own cause is different.
    if (std::exchange(_bIsWaiting, true))
        return;
    if (bNoInternet)
        popups.showNoInternet({this, &RequestHandler::retryFailedRequests});
    else if (isDeveloperWorld)
        askDeveloper(rpcRequest);
    else
        popups.showGeneralError({this, &RequestHandler::onErrorClosed});
}

void RequestHandler::askDeveloper(const AMFPHPRequest* rpcRequest)
{
    // For a command c outside the cases below, with "login" as its first argument, the title is
    // "Login Failed!" and the question "c(login)", a line break and "Retry login?". GET_INFO
    // leaves both texts empty.
    const QString& command = rpcRequest->sCommand();
    const QString argument = firstArgument(rpcRequest);
    QString title, question;
    if (isTick(rpcRequest)) {
        title = u"Connection to server lost!"_s;
        question = u"Try connecting again?"_s;
    } else if (command == RemoteService::PROCESS_DATA || command == RemoteService::SET_ELEMENT) {
        title = u"Save failed!"_s;
        question = u"Try save again?"_s;
    } else if (command != RemoteService::GET_INFO) {
        const bool isLogin = argument == u"login";
        title = isLogin ? u"Login Failed!"_s : u"Loading failed!"_s;
        question = isLogin ? u"Retry login?"_s : u"Try reloading?"_s;
    }
    // Further arguments may hold secrets.
    if (!question.isEmpty())
        question = command + u'(' + argument + u")\n"_s + question;
    ErrorPopups::current().showDecision(question, title, {this, &RequestHandler::onDecision});
}

void RequestHandler::onDecision(bool bRetry)
{
    // After a no the list is empty, so the call below sends no request; it still ends the waiting
    // and retries the images.
    if (!bRetry)
        _vectFailedRequests.clear();
    retryFailedRequests();
}

void RequestHandler::onErrorClosed()
{
    if (!GatewayOwner::current().bIsPlaying())
        return retryFailedRequests();
    _bIsWaiting = false;
    // The others are sent with the next retry. A tick must not wait for that, or no news would come any more.
    for (const Ref<AMFPHPRequest>& request : QList(_vectFailedRequests)) {
        // The loop runs over a copy, because removeOne() changes the list. The copy also keeps the
        // request alive until abandon() has returned.
        if (isTick(request)) {
            _vectFailedRequests.removeOne(request);
            request->abandon();
        }
    }
}

void RequestHandler::retryFailedRequests()
{
    // Both members are reset before anything is sent. A request that fails again during execute()
    // can then open a new popup and enters the fresh list, not the one being walked through. The
    // newest failure is sent first.
    _bIsWaiting = false;
    const QList<Ref<AMFPHPRequest>> requests = std::exchange(_vectFailedRequests, {});
    for (auto request = requests.rbegin(); request != requests.rend(); ++request) {
        // An answer may have come after all.
        if (!(*request)->isComplete())
            (*request)->execute();
    }
    ImageLoader::retryFailedImages();
}

void RequestHandler::forget()
{
    // Drops the requests without executing or abandoning them, unlike the other ways out of the
    // list.
    _vectFailedRequests.clear();
    _bIsWaiting = false;
    _nFailedTicks = 0;
}

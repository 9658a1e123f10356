#include "game/calls/RequestHandler.h"

#include "core/error/ErrorPopups.h"
#include "core/loader/ImageLoader.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/ClientCalls.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RequestQueue.h"
#include "core/util/GLocale.h"
#include "runtime/base/Single.h"
#include "runtime/window/Application.h"

namespace {

// The milliseconds between two tries to reach the gateway. In the background each of them wakes the phone, so the pause
// grows there.
constexpr double ShortestPause = 5000, LongestPause = 300'000;

QString firstArgument(const AMFPHPRequest* request) { return request->aArguments().value(0).toText(); }

// Whether the call still needs an answer. While the player was asked, one may have come after all, or he has logged
// out.
bool isLost(const AMFPHPRequest* request) { return !request->isComplete() && !request->isPending(); }

} // namespace

RequestHandler* RequestHandler::getInstance() { return single<RequestHandler>(); }

void RequestHandler::constructed()
{
    Application::getInstance()->addEventListener(Application::ACTIVATE, {this, &RequestHandler::tryConnectionSoon});
}

// Decides what becomes of a lost call. Some end here or are sent again without a word. All others wait until the player
// has answered the popup, which the first of them opens.
void RequestHandler::addFailedRequest(AMFPHPRequest* rpcRequest, bool bNoInternet)
{
    if (rpcRequest->isOfEndedSession()) {
        // A save of an ended session can't be repeated without its login, so the player reads that it is lost.
        const bool bIsTold = rpcRequest->isSave();
        if (bIsTold && !std::exchange(_bIsWaiting, true))
            ErrorPopups::current().showMessage(GLocale::getLang(u"text_logout_unsaved"_s),
                                               {this, &RequestHandler::onErrorClosed});
        return rpcRequest->endInFailure(bIsTold);
    }
    if (rpcRequest->isLeftToCaller())
        return rpcRequest->endInFailure();
    if (rpcRequest->mustBeSentAgain())
        return rpcRequest->repeat();
    if (rpcRequest->isTick()) {
        // The first lost ticks go unnoticed, since the feed sends the next one soon. So do all that are lost while the
        // player is being asked.
        const bool bIsNoticed = !_bIsWaiting && ++_nFailedTicks > CONNECTION_LOST_TRESH;
        if (!bIsNoticed)
            return rpcRequest->endInFailure();
    }
    // Calls that are neither saves nor can be repeated are dropped: the player knows nothing of them.
    if (!rpcRequest->isRepeatable() && !rpcRequest->isSave())
        return rpcRequest->endInFailure();

    if (!_vectFailedRequests.contains(rpcRequest))
        _vectFailedRequests.append(rpcRequest);
    if (!std::exchange(_bIsWaiting, true))
        askPlayer(rpcRequest, bNoInternet);
}

void RequestHandler::askPlayer(const AMFPHPRequest* rpcRequest, bool bNoInternet)
{
    ErrorPopups& popups = ErrorPopups::current();
    if (rpcRequest->isRepeatable() && bNoInternet) {
        popups.showNoInternet({this, &RequestHandler::onNoInternetClosed});
        tryConnectionSoon();
    } else if (rpcRequest->isRepeatable() && GatewayOwner::current().isDeveloperWorld()) {
        askDeveloper(rpcRequest);
    } else {
        popups.showGeneralError({this, &RequestHandler::onErrorClosed});
    }
}

void RequestHandler::resetFailedTicks()
{
    // While ticks were lost, pictures have failed as well, and nobody has told the player. They are loaded again.
    if (std::exchange(_nFailedTicks, 0) > 0)
        ImageLoader::retryFailedImages();
}

void RequestHandler::tryConnection()
{
    const bool bIsOfUse = !Application::getInstance()->isSuspended() || RequestQueue::getInstance()->awaitsDecision();
    // The answer needs no handler here: when it comes, connectionIsBack() is called.
    if (_bIsWaiting && bIsOfUse && AMFPHPNetConnection::getInstance()->isLoggedIn())
        _trying.start(ClientCalls::tick(), {this, [] {}}, untold(this, &RequestHandler::tryConnectionSoon));
}

void RequestHandler::tryConnectionSoon()
{
    if (!_bIsWaiting)
        return;
    _nPause = Application::getInstance()->isSuspended() ? std::clamp(2 * _nPause, ShortestPause, LongestPause)
                                                        : ShortestPause;
    _pause.start(_nPause, {this, &RequestHandler::tryConnection});
}

void RequestHandler::connectionIsBack()
{
    if (_bIsWaiting)
        ErrorPopups::current().closeNoInternet();
}

void RequestHandler::askDeveloper(const AMFPHPRequest* rpcRequest)
{
    const QString argument = firstArgument(rpcRequest);
    // A question that needs no login (GET_INFO) has no texts: the popup only asks yes or no.
    QString title, question;
    if (rpcRequest->isTick()) {
        title = u"Connection to server lost!"_s;
        question = u"Try connecting again?"_s;
    } else if (rpcRequest->isWrite()) {
        title = u"Save failed!"_s;
        question = u"Try save again?"_s;
    } else if (rpcRequest->sCommand() != RemoteService::GET_INFO) {
        const bool isLogin = argument == u"login";
        title = isLogin ? u"Login Failed!"_s : u"Loading failed!"_s;
        question = isLogin ? u"Retry login?"_s : u"Try reloading?"_s;
    }
    // Only the first argument is shown, since further ones may hold secrets.
    if (!question.isEmpty())
        question = rpcRequest->sCommand() + u'(' + argument + u")\n"_s + question;
    ErrorPopups::current().showDecision(question, title, {this, &RequestHandler::onDecision});
}

void RequestHandler::onDecision(bool bRetry)
{
    repeat([=](const AMFPHPRequest* request) { return bRetry && request->isRepeatable(); });
}

void RequestHandler::onNoInternetClosed()
{
    // A kept call that can't be repeated is a save: addFailedRequest() drops all others.
    const bool isSaveLost = std::ranges::any_of(
        _vectFailedRequests, [](const AMFPHPRequest* request) { return isLost(request) && !request->isRepeatable(); });
    repeat(&AMFPHPRequest::isRepeatable);
    // The player has only read that there was no connection, and would think that his save was sent again.
    if (isSaveLost && !std::exchange(_bIsWaiting, true))
        ErrorPopups::current().showGeneralError({this, &RequestHandler::onErrorClosed});
}

void RequestHandler::onErrorClosed()
{
    // A read that was lost more than once is given up, so that the player can go on. Before he is in the game he can't
    // do so without the answer, and all reads are repeated.
    const bool bIsPlaying = GatewayOwner::current().bIsPlaying();
    repeat([=](const AMFPHPRequest* request) {
        return request->isRepeatable() && !(bIsPlaying && request->losses() > 1);
    });
}

void RequestHandler::repeat(const std::function<bool(const AMFPHPRequest*)>& isMeant)
{
    constexpr bool PlayerIsTold = true;
    _bIsWaiting = false;
    // The calls are repeated in the order in which they were made, so that the latest has the last word.
    for (const Ref<AMFPHPRequest>& request : std::exchange(_vectFailedRequests, {})) {
        if (!isLost(request))
            continue;
        if (isMeant(request))
            request->repeat();
        else
            request->endInFailure(PlayerIsTold);
    }
    ImageLoader::retryFailedImages();
}

void RequestHandler::forget()
{
    // These calls are never repeated, so their callers hear of a failure as soon as the logout is done.
    for (const Ref<AMFPHPRequest>& request : std::exchange(_vectFailedRequests, {})) {
        callLater({this, [request] {
                       if (isLost(request))
                           request->endInFailure();
                   }});
    }
    _bIsWaiting = false;
    _nFailedTicks = 0;
}

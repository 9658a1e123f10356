#include "game/phone/RewardedVideoController.h"

#include "core/config/BuildSettings.h"
#include "core/manager/PopupManager.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Single.h"

RewardedVideoController* RewardedVideoController::getInstance() { return single<RewardedVideoController>(); }

bool RewardedVideoController::bHasFilms()
{
    return PhoneServices::getInstance()->rewardedVideo->isSupported() &&
           !BuildSettings::current().rewardedVideoToken.isEmpty();
}

void RewardedVideoController::changeUser()
{
    const BuildSettings& settings = BuildSettings::current();
    const Ref<RewardedVideoService>& service = PhoneServices::getInstance()->rewardedVideo;
    const qint64 nAccount = DataStorage::dataAccount()->account_id;
    if (settings.rewardedVideoToken.isEmpty() || (service == _service && nAccount == _nAccount))
        return;
    _service = service;
    _nAccount = nAccount;
    // A service that can't start must not end the login, which calls this.
    guard([&] {
        service->start(settings.rewardedVideoId, settings.rewardedVideoToken, QString::number(nAccount),
                       {this, &RewardedVideoController::onStatus});
    });
}

void RewardedVideoController::playVideo(const QString& sVideoParam)
{
    changeUser();
    _sVideoParam = sVideoParam;
    if (!_service)
        return tellNoneFound();
    _bIsSearching = true;
    _service->request(sVideoParam);
}

void RewardedVideoController::onStatus(Status status, const QString& sMessage)
{
    // The player has closed the window that would fetch his reward, or has logged out.
    if (!hasEventListener(RewardedVideoEvent::VIDEO_END))
        return;
    switch (status) {
    case Status::Ready:
        // A film may also have been found for a window that he has closed, before he has opened the next one.
        if (std::exchange(_bIsSearching, false))
            _service->show();
        return;
    case Status::Started:
        return tell(RewardedVideoEvent::VIDEO_START);
    case Status::Finished:
        return tell(RewardedVideoEvent::VIDEO_END);
    case Status::Aborted:
        return tell(RewardedVideoEvent::VIDEO_ABORTED);
    case Status::Failed:
        reportError(u"RewardedVideoController >> "_s + sMessage);
        [[fallthrough]];
    case Status::NotFound:
        tellNoneFound();
    }
}

void RewardedVideoController::tellNoneFound()
{
    tell(RewardedVideoEvent::VIDEO_ABORTED);
    PopupManager::showMessagePopup(GLocale::getLang(u"text_no_video_found"_s), GLocale::getLang(u"label_infos_caps"_s));
}

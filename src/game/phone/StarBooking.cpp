#include "game/phone/StarBooking.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "game/gateway/ShopGateway.h"
#include "game/phone/ConversionTracking.h"
#include "game/phone/PendingPurchaseStorage.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

static qint64 stars() { return DataStorage::dataAccount()->coins; }

void StarBooking::send(const PendingPurchase& pending, const Callback<Answer>& done)
{
    _nStarsBefore = stars();
    _call.start(ShopGateway::bookStars(pending.purchase, pending.product, _sDeviceId),
                {this, [=, this](const Ref<DataVect>& records) { onAnswer(pending, *records, done); }},
                toldBy(this, [=] { done(Answer::Failed); }));
}

void StarBooking::drop()
{
    // An order can't be taken back. It is left to itself, and its answer reaches nobody here.
    _call = {};
    _stars.drop();
}

void StarBooking::onAnswer(const PendingPurchase& pending, const DataVect& records, const Callback<Answer>& done)
{
    using Status = Data_v_sai_status_code;
    const Status* status = records.getElement<Status>();
    if (!status)
        return done(Answer::Failed);
    if (status->code != Status::CODE_SUCCESS) {
        // The server has codes for two errors. Any other code is told to developers.
        if (status->code != Status::CODE_GAME_ERROR && status->code != Status::CODE_SAI_ERROR)
            reportError(u"InAppBillingManager >> received unsupported result code: "_s + QString::number(status->code));
        return done(Answer::Refused);
    }
    ConversionTracking::getInstance()->trackPurchase(pending.purchase, pending.product);
    if (stars() != _nStarsBefore)
        return done(Answer::Booked);
    // The number of stars has not changed: they were credited before, by an answer that was lost. So the client still
    // has to read them.
    const auto booked = [=] { done(Answer::Booked); };
    _stars.start(readAllAnew(), {this, booked}, {this, booked});
}

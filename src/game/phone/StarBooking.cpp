#include "game/phone/StarBooking.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "core/util/MathUtils.h"
#include "game/phone/ConversionTracking.h"
#include "game/phone/PendingPurchaseStorage.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

namespace {

qint64 stars() { return DataStorage::dataAccount()->coins; }

// As the server expects it: the low byte of each character, and a line feed after every 76 letters, also after the last ones.
QString encoded(const QString& sSignedData)
{
    constexpr qsizetype LineLength = 76;
    QByteArray bytes;
    for (const QChar character : sSignedData)
        bytes.append(char(character.unicode() & 0xFF));
    QString text = QString::fromLatin1(bytes.toBase64());
    for (qsizetype end = LineLength; end <= text.size(); end += LineLength + 1)
        text.insert(end, u'\n');
    return text;
}

} // namespace

void StarBooking::send(const PendingPurchase& pending, const Callback<Answer>& done)
{
    const StorePurchase& purchase = pending.purchase;
    const StoreProduct& product = pending.product;
    const Value oReceipt = Value::record({{u"receipt"_s, encoded(purchase.signedData)},
                                          {u"deviceId"_s, _sDeviceId},
                                          {u"signature"_s, purchase.signature},
                                          {u"price"_s, MathUtils::round(product.price, 2)},
                                          {u"currency"_s, product.currency},
                                          {u"productId"_s, product.id}});
    _nStarsBefore = stars();
    _call.start(Remote::processData(u"SaiBookProduct"_s, u""_s, oReceipt), Trace::again(),
                {this, [=, this](const Ref<DataVect>& records) { onAnswer(pending, *records, done); }},
                toldBy(this, [=] { done(Answer::Failed); }));
}

void StarBooking::drop()
{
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
        if (status->code != Status::CODE_GAME_ERROR && status->code != Status::CODE_SAI_ERROR)
            reportError(u"InAppBillingManager >> received unsupported result code: "_s + QString::number(status->code));
        return done(Answer::Refused);
    }
    ConversionTracking::getInstance()->trackPurchase(pending.purchase, pending.product);
    if (stars() != _nStarsBefore)
        return done(Answer::Booked);
    // An answer before this one has brought them, and was lost.
    const auto booked = [=] { done(Answer::Booked); };
    _stars.start(readAllAnew(), {this, booked}, {this, booked});
}

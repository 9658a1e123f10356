#include "runtime/media/AssetRequest.h"

#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"
#include "runtime/media/AssetLocation.h"

#include <QFile>
#include <QNetworkAccessManager>
#include <QNetworkReply>

namespace {

constexpr qint64 MaxSize = 32 * 1024 * 1024;
constexpr int SilenceAllowed = 60'000;

QNetworkAccessManager& network()
{
    static auto* const manager = new QNetworkAccessManager;
    return *manager;
}

} // namespace

AssetRequest::~AssetRequest() { stop(); }

void AssetRequest::start(const QString& path, const Callback<const QByteArray&>& onData,
                         const Callback<const QString&>& onError)
{
    stop();
    _onData = onData;
    _onError = onError;
    _location = assetLocation(path);
    if (!_location.startsWith(u"http")) {
        _turn.start(0, {this, &AssetRequest::readPackage});
        return;
    }
    QNetworkRequest request{QUrl(_location)};
    request.setTransferTimeout(SilenceAllowed);
    _reply = network().get(request);
    QObject::connect(_reply, &QNetworkReply::downloadProgress, _reply, [reply = _reply](qint64 received) {
        if (received > MaxSize)
            reply->abort();
    });
    QObject::connect(_reply, &QNetworkReply::finished, _reply, [this] { guard([this] { onReply(); }); });
}

void AssetRequest::stop()
{
    _turn.stop();
    if (QNetworkReply* reply = std::exchange(_reply, nullptr)) {
        reply->disconnect();
        reply->abort();
        reply->deleteLater();
    }
}

void AssetRequest::readPackage()
{
    QFile file(_location);
    if (_location.isNull() || !file.open(QIODevice::ReadOnly))
        _onError(u"There is no such file"_s);
    else
        _onData(file.readAll());
}

void AssetRequest::onReply()
{
    QNetworkReply* reply = std::exchange(_reply, nullptr);
    reply->deleteLater();
    if (reply->error() == QNetworkReply::NoError)
        _onData(reply->readAll());
    else
        _onError(reply->errorString());
}

#include "runtime/media/AssetRequest.h"

#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"
#include "runtime/media/AssetLocation.h"

#include <QFile>

void AssetRequest::start(const QString& path, const Callback<const QByteArray&>& onData,
                         const Callback<const QString&>& onError)
{
    stop();
    _onData = onData;
    _onError = onError;
    _location = assetLocation(path);
    if (_location.startsWith(u"http"))
        _transfer = HttpTransfer::get(
            _location, {.onDone = {this, &AssetRequest::onAnswer}, .onFailure = {this, &AssetRequest::onFailure}},
            HttpKind::Media);
    else {
        // Reports a missing file here, where the call chain still shows who asks for it.
        if (!QFile::exists(_location))
            reportLack(u"The package has no \"%1\""_s.arg(path));
        _reading.start(0, {this, &AssetRequest::readPackage});
    }
}

void AssetRequest::stop()
{
    _reading.stop();
    if (_transfer)
        _transfer->stop();
    _transfer = nullptr;
    _answer = {};
}

void AssetRequest::keep(bool isWhole)
{
    if (const HttpAnswer answer = std::exchange(_answer, {}); isWhole || answer.isSurelyWhole)
        answer.keep();
}

void AssetRequest::readPackage()
{
    QFile file(_location);
    if (!_location.isNull() && file.open(QIODevice::ReadOnly))
        _onData(file.readAll());
    else
        _onError(u"The package has no such file"_s);
}

void AssetRequest::onAnswer(const HttpAnswer& answer)
{
    _answer = answer;
    _onData(answer.body);
}

void AssetRequest::onFailure(const HttpAnswer& answer)
{
    _onError(answer.status == 0 ? u"There was no answer"_s : u"The answer was %1"_s.arg(answer.status));
}

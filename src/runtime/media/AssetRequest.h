#pragma once

#include "runtime/base/Callback.h"
#include "runtime/time/Clock.h"

#include <QByteArray>
#include <QString>

class QNetworkReply;

// Brings the bytes of one asset after another, from the package or over HTTP, but never inside the call that asks. Only what
// was asked for last arrives, and nothing after stop().
class AssetRequest : public Object {
public:
    ~AssetRequest() override;

    void start(const QString& path, const Callback<const QByteArray&>& onData, const Callback<const QString&>& onError);
    void stop();

private:
    void readPackage();
    void onReply();
    void fail(const QString& reason);

    QString _location;
    Callback<const QByteArray&> _onData;
    Callback<const QString&> _onError;
    Timer _turn;
    QNetworkReply* _reply = nullptr;
};

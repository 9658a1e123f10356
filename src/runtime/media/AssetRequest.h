#pragma once

#include "runtime/net/HttpTransfer.h"

// Brings the bytes of one asset after another, from the package or over HTTP, but never inside the call that asks. Only
// what was asked for last arrives, and nothing after stop().
class AssetRequest : public Object {
public:
    ~AssetRequest() override { stop(); }

    void start(const QString& path, const Callback<const QByteArray&>& onData, const Callback<const QString&>& onError);
    void stop();
    // Keeps the file that has arrived, if it is from outside: the owner could read it. One that may be cut is kept only if
    // the owner knows that it is whole.
    void keep(bool isWhole = false);

private:
    void readPackage();
    void onAnswer(const HttpAnswer& answer);
    void onFailure(const HttpAnswer& answer);

    QString _location;
    Callback<const QByteArray&> _onData;
    Callback<const QString&> _onError;
    // Reads a file of the package in the next turn.
    Timer _reading;
    Ref<HttpTransfer> _transfer;
    // The latest answer from outside.
    HttpAnswer _answer;
};

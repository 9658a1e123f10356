#pragma once

#include "runtime/net/HttpTransfer.h"

// Brings a file over HTTP and reads it.
class FileLoader : public Object {
public:
    // Without an address it loads the one that it knows.
    virtual void load(const QString& sUrl = {}, const Callback<>& functionCallBack = {});
    bool bIsLoaded() const { return _bIsLoaded; }

protected:
    virtual void parse(const Value& data) = 0;
    virtual void onFailure(const HttpAnswer& answer);

private:
    void onLoaded(const HttpAnswer& answer);

    QString _sUrl;
    Callback<> _functionCallBack;
    Ref<HttpTransfer> _transfer;
    bool _bIsLoaded = false;
};

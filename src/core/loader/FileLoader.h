#pragma once

#include "core/commands/WaitCommand.h"
#include "runtime/value/Value.h"

class HttpTransfer;
struct HttpAnswer;

// Brings a plain file over HTTP and reads it. Of several calls in quick succession only the last one counts.
class FileLoader : public Object {
public:
    // Loads the file of an address; an empty one stands for the address before. If the file can't be had, the client
    // calls functionFailure, whose owner may ask again, and then raises an error for the log.
    virtual void load(const QString& sUrl = {}, const Callback<>& functionCallBack = {},
                      const Callback<>& functionFailure = {});
    // Whether the last answer was read.
    bool bIsLoaded() const { return _bIsLoaded; }

    // Whether load() waits for the next frame before it sends the request.
    bool bDelayedExecution() const { return _bDelayedExecution; }
    void bDelayedExecution(bool bDelayedExecution) { _bDelayedExecution = bDelayedExecution; }

protected:
    enum class Format { Text, Variables };

    explicit FileLoader(Format format = Format::Text) : _format(format) {}

    // Takes over what the file says: a text, or a record of texts.
    virtual void parse(const Value& data) = 0;
    virtual void onFailure() {}

    QString _sUrl;

private:
    void sendRequest();
    void onAnswer(const HttpAnswer& answer);
    void onNoAnswer();

    Format _format;
    Callback<> _functionCallBack;
    Callback<> _functionFailure;
    Ref<WaitCommand> _wait;
    Ref<HttpTransfer> _request;
    bool _bIsLoaded = false;
    bool _bDelayedExecution = true;
};

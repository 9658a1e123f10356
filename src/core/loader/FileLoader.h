#pragma once

#include "core/commands/WaitCommand.h"
#include "runtime/value/Value.h"

class HttpTransfer;
struct HttpAnswer;

// Brings a plain file over HTTP and reads it. Of several calls in quick succession only the last one counts.
class FileLoader : public Object {
public:
    // Loads the file at an address, which is remembered: without one it loads the same file again. If the file can't be
    // had, calls functionFailure, whose owner may ask again, and throws an Error, which ends up in the log.
    virtual void load(const QString& sUrl = {}, const Callback<>& functionCallBack = {},
                      const Callback<>& functionFailure = {});
    // Whether the last answer was read.
    bool bIsLoaded() const { return _bIsLoaded; }

    // Whether load() waits a moment before it sends the request.
    bool bDelayedExecution() const { return _bDelayedExecution; }
    void bDelayedExecution(bool bDelayedExecution) { _bDelayedExecution = bDelayedExecution; }

protected:
    // How the file is written: as a text, or as names with values like those of a web form.
    enum class Format { Text, Variables };

    explicit FileLoader(Format format = Format::Text) : _format(format) {}

    // Takes over what the file says: a text, or for Variables a record of texts. Throws an Error if it is another file.
    virtual void parse(const Value& data) = 0;
    virtual void onFailure() {}

    QString _sUrl;

private:
    void sendRequest();
    void onAnswer(const HttpAnswer& answer);
    void fail();

    Format _format;
    Callback<> _functionCallBack;
    Callback<> _functionFailure;
    Ref<WaitCommand> _wait;
    Ref<HttpTransfer> _request;
    bool _bIsLoaded = false;
    bool _bDelayedExecution = true;
};

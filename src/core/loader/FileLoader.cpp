#include "core/loader/FileLoader.h"

#include "core/error/ErrorPopups.h"
#include "core/error/GameError.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/net/KeptFiles.h"
#include "runtime/net/ServerLog.h"

namespace {

// Chooses between two answers that may be cut: a lost connection looks like the end of such a file. Alike they are whole,
// else the longer one counts.
HttpAnswer wholeOf(const HttpAnswer& first, const HttpAnswer& second)
{
    if (second.isSurelyWhole || second.body.size() > first.body.size())
        return second;
    HttpAnswer whole = first;
    whole.isSurelyWhole = first.body == second.body;
    return whole;
}

} // namespace

void FileLoader::load(const QString& sUrl, const Callback<>& functionCallBack, const Callback<>& functionFailure)
{
    _functionCallBack = functionCallBack;
    _functionFailure = functionFailure;
    if (!sUrl.isEmpty())
        _sUrl = sUrl;
    if (_request)
        _request->stop();
    _request = nullptr;
    _wait = nullptr;
    if (!_bDelayedExecution)
        return sendRequest();
    // Waits for the next tick, so that of several calls only the last one sends a request.
    _wait = make<WaitCommand>(0);
    _wait->addEventListener(Command::COMPLETE, {this, &FileLoader::sendRequest});
    _wait->start();
}

void FileLoader::sendRequest()
{
    _wait = nullptr;
    // Half a catalogue would take away half of the menu. So a file that may be cut is asked for once more.
    const auto takeOrAskAgain = [this](const HttpAnswer& first) {
        if (first.isSurelyWhole)
            return onAnswer(first);
        const auto take = [this, first](const HttpAnswer& second) { onAnswer(wholeOf(first, second)); };
        _request = HttpTransfer::get(_sUrl, {.onDone = {this, take}, .onFailure = {this, &FileLoader::fail}});
    };
    _request = HttpTransfer::get(_sUrl, {.onDone = {this, takeOrAskAgain}, .onFailure = {this, &FileLoader::fail}});
}

void FileLoader::onAnswer(const HttpAnswer& answer)
{
    _request = nullptr;
    // A public network may answer with a page of its own, at which the parser throws an error.
    try {
        parse(_format == Format::Text ? Value(answer.text()) : answer.variables());
        if (answer.isSurelyWhole)
            answer.keep();
    } catch (const Error& error) {
        ServerLog::tell(_sUrl.section(u'?', 0, 0) + u": "_s + error.message());
        KeptFiles::forget(_sUrl);
        return fail();
    }
    _bIsLoaded = true;
    _functionCallBack();
}

void FileLoader::fail()
{
    _request = nullptr;
    _bIsLoaded = false;
    const QString sError = u"Failed to loading file: "_s + _sUrl;
    ErrorPopups::current().showDebugText(sError);
    onFailure();
    _functionFailure();
    GameError::error(sError + u" -> Error type: ioError"_s);
}

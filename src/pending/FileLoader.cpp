#include "pending/FileLoader.h"

#include "core/error/GameError.h"

void FileLoader::load(const QString& sUrl, const Callback<>& functionCallBack)
{
    _functionCallBack = functionCallBack;
    if (!sUrl.isEmpty())
        _sUrl = sUrl;
    if (_transfer)
        _transfer->dropListeners();
    _transfer = HttpTransfer::get(
        _sUrl, {.onDone = {this, &FileLoader::onLoaded}, .onFailure = {this, &FileLoader::onFailure}});
}

void FileLoader::onLoaded(const HttpAnswer& answer)
{
    parse(answer.variables());
    _bIsLoaded = true;
    _functionCallBack();
}

void FileLoader::onFailure(const HttpAnswer&)
{
    _bIsLoaded = false;
    GameError::error(u"Failed to loading file: "_s + _sUrl + u" -> Error type: ioError"_s);
}

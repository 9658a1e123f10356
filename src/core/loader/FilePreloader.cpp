#include "core/loader/FilePreloader.h"

#include "runtime/base/Single.h"

FilePreloader* FilePreloader::getInstance() { return single<FilePreloader>(); }

void FilePreloader::load(const Callback<>& functionCallBack, const Callback<>& functionFailure)
{
    _functionCallBack = functionCallBack;
    _functionFailure = functionFailure;
    _nCompleted = 0;
    // Each loader knows the address of its file already.
    for (const Ref<FileLoader>& fileLoader : _fileLoaders)
        fileLoader->load({}, {this, &FilePreloader::onLoaded}, {this, &FilePreloader::onFailure});
}

void FilePreloader::onLoaded()
{
    if (++_nCompleted == _fileLoaders.size())
        _functionCallBack();
}

// Tells only the first failure, since several files may fail together.
void FilePreloader::onFailure() { std::exchange(_functionFailure, nullptr)(); }

#pragma once

#include "core/loader/FileLoader.h"

// Loads the files that the start of the game waits for.
class FilePreloader : public Object {
public:
    static FilePreloader* getInstance();

    void addFileLoader(const Ref<FileLoader>& fileLoader) { _fileLoaders.push_back(fileLoader); }
    void resetFileLoader() { _fileLoaders.clear(); }

    // Loads all files, and calls functionCallBack when they are read. If some can't be had, functionFailure is called
    // once, and load() may be called again.
    void load(const Callback<>& functionCallBack = {}, const Callback<>& functionFailure = {});

private:
    void onLoaded();
    void onFailure();

    std::vector<Ref<FileLoader>> _fileLoaders;
    Callback<> _functionCallBack;
    Callback<> _functionFailure;
    std::size_t _nCompleted = 0;
};

#include "game/stores/DataLoader.h"

void DataLoader::load(const ResponseCallback& result)
{
    _result = result;
    if (!_call.isRunning())
        _call.start(createRequest(), {this, &DataLoader::onResult}, {this, &DataLoader::onFailure}, _sLoading);
}

void DataLoader::destroy() { _call.drop(); }

/*
 * Lets calls of load() share a running request: a later call only replaces the callbacks, so the
 * latest caller alone hears the answer.
 */
#include "game/stores/DataLoader.h"

void DataLoader::load(const ResponseCallback& result, const ResponseCallback& refused)
{
    _result = result;
    _refused = refused;
    if (!_call.isRunning())
        _call.start(createRequest(), {this, &DataLoader::onResult}, {this, &DataLoader::onRefused}, _sLoading);
}

void DataLoader::destroy() { _call.drop(); }

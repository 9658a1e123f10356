#include "runtime/display/NextFrame.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

NextFrame* NextFrame::getInstance() { return single<NextFrame>(); }

void NextFrame::request()
{
    _isRequested = true;
    _drawSoon();
}

void NextFrame::callBefore(const Callback<>& callback)
{
    if (std::ranges::find(_callsBefore, callback) == _callsBefore.end())
        _callsBefore.push_back(callback);
}

void NextFrame::requestForChange()
{
    _hasChanges = true;
    _drawSoon();
}

void NextFrame::begin()
{
    _isRequested = false;
    for (const Callback<>& callback : std::exchange(_callsBefore, {}))
        guard([&] { callback(); });
}

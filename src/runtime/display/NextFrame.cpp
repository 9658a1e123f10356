#include "runtime/display/NextFrame.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

NextFrame* NextFrame::getInstance() { return single<NextFrame>(); }

void NextFrame::ask()
{
    _isAsked = true;
    _drawSoon();
}

void NextFrame::join(const Callback<>& callback)
{
    if (std::ranges::find(_joining, callback) == _joining.end())
        _joining.push_back(callback);
}

void NextFrame::showChange()
{
    _hasChanges = true;
    _drawSoon();
}

void NextFrame::begin()
{
    _isAsked = false;
    for (const Callback<>& callback : std::exchange(_joining, {}))
        guard([&] { callback(); });
}

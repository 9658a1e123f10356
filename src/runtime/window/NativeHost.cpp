#include "runtime/window/NativeHost.h"

namespace {
NativeHost* host = nullptr;
}

NativeHost::NativeHost() { host = this; }

NativeHost::~NativeHost()
{
    if (host == this)
        host = nullptr;
}

NativeHost* NativeHost::current() { return host; }

QRectF NativeHost::fromStage(const QRectF& area) const
{
    return {area.topLeft() / devicePixelRatio(), area.size() / devicePixelRatio()};
}

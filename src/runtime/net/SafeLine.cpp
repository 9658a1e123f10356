#include "runtime/net/SafeLine.h"

#include "runtime/base/Literal.h"
#include "runtime/base/PerRun.h"

namespace {

PerRun<bool> isSafe = false;

} // namespace

// Schemes are read in small letters, however they are written.
void SafeLine::beginAt(const QString& url) { isSafe = QUrl(url).scheme() == u"https"_s; }

QUrl SafeLine::to(const QString& url)
{
    QUrl address(url);
    if (!*isSafe || address.scheme() != u"http"_s)
        return address;
    constexpr int PlainPort = 80;
    address.setScheme(u"https"_s);
    // Nobody speaks https there.
    if (address.port() == PlainPort)
        address.setPort(-1);
    return address;
}

#include "runtime/net/HttpsOnly.h"

#include "runtime/base/Literal.h"
#include "runtime/base/PerRun.h"

namespace {

PerRun<bool> isSafe = false;

} // namespace

// Compares with small letters only: QUrl has them in a scheme, however it was written.
void HttpsOnly::beginAt(const QString& url) { isSafe = QUrl(url).scheme() == u"https"_s; }

QUrl HttpsOnly::to(const QString& url)
{
    QUrl address(url);
    if (!*isSafe || address.scheme() != u"http"_s)
        return address;
    constexpr int PlainPort = 80, UsualPort = -1;
    address.setScheme(u"https"_s);
    // Drops the port of plain HTTP, at which nobody speaks https.
    if (address.port() == PlainPort)
        address.setPort(UsualPort);
    return address;
}

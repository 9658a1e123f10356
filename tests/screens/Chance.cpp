#include "screens/Chance.h"

#include "runtime/base/Literal.h"

#include <QDesktopServices>

static const QStringList Schemes = {u"http"_s, u"https"_s, u"mailto"_s, u"market"_s};

int setting(const char* name, int usual)
{
    return qEnvironmentVariableIsEmpty(name) ? usual : qEnvironmentVariableIntValue(name);
}

CaughtLinks::CaughtLinks()
{
    for (const QString& scheme : Schemes)
        QDesktopServices::setUrlHandler(scheme, &_browser, "setSource");
}

CaughtLinks::~CaughtLinks()
{
    for (const QString& scheme : Schemes)
        QDesktopServices::unsetUrlHandler(scheme);
}

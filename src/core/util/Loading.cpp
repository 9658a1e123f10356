#include "core/util/Loading.h"

#include "runtime/base/Literal.h"
#include "runtime/base/Single.h"

Loading* Loading::getInstance() { return single<Loading>(); }

void Loading::show(const QString& sId)
{
    if (!_aOpen.contains(sId))
        _aOpen.append(sId);
}

QString Loading::getDebugOutput() const
{
    const QString line(26, u'-');
    return (QStringList{line, u"Current open loadings:"_s} + _aOpen + QStringList{line}).join(u'\n');
}

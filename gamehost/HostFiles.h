#pragma once

#include "runtime/base/Literal.h"

#include <QCoreApplication>

// A file or folder of the host. The build links them beside its programs, so that a change there needs no new build.
inline QString hostFiles(const QString& path)
{
    return QCoreApplication::applicationDirPath() + u"/gamehost.files/"_s + path;
}

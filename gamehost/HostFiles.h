#pragma once

#include "runtime/base/Literal.h"

#include <QCoreApplication>

// Returns where a file or folder of the host lies. The build links the host's files beside its programs, so that a
// change to them needs no new build.
inline QString hostFiles(const QString& path)
{
    return QCoreApplication::applicationDirPath() + u"/gamehost.files/"_s + path;
}

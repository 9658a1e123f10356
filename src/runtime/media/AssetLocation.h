#pragma once

#include <QString>

// Where a path leads, also one from the server: a web address stays as it is, any other becomes a file of the package,
// below its asset root. Null for what would lead elsewhere. The package knows its files by path without ending, so
// "icons/star.swf" finds the drawing "icons/star".
QString assetLocation(const QString& path);

#pragma once

#include <QString>

// Returns where a path leads, also one from the server: a web address stays as it is, any other becomes a file of the
// package, below its asset root. A path that would lead elsewhere gives a null text. The package knows its files by
// path without ending, so "icons/star.swf" finds the drawing "icons/star".
QString assetLocation(const QString& path);

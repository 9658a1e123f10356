#pragma once

#include <QString>

// Returns where the picture or sound of a path lies. A web address stays as it is. Any other path leads to a file among
// the package's assets; one that would lead out of them gives a null text, since paths also come from the server. The
// package names its files without an ending, so "icons/star.swf" finds the drawing "icons/star".
QString assetLocation(const QString& path);

#pragma once

#include "runtime/base/Object.h"

#include <QSet>
#include <QString>

// Knows the small pictures that are drawn over and over. The ImageLoader asks here which ones to keep in memory.
class AssetCacheManager : public Object {
public:
    static AssetCacheManager* getInstance();

    // Whether the picture stays in memory once it is loaded.
    bool cacheEnabled(const QString& path) const { return _paths.contains(path); }

private:
    friend struct Maker;
    AssetCacheManager();

    QSet<QString> _paths;
};

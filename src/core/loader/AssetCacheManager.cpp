#include "core/loader/AssetCacheManager.h"

#include "core/loader/AssetTable.h"
#include "runtime/base/Single.h"

AssetCacheManager* AssetCacheManager::getInstance() { return single<AssetCacheManager>(); }

AssetCacheManager::AssetCacheManager()
{
    for (const AssetTable& table :
         {AssetsIcons, AssetsFlags, AssetsControls, AssetsAvatar, AssetsJersey, AssetsMenu, AssetsShirt})
        for (const QString& path : table.aAssets())
            _paths.insert(path);
}

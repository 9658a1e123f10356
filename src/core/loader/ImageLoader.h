#pragma once

#include "runtime/base/Callback.h"

class Node;
class QString;

// Loads pictures by their paths. Each is read once for all places that show it, and forgotten when the last of them is
// gone. Use a PictureLoader for a picture that must not be shared, such as one that plays.
class ImageLoader {
public:
    // Loads a picture and hands funcComplete a new node that shows it. If the picture is in memory or in the package,
    // that happens inside the call. With bCaching the picture stays in memory even while nobody shows it, until a call
    // without bCaching; those of the AssetCacheManager always stay. A picture that has failed is loaded again by
    // retryFailedImages(), or by the first call after half a minute. Until then each call for it fails at once, and
    // calls the funcError of all who wait for the picture.
    static void loadImage(const QString& sImage, const Callback<Node*>& funcComplete = {},
                          const Callback<const QString&>& funcError = {}, bool bCaching = false);
    // Ends the wait for a picture.
    static void removeListenerFunctions(const QString& sImage, const Callback<Node*>& funcComplete);

    // Asks again for the pictures that failed while there was no network. Callers that still wait get their pictures.
    static void retryFailedImages();

    // Lists the pictures in memory for developers, each with the number of places that show it.
    static QString getCachedFiles();
};

#pragma once

#include "runtime/base/Callback.h"

class Node;
class QString;

// Pictures by path, read once for all who show them and forgotten when nobody does any more. Who needs one for itself, such as a
// picture that plays, uses a PictureLoader.
class ImageLoader {
public:
    // Hands a node of its own to whoever asks, at once when the picture is known or lies in the package. With bCaching it stays
    // known for the whole run, as the small pictures that are everywhere always do; the last call decides. One that could not be
    // had is not tried again before retryFailedImages() or for half a minute: to ask for it tells all who wait for it that it
    // failed.
    static void loadImage(const QString& sImage, const Callback<Node*>& funcComplete = {},
                          const Callback<const QString&>& funcError = {}, bool bCaching = false);
    // For who no longer waits.
    static void removeListenerFunctions(const QString& sImage, const Callback<Node*>& funcComplete);

    // When the network is back. Who still waits gets his picture.
    static void retryFailedImages();

    // For developers: the pictures in memory, each with the number of places that show it.
    static QString getCachedFiles();
};

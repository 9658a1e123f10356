#pragma once

#include "runtime/base/Callback.h"

class Node;
class QString;

// Loads pictures by their paths. Each is read once for all places that show them, and forgotten with the last of these.
// A picture that needs to be one's own, such as one that plays, comes from a PictureLoader.
class ImageLoader {
public:
    // Loads a picture, and hands a new node to whoever asks, at once when the picture is known or lies in the package.
    // With bCaching it stays known for the whole run, as the small pictures that are everywhere always do; the last
    // call decides. A picture that could not be had is tried again by retryFailedImages(), or when somebody asks for it
    // after half a minute. Asking earlier only tells all who wait for the picture that it has failed.
    static void loadImage(const QString& sImage, const Callback<Node*>& funcComplete = {},
                          const Callback<const QString&>& funcError = {}, bool bCaching = false);
    // Ends the wait for a picture.
    static void removeListenerFunctions(const QString& sImage, const Callback<Node*>& funcComplete);

    // Asks again for the pictures that failed while there was no network. Callers that still wait get their pictures.
    static void retryFailedImages();

    // Lists the pictures in memory for developers, each with the number of places that show it.
    static QString getCachedFiles();
};

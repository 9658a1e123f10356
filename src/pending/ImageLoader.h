#pragma once

#include "runtime/base/Callback.h"

class Node;
class QString;

// Pictures that several elements show. Each is read once, and forgotten when none of them shows it any more.
class ImageLoader {
public:
    // Calls back with a node of its own for whoever asks, and at once when the picture is known.
    static void loadImage(const QString& sImage, const Callback<Node*>& funcComplete,
                          const Callback<const QString&>& funcError = {}, bool bCaching = false);
    static void removeListenerFunctions(const QString& sImage, const Callback<Node*>& funcComplete);
};

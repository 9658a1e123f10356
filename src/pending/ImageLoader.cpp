/*
 * Shares one load among all who ask for the same path. A Picture collects requests while its
 * loader runs, then answers them together; while its node is known, later requests are answered at
 * once. The entry outlives the node, and a request that finds the node gone starts a new loader.
 */
#include "pending/ImageLoader.h"

#include "runtime/base/Single.h"
#include "runtime/display/Node.h"
#include "runtime/media/PictureLoader.h"

#include <QHash>

namespace {

struct Request {
    Callback<Node*> funcComplete;
    Callback<const QString&> funcError;
};

struct Picture : Object {
    void onLoaded(Node* node)
    {
        known = KnownPicture(node);
        // This strong reference keeps the node even when nobody shows it.
        if (bCaching)
            kept = node;
        loader = nullptr;
        // Holds the node until the last request is answered, with or without caching.
        const Ref<Node> held = node;
        for (const Request& request : std::exchange(requests, {}))
            request.funcComplete(known.show());
    }
    void onError(const QString& sError)
    {
        // Without a loader, the next request for this path tries again.
        loader = nullptr;
        for (const Request& request : std::exchange(requests, {}))
            request.funcError(sError);
    }

    Ref<PictureLoader> loader;
    std::vector<Request> requests;
    KnownPicture known;
    Ref<Node> kept;
    bool bCaching = false;
};

struct Pictures : Object {
    QHash<QString, Ref<Picture>> byPath;
};

} // namespace

void ImageLoader::loadImage(const QString& sImage, const Callback<Node*>& funcComplete,
                            const Callback<const QString&>& funcError, bool bCaching)
{
    Ref<Picture>& entry = single<Pictures>()->byPath[sImage];
    if (!entry)
        entry = make<Picture>();
    // A reference of its own, since a callback may add paths, and the hash may then move its
    // entries.
    const Ref<Picture> picture = entry;
    picture->bCaching = bCaching;
    if (const Ref<Node> node = picture->known.show())
        return funcComplete(node);
    // Queued before the loader starts, so that even an immediate answer reaches it.
    picture->requests.push_back({funcComplete, funcError});
    if (picture->loader)
        return;
    picture->loader = make<PictureLoader>();
    picture->loader->load(sImage, {picture.get(), &Picture::onLoaded}, {picture.get(), &Picture::onError});
}

void ImageLoader::removeListenerFunctions(const QString& sImage, const Callback<Node*>& funcComplete)
{
    // Unlike the [] operator, value() makes no entry for an unknown path.
    if (const Ref<Picture> picture = single<Pictures>()->byPath.value(sImage))
        std::erase_if(picture->requests, [&](const Request& request) { return request.funcComplete == funcComplete; });
}

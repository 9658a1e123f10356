#include "core/loader/ImageLoader.h"

#include "core/loader/AssetCacheManager.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/Node.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/time/Clock.h"

#include <QMap>

namespace {

// For how long a missing picture counts as missing, in milliseconds. After that the next request looks again: a logo
// that was just uploaded may need a while.
constexpr double MissingFor = 30'000;

struct Request {
    bool operator==(const Request&) const = default;

    Callback<Node*> funcComplete;
    Callback<const QString&> funcError;
};

class Picture : public Object {
public:
    explicit Picture(const QString& sImage) : _sImage(sImage) {}

    void request(const Request& request, bool bCaching)
    {
        _bCaching = bCaching;
        // Makes the node first: without bCaching, keep() may forget a picture that nobody shows.
        const Ref<Node> node = _known.makeNode();
        _known.keep(bCaching);
        if (node)
            return request.funcComplete(node);
        // Forgets the requests of callers that are gone, whose callbacks are empty.
        std::erase_if(_requests, [](const Request& other) { return !other.funcComplete && !other.funcError; });
        if (std::find(_requests.begin(), _requests.end(), request) == _requests.end())
            _requests.push_back(request);
        if (_bFailed && Clock::current().elapsedTime() - _nFailedAt < MissingFor)
            return tellError(u"Loading image "_s + _sImage + u" failed"_s);
        _bFailed = false;
        if (!_loader)
            load();
    }
    void withdraw(const Callback<Node*>& funcComplete)
    {
        std::erase_if(_requests, [&](const Request& request) { return request.funcComplete == funcComplete; });
        if (_requests.empty() && !_bCaching)
            _loader = nullptr;
    }
    void retry()
    {
        if (std::exchange(_bFailed, false) && !_requests.empty())
            load();
    }

    const KnownPicture& known() const { return _known; }

private:
    void load()
    {
        // Shows a packaged picture at once: if it came a frame later, all that it lies on would be painted twice.
        if (const Ref<Node> node = isPackaged(_sImage) ? packagedPicture(_sImage) : nullptr)
            return onLoaded(node);
        _loader = make<PictureLoader>();
        _loader->load(_sImage, {this, &Picture::onLoaded}, {this, &Picture::onError});
    }
    void onLoaded(Node* node)
    {
        // The picture is forgotten when no node shows it, so this one stays until all have theirs.
        const Ref<Node> held = node;
        _loader = nullptr;
        _known = KnownPicture(node);
        _known.keep(_bCaching);
        // Takes out one request after another, for each answer may end the wait of others.
        while (!_requests.empty()) {
            const Request request = _requests.back();
            _requests.pop_back();
            guard([&] { request.funcComplete(_known.makeNode()); });
        }
    }
    void onError(const QString& sError)
    {
        _loader = nullptr;
        _bFailed = true;
        _nFailedAt = Clock::current().elapsedTime();
        tellError(sError);
    }
    void tellError(const QString& sError)
    {
        // Leaves out requests that an earlier callback has withdrawn.
        for (const Request& request : std::vector(_requests)) {
            if (std::find(_requests.begin(), _requests.end(), request) != _requests.end())
                guard([&] { request.funcError(sError); });
        }
    }

    const QString _sImage;
    // Loads the picture; nullptr while nothing is loading.
    Ref<PictureLoader> _loader;
    // The loaded picture, as long as it is in memory.
    KnownPicture _known;
    // Those who wait for the picture. They stay here when it fails, since retry() may still bring it.
    std::vector<Request> _requests;
    bool _bCaching = false;
    bool _bFailed = false;
    double _nFailedAt = 0;
};

struct Pictures : Object {
    QMap<QString, Ref<Picture>> byPath;
};

} // namespace

void ImageLoader::loadImage(const QString& sImage, const Callback<Node*>& funcComplete,
                            const Callback<const QString&>& funcError, bool bCaching)
{
    Ref<Picture>& entry = single<Pictures>()->byPath[sImage];
    if (!entry)
        entry = make<Picture>(sImage);
    const Ref<Picture> picture = entry;
    picture->request({funcComplete, funcError}, bCaching || AssetCacheManager::getInstance()->cacheEnabled(sImage));
}

void ImageLoader::removeListenerFunctions(const QString& sImage, const Callback<Node*>& funcComplete)
{
    if (const Ref<Picture> picture = single<Pictures>()->byPath.value(sImage))
        picture->withdraw(funcComplete);
}

void ImageLoader::retryFailedImages()
{
    for (const Ref<Picture>& picture : single<Pictures>()->byPath)
        picture->retry();
}

QString ImageLoader::getCachedFiles()
{
    QString sFiles;
    const auto& byPath = single<Pictures>()->byPath;
    for (auto picture = byPath.cbegin(); picture != byPath.cend(); ++picture) {
        if (picture.value()->known())
            sFiles += picture.key() + u": "_s + QString::number(picture.value()->known().numShown()) + u'\n';
    }
    return sFiles;
}

#pragma once

#include "runtime/base/Callback.h"

#include <memory>

class AssetRequest;
class Bitmap;
class Node;
class SideWork;
struct Artwork;

// Returns the node that shows a PNG, a JPEG (both a BitmapNode) or an SVG (a Movie). For anything else it returns
// nullptr and says why.
Ref<Node> pictureFrom(const QByteArray& data, QString* error = nullptr);
// Returns a picture of the package, at once; nullptr for a path that leads elsewhere.
Ref<Node> packagedPicture(const QString& path);
bool isPackaged(const QString& path);

// Shows a loaded picture once more, without reading it again, for as long as some node still shows it or it is kept.
class KnownPicture {
public:
    KnownPicture() = default;
    explicit KnownPicture(const Node* picture);

    // Returns a new node that shows the picture; nullptr when the picture is forgotten.
    Ref<Node> show() const;
    explicit operator bool() const;

    // Holds the picture even while no node shows it, or holds it no longer.
    void keep(bool keep);
    // Returns the number of places in which the picture is shown.
    int numShown() const;

private:
    std::weak_ptr<const Artwork> _artwork;
    std::shared_ptr<const Artwork> _keptArtwork;
    Weak<Bitmap> _bitmap;
    Ref<Bitmap> _keptBitmap;
};

// Loads one picture after another, whatever the ending of its path says. Each load makes a node of its own, which
// belongs to whoever takes it. The picture never arrives inside the call; only the one asked for last does, and nothing
// after stop(). What comes from outside is read on a second thread.
class PictureLoader : public Object {
public:
    PictureLoader();
    ~PictureLoader() override;

    void load(const QString& path, const Callback<Node*>& onLoaded, const Callback<const QString&>& onError = {});
    void stop();

private:
    void onPackagedData(const QByteArray& data);
    void onOutsideData(const QByteArray& data);
    void tell(Node* picture, const QString& error);

    QString _path;
    Ref<AssetRequest> _request;
    // Reads a picture from outside.
    Ref<SideWork> _reading;
    Callback<Node*> _onLoaded;
    Callback<const QString&> _onError;
};

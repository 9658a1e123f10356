#pragma once

#include "runtime/base/Callback.h"

#include <memory>

class AssetRequest;
class Bitmap;
class Node;
class SideWork;
struct Artwork;

// Returns a node that shows the picture: a BitmapNode for a PNG or a JPEG, a Movie for an SVG. For anything else it
// returns nullptr and says why.
Ref<Node> pictureFrom(const QByteArray& data, QString* error = nullptr);
// Returns a photo of the player's own as a PNG of at most that many pixels on a side, and that many bytes. It holds the
// picture alone: the photo also tells when and where it was taken. Returns an empty array if the file is no PNG or JPEG,
// or too large. May be called on a second thread.
QByteArray smallPngOf(const QByteArray& photo, int mostSide, qsizetype mostBytes);
// Returns a picture that is built into the program, at once; nullptr for a path that leads elsewhere.
Ref<Node> packagedPicture(const QString& path);
// Whether the path leads to a file that is built into the program.
bool isPackaged(const QString& path);

// Remembers a loaded picture, to show it once more without reading it again. It is forgotten when no node shows it any
// more, unless it is kept.
class KnownPicture {
public:
    KnownPicture() = default;
    explicit KnownPicture(const Node* picture);

    // Returns a new node that shows the picture; nullptr when the picture is forgotten.
    Ref<Node> makeNode() const;
    explicit operator bool() const;

    // Sets whether the picture is kept even while no node shows it.
    void keep(bool keep);
    // Returns the number of places in which the picture is shown.
    int numShown() const;

private:
    std::weak_ptr<const Artwork> _artwork;
    std::shared_ptr<const Artwork> _keptArtwork;
    Weak<Bitmap> _bitmap;
    Ref<Bitmap> _keptBitmap;
};

// Loads one picture after another, and makes a new node for each. The file's content tells what it is, not the ending
// of its path. The picture arrives in a later turn, never inside load(). A new load() or stop() drops the one before.
// Files from outside the package are read on a second thread.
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

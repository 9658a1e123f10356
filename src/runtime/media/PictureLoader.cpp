#include "runtime/media/PictureLoader.h"

#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/media/Artwork.h"
#include "runtime/media/AssetLocation.h"
#include "runtime/media/AssetRequest.h"
#include "runtime/media/DeadlyPictures.h"
#include "runtime/media/Movie.h"
#include "runtime/media/PixelFile.h"
#include "runtime/media/SvgReader.h"
#include "runtime/net/KeptFiles.h"
#include "runtime/time/SideWork.h"
#include "runtime/window/Device.h"

#include <QBuffer>
#include <QCache>
#include <QFile>
#include <QImageReader>

namespace {

// Reads a picture, and makes it smaller if a side has more pixels than that. Returns a null image and says why if it
// can't be read.
QImage decoded(PixelFile& file, int mostSide, QString& error)
{
    QBuffer buffer(&file.bytes);
    buffer.open(QIODevice::ReadOnly);
    QImageReader reader(&buffer, file.format);
    reader.setAutoDetectImageFormat(false);
    // Turns photos as their files say.
    reader.setAutoTransform(true);
    if (std::max(file.size.width(), file.size.height()) > mostSide)
        reader.setScaledSize(file.size.scaled(mostSide, mostSide, Qt::KeepAspectRatio).expandedTo({1, 1}));
    const QImage image = reader.read().convertToFormat(QImage::Format_ARGB32_Premultiplied);
    if (image.isNull())
        error = reader.errorString();
    return image;
}

// The picture of a file. It is read without anything that belongs to the main thread, for it may be read on another.
struct Picture {
    explicit Picture(const QByteArray& data)
    {
        if (PixelFile::formatOf(data))
            decode(data);
        else
            artwork = readSvg(data, &error);
    }

    QImage image;
    std::shared_ptr<const Artwork> artwork;
    QString error;

private:
    void decode(const QByteArray& data)
    {
        std::optional<PixelFile> file = PixelFile::checked(data, error);
        if (file)
            image = decoded(*file, Bitmap::MaxSide, error);
    }
};

// Returns the drawings that were read lately, by the data of their files. The same ones come again with each screen,
// and finding one is quicker than reading it.
QCache<QByteArray, Artwork>& knownArtwork()
{
    constexpr int MostBytes = 8'000'000;
    // Never destroyed: at the program's end its pictures could need what is gone already.
    static auto* const known = new QCache<QByteArray, Artwork>(MostBytes);
    return *known;
}

// Returns a new node for a drawing that was read before; nullptr for a new one. The artwork is copied, since
// KnownPicture counts the nodes that share one.
Ref<Node> knownDrawing(const QByteArray& data)
{
    const Artwork* const artwork = PixelFile::formatOf(data) ? nullptr : knownArtwork().object(data);
    return artwork ? make<Movie>(std::make_shared<Artwork>(*artwork)) : Ref<Movie>();
}

// Returns a new node for a picture that was just read, and remembers it if it is a drawing. Returns nullptr if there is
// no picture.
Ref<Node> nodeOf(const Picture& picture, const QByteArray& data)
{
    if (!picture.image.isNull())
        return make<BitmapNode>(make<Bitmap>(picture.image));
    if (!picture.artwork)
        return nullptr;
    knownArtwork().insert(data, new Artwork(*picture.artwork), data.size());
    return make<Movie>(picture.artwork);
}

} // namespace

Ref<Node> pictureFrom(const QByteArray& data, QString* error)
{
    if (error)
        error->clear();
    if (const Ref<Node> known = knownDrawing(data))
        return known;
    const Picture picture(data);
    if (error)
        *error = picture.error;
    return nodeOf(picture, data);
}

QByteArray smallPngOf(const QByteArray& photo, int mostSide, qsizetype mostBytes)
{
    QString error;
    std::optional<PixelFile> file =
        PixelFile::formatOf(photo) ? PixelFile::checked(photo, error, PixelFile::MostOfPhoto) : std::nullopt;
    QImage image = file ? decoded(*file, mostSide, error) : QImage();
    QByteArray png;
    while (!image.isNull()) {
        // Takes the pixels only, without the notes of the file.
        png = pngOf({image.constBits(), image.width(), image.height(), image.bytesPerLine(), image.format()});
        if (png.size() <= mostBytes)
            break;
        image = image.scaled(image.size() / 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    }
    return png;
}

Ref<Node> packagedPicture(const QString& path)
{
    QFile file(assetLocation(path));
    if (file.open(QIODevice::ReadOnly))
        return pictureFrom(file.readAll());
    reportLack(u"The package has no \"%1\""_s.arg(path));
    return nullptr;
}

bool isPackaged(const QString& path)
{
    const QString location = assetLocation(path);
    return location.startsWith(u':') && QFile::exists(location);
}

KnownPicture::KnownPicture(const Node* picture)
{
    if (const auto* movie = as<const Movie>(picture))
        _artwork = movie->artwork();
    else if (const auto* bitmap = as<const BitmapNode>(picture))
        _bitmap = bitmap->bitmap();
}

Ref<Node> KnownPicture::makeNode() const
{
    if (const auto artwork = _artwork.lock())
        return make<Movie>(artwork);
    return _bitmap ? make<BitmapNode>(Ref(_bitmap.get())) : Ref<BitmapNode>();
}

KnownPicture::operator bool() const { return _bitmap || !_artwork.expired(); }

void KnownPicture::keep(bool keep)
{
    _keptArtwork = keep ? _artwork.lock() : nullptr;
    _keptBitmap = keep ? _bitmap.get() : nullptr;
}

int KnownPicture::numShown() const
{
    return _bitmap ? _bitmap->numShown() : int(_artwork.use_count()) - (_keptArtwork ? 1 : 0);
}

PictureLoader::PictureLoader() : _request(make<AssetRequest>()) {}
PictureLoader::~PictureLoader() { stop(); }

void PictureLoader::load(const QString& path, const Callback<Node*>& onLoaded, const Callback<const QString&>& onError)
{
    stop();
    _path = path;
    _onLoaded = onLoaded;
    _onError = onError;
    _request->start(path, {this, isPackaged(path) ? &PictureLoader::onPackagedData : &PictureLoader::onOutsideData},
                    onError);
}

void PictureLoader::stop()
{
    _request->stop();
    if (_reading)
        _reading->stop();
    _reading = nullptr;
}

void PictureLoader::onPackagedData(const QByteArray& data)
{
    QString error;
    const Ref<Node> picture = pictureFrom(data, &error);
    tell(picture, error);
}

void PictureLoader::onOutsideData(const QByteArray& data)
{
    if (DeadlyPictures::has(data)) {
        KeptFiles::forget(_path);
        return tell(nullptr, u"The client has not survived this picture"_s);
    }
    const auto finish = [=, this](const Ref<Node>& node, const QString& error) {
        DeadlyPictures::acquit(data);
        // A drawing that can be read is whole, while of a photo half may be missing.
        const bool isWhole = as<Movie>(node);
        // A file without a picture is not kept on the phone, so that the next load asks the server again.
        if (node)
            _request->keep(isWhole);
        else
            KeptFiles::forget(_path);
        tell(node, error);
    };
    if (const Ref<Node> known = knownDrawing(data))
        return finish(known, {});
    const auto picture = std::make_shared<std::optional<Picture>>();
    const auto onRead = [=] {
        // Takes the picture out of the work, so that nothing of it is destroyed on the second thread.
        const Picture read = std::exchange(*picture, std::nullopt).value();
        finish(nodeOf(read, data), read.error);
    };
    const auto tryOut = [=] {
        const DeadlyPictures::Trial trial(data);
        picture->emplace(data);
        // Paints a drawing here first, where it holds up no frame.
        if (const auto& artwork = (*picture)->artwork)
            Movie::tryOut(*artwork);
    };
    _reading = SideWork::start(tryOut, {this, onRead});
}

void PictureLoader::tell(Node* picture, const QString& error)
{
    if (picture)
        _onLoaded(picture);
    else
        _onError(error);
}

#include "runtime/media/PictureLoader.h"

#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/media/Artwork.h"
#include "runtime/media/AssetLocation.h"
#include "runtime/media/AssetRequest.h"
#include "runtime/media/Movie.h"
#include "runtime/media/SvgReader.h"

#include <QBuffer>
#include <QCache>
#include <QFile>
#include <QImageReader>

namespace {

// Only these two, whatever else the platform could decode.
const char* pixelFormat(const QByteArray& data)
{
    return data.startsWith("\x89PNG") ? "png" : data.startsWith("\xFF\xD8\xFF") ? "jpeg" : nullptr;
}

QImage decoded(const QByteArray& data, const char* format, QString& error)
{
    QBuffer buffer(const_cast<QByteArray*>(&data));
    buffer.open(QIODevice::ReadOnly);
    QImageReader reader(&buffer, format);
    reader.setAutoDetectImageFormat(false);
    // Photos say which way is up.
    reader.setAutoTransform(true);
    const QSize size = reader.size();
    if (std::max(size.width(), size.height()) > Bitmap::MaxSide)
        reader.setScaledSize(size.scaled(Bitmap::MaxSide, Bitmap::MaxSide, Qt::KeepAspectRatio));
    const QImage image = reader.read();
    error = image.isNull() ? reader.errorString() : QString();
    return image;
}

// The same drawings come again with each screen, and to read one takes longer than to find it. A copy, so that it is known who
// still shows the other.
std::shared_ptr<const Artwork> artworkFrom(const QByteArray& data, QString& error)
{
    constexpr int Budget = 8'000'000;
    // Never destroyed: its pictures may go into what has ended before.
    static auto* const known = new QCache<QByteArray, Artwork>(Budget);
    if (const Artwork* const artwork = known->object(data))
        return std::make_shared<Artwork>(*artwork);
    const std::shared_ptr<const Artwork> artwork = readSvg(data, &error);
    if (artwork)
        known->insert(data, new Artwork(*artwork), data.size());
    return artwork;
}

} // namespace

Ref<Node> pictureFrom(const QByteArray& data, QString* error)
{
    QString reason;
    Ref<Node> picture;
    if (const char* format = pixelFormat(data)) {
        const QImage image = decoded(data, format, reason);
        if (!image.isNull())
            picture = make<BitmapNode>(make<Bitmap>(image));
    } else if (const auto artwork = artworkFrom(data, reason)) {
        picture = make<Movie>(artwork);
    }
    if (error)
        *error = reason;
    return picture;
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

Ref<Node> KnownPicture::show() const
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
PictureLoader::~PictureLoader() = default;

void PictureLoader::load(const QString& path, const Callback<Node*>& onLoaded, const Callback<const QString&>& onError)
{
    _onLoaded = onLoaded;
    _onError = onError;
    _request->start(path, {this, &PictureLoader::onData}, onError);
}

void PictureLoader::stop() { _request->stop(); }

void PictureLoader::onData(const QByteArray& data)
{
    QString error;
    if (const Ref<Node> picture = pictureFrom(data, &error))
        _onLoaded(picture);
    else
        _onError(error);
}

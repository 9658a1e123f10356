#include "runtime/display/BitmapNode.h"
#include "runtime/media/Artwork.h"
#include "runtime/media/AssetLocation.h"
#include "runtime/media/Movie.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/media/PixelFile.h"
#include "runtime/media/SvgReader.h"
#include "runtime/time/Clock.h"

#include "MediaServer.h"

#include <QBuffer>
#include <QtEndian>

#include <gtest/gtest.h>

namespace {

QByteArray bitmapFile(const char* format, int width, int height)
{
    QImage image(width, height, QImage::Format_RGB32);
    image.fill(Qt::red);
    QBuffer buffer;
    image.save(&buffer, format);
    return buffer.data();
}

// Writes another size into the head of a picture. It stands so many bytes behind the mark with which the head begins.
QByteArray withSize(QByteArray file, const QByteArray& mark, qsizetype distance, const QByteArray& size)
{
    return file.replace(file.indexOf(mark) + distance, size.size(), size);
}

// Returns a few bytes that ask for 12,000 x 12,000 pixels.
QByteArray hugePng()
{
    const quint32 side = qToBigEndian(quint32(12'000));
    return withSize(bitmapFile("png", 8, 8), "IHDR", 4,
                    QByteArray(reinterpret_cast<const char*>(&side), 4).repeated(2));
}

// Returns a small picture whose head names this size.
QByteArray jpegOf(quint16 width, quint16 height)
{
    const quint16 size[] = {qToBigEndian(height), qToBigEndian(width)};
    return withSize(bitmapFile("jpeg", 8, 8), "\xFF\xC0", 5, QByteArray(reinterpret_cast<const char*>(size), 4));
}

// Adds a note that unpacks to 50 MB.
QByteArray withPackedNotes(const QByteArray& png)
{
    constexpr qsizetype BehindTheHead = 33;
    // qCompress() begins with the size of its data, which a PNG doesn't have there.
    const QByteArray note = "a" + QByteArray(2, '\0') + qCompress(QByteArray(50'000'000, ' ')).mid(4);
    const quint32 size = qToBigEndian(quint32(note.size()));
    return QByteArray(png).insert(
        BehindTheHead, QByteArray(reinterpret_cast<const char*>(&size), 4) + "zTXt" + note + QByteArray(4, '\0'));
}

// Repeats the data of the picture, each time for a decoder to work through.
QByteArray inManyScans(QByteArray jpeg)
{
    const qsizetype scan = jpeg.indexOf("\xFF\xDA");
    return jpeg.insert(scan, jpeg.mid(scan, jpeg.size() - 2 - scan).repeated(1000));
}

// Adds the head of a small picture at the end. A decoder has made room for the size in the first head by then, so a
// check must not go by the last one.
QByteArray withASecondHead(QByteArray png)
{
    constexpr qsizetype Signature = 8, Head = 25, End = 12;
    return png.insert(png.size() - End, bitmapFile("png", 8, 8).mid(Signature, Head));
}

// Repeats the data of the picture behind a mark that has no length. The next bytes look like one, and a check that
// skipped so many would miss the data. A decoder reads all of them.
QByteArray withHiddenScans(QByteArray jpeg)
{
    const qsizetype scan = jpeg.indexOf("\xFF\xDA"), end = jpeg.size() - 2;
    return jpeg.insert(end, "\xFF\x02\x7F\xF0" + jpeg.mid(scan, end - scan).repeated(1000));
}

// Adds up the painted areas. Where shapes lie over each other, each of them counts.
double areaPaintedBy(const Artwork& artwork)
{
    double area = 0;
    for (const ArtworkLayer& layer : artwork.layers) {
        area += layer.paintedBounds.width() * layer.paintedBounds.height();
        for (const ArtworkItem& item : layer.items)
            area += item.path.boundingRect().width() * item.path.boundingRect().height();
    }
    for (const auto& part : artwork.parts)
        area += part->scaleX * part->scaleY * areaPaintedBy(*part);
    return area;
}

// Notes what arrives, in order.
struct Owner : Object {
    Ref<PictureLoader> loader = make<PictureLoader>();
    QStringList log;

    void load(const QString& path) { loader->load(path, {this, &Owner::onLoaded}, {this, &Owner::onError}); }
    void onLoaded(Node* picture)
    {
        log.append(u"%1x%2"_s.arg(picture->width()).arg(picture->height()));
        // As an element does that ends when its picture has come.
        loader = nullptr;
    }
    void onError(const QString& reason)
    {
        EXPECT_FALSE(reason.isEmpty());
        log.append(u"error"_s);
    }
};

} // namespace

TEST(AssetLocation, StaysWithinThePackage)
{
    const std::pair<QString, QString> cases[] = {
        {u"icons/star.swf"_s, u":/assets/icons/star"_s},
        {u"gfx/2D/icons\\Star.swf?reload=1"_s, u":/assets/icons/Star"_s},
        {u"sfx/sounds/coin.mp3"_s, u":/assets/sounds/coin"_s},
        {u"v1.2/plain"_s, u":/assets/v1.2/plain"_s},
        {u"https://media/a.swf?b=c"_s, u"https://media/a.swf?b=c"_s},
        {u"../secret.svg"_s, {}},
        {u"icons\\..\\..\\secret"_s, {}},
        {u"/etc/passwd"_s, {}},
        {u"C:/secret"_s, {}},
        {u"file:///etc/passwd"_s, {}},
        {u":/fonts/tahoma.ttf"_s, {}},
        {{}, {}},
    };
    for (const auto& [path, location] : cases)
        EXPECT_EQ(assetLocation(path), location) << path.toStdString();
}

TEST(Picture, IsReadByItsContent)
{
    for (const char* format : {"png", "jpeg"}) {
        const Ref<Node> photo = pictureFrom(bitmapFile(format, 30, 20));
        ASSERT_TRUE(as<BitmapNode>(photo));
        EXPECT_EQ(photo->drawnSize(), QSizeF(30, 20));
        // A larger picture is scaled down to the greatest width that a Bitmap may have.
        EXPECT_EQ(pictureFrom(bitmapFile(format, 4000, 1000))->drawnSize(), QSizeF(2880, 720));
    }
    EXPECT_TRUE(as<Movie>(pictureFrom("<?xml version='1.0'?><svg width='1' height='1'/>")));
}

TEST(Picture, ThatIsNoneSaysWhy)
{
    // Groups within groups, groups that double the one before, a long path that is used often, and entities: a few
    // bytes that would take hours or gigabytes.
    const QByteArray deep = QByteArray("<g>").repeated(100) + QByteArray("</g>").repeated(100);
    QByteArray wide = "<g id='a0'><path d='M0 0h1v1z'/></g>";
    for (int i = 1; i < 40; ++i)
        wide += u"<g id='a%1'><use href='#a%2'/><use href='#a%2'/></g>"_s.arg(i).arg(i - 1).toUtf8();
    const QByteArray heavy = "<path id='p' d='M0 0" + QByteArray("l1 1").repeated(100'000) + "'/>" +
                             QByteArray("<use href='#p'/>").repeated(10'000);
    const QByteArray entities =
        "<!DOCTYPE svg [<!ENTITY a 'aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa'>"
        "<!ENTITY b '&a;&a;&a;&a;&a;&a;&a;&a;&a;&a;'><!ENTITY c '&b;&b;&b;&b;&b;&b;&b;&b;&b;&b;'>]>";
    for (const QByteArray& data :
         {QByteArray(), QByteArray("GIF89a"), QByteArray("<html/>"), QByteArray("<svg><g></svg>"),
          bitmapFile("png", 30, 20).left(60), "<svg>" + deep + "</svg>", "<svg>" + wide + "</svg>",
          "<svg>" + heavy + "</svg>", entities + "<svg><text>&c;</text></svg>"}) {
        QString error;
        EXPECT_FALSE(pictureFrom(data, &error)) << data.left(80).toStdString();
        EXPECT_FALSE(error.isEmpty());
    }
}

// Logos and faces come from other players, and over connections that anybody can read and change.
TEST(Picture, CostsNoMoreThanALargeHonestOne)
{
    const struct {
        const char* name;
        QByteArray file;
        // The pixels that are decoded, each counted as often as that happens; 0 if the file is refused.
        double pixels;
        qsizetype mostBytes;
    } cases[] = {
        {"a logo", bitmapFile("png", 2000, 2000), 4e6, 100'000},
        {"a photo", bitmapFile("jpeg", 2000, 2000), 4e6, 100'000},
        {"a large PNG", hugePng(), 0, 0},
        {"a large JPEG", jpegOf(12'000, 12'000), 0, 0},
        {"packed notes", withPackedNotes(bitmapFile("png", 64, 64)), 64 * 64, 1000},
        {"many scans", inManyScans(bitmapFile("jpeg", 1000, 1000)), 0, 0},
        {"a second head", withASecondHead(hugePng()), 0, 0},
        {"hidden scans", withHiddenScans(bitmapFile("jpeg", 8, 8)), 0, 0},
        {"a photo with a film behind it", bitmapFile("jpeg", 8, 8) + QByteArray("\xFF\xDA\x01").repeated(1000), 64,
         10'000},
    };
    for (const auto& c : cases) {
        QString reason;
        const auto checked = PixelFile::checked(c.file, reason);
        const double pixels = checked ? double(checked->size.width()) * checked->size.height() * checked->scans : 0;
        EXPECT_EQ(pixels, c.pixels) << c.name;
        EXPECT_LE(checked ? checked->bytes.size() : 0, c.mostBytes) << c.name;
        EXPECT_EQ(bool(pictureFrom(c.file)), c.pixels > 0) << c.name;
    }
}

// What a phone takes today becomes a logo, upright and without a word about when or where it was taken.
TEST(Picture, OfThePlayersOwnIsMadeSmall)
{
    constexpr int MostSide = 100;
    constexpr qsizetype MostBytes = 10'000;
    // The camera lay on its side: the picture must be turned to the right.
    const QByteArray turned(
        "\xFF\xE1\0\x22"
        "Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0\0",
        36);
    QImage wide(400, 200, QImage::Format_ARGB32), noise(100, 100, QImage::Format_RGB32);
    wide.fill(0x80FF0000);
    wide.setText(u"Comment"_s, u"Behind our house"_s);
    for (int i = 0; i < 100 * 100; ++i)
        noise.setPixel(i % 100, i / 100, i * 2'654'435'769u >> 8);
    const auto fileOf = [](const QImage& image, const char* format) {
        QBuffer buffer;
        image.save(&buffer, format);
        return buffer.data();
    };
    const struct {
        const char* name;
        QByteArray file;
        QSize size;
        int alpha;
    } cases[] = {
        {"a photo", fileOf(wide, "jpeg").insert(2, turned), {50, 100}, 0xFF},
        {"a drawing", fileOf(wide, "png"), {100, 50}, 0x80},
        {"a line", bitmapFile("png", 4000, 2), {100, 1}, 0xFF},
        {"too many bytes", fileOf(noise, "png"), {50, 50}, 0xFF},
    };
    for (const auto& c : cases) {
        const QByteArray png = smallPngOf(c.file, MostSide, MostBytes);
        const QImage image = QImage::fromData(png, "png");
        EXPECT_EQ(image.size(), c.size) << c.name;
        EXPECT_EQ(qAlpha(image.pixel(0, 0)), c.alpha) << c.name;
        EXPECT_LE(png.size(), MostBytes) << c.name;
        EXPECT_EQ(image.text(), u"") << c.name;
    }
    for (const QByteArray& file : {hugePng(), QByteArray("<svg width='1' height='1'/>")})
        EXPECT_TRUE(smallPngOf(file, MostSide, MostBytes).isEmpty());
}

// A broken file may name any length for its parts. A phone with 32 bits must not add it up to a place that it has passed.
TEST(Picture, EndsWhereAPartIsLongerThanTheFile)
{
    for (const char* const length : {"\x80\x00\x00\x00", "\xFF\xFF\xFF\xF4"}) {
        const QByteArray file = QByteArray("\x89PNG\r\n\x1A\n") + QByteArray(length, 4) + "IDAT" + QByteArray(20, ' ');
        EXPECT_FALSE(pictureFrom(file));
    }
}

TEST(Picture, IsPaintedOverNoOftenerThanAnHonestOne)
{
    const auto repeated = [](const QByteArray& first, int times) {
        QByteArray text = "<svg width='100' height='100'><defs><g id='a0'>" + first + "</g>";
        for (int i = 1; i <= times; ++i)
            text += u"<g id='a%1'>%2</g>"_s.arg(i).arg(u"<use href='#a%1'/>"_s.arg(i - 1).repeated(10)).toUtf8();
        return text + u"</defs><use href='#a%1'/></svg>"_s.arg(times).toUtf8();
    };
    const struct {
        const char* name;
        QByteArray file;
        bool isShown;
    } cases[] = {
        {"a disc", repeated("<circle cx='50' cy='50' r='50'/>", 0), true},
        {"ten discs", repeated("<circle cx='50' cy='50' r='50'/>", 1), true},
        {"it repeats itself", repeated("<circle cx='50' cy='50' r='50'/>", 4), false},
        {"it repeats its clips", repeated("<circle cx='50' cy='50' r='1' clip-path='url(#a0)'/>", 5), false},
        {"it covers the screen", "<svg width='1' height='1'><rect x='-500' y='-500' width='1000' height='1000'/></svg>",
         false},
    };
    // A picture may paint over its whole area 200 times.
    constexpr double Most = 200 * 100 * 100;
    for (const auto& c : cases) {
        const auto artwork = readSvg(c.file);
        EXPECT_EQ(bool(artwork), c.isShown) << c.name;
        EXPECT_LE(artwork ? areaPaintedBy(*artwork) : 0, Most) << c.name;
    }
}

TEST(Picture, LooksAtNothingOutsideItself)
{
    const Ref<Node> picture = pictureFrom(
        "<!DOCTYPE svg [<!ENTITY file SYSTEM 'file:///etc/hostname'>]><svg>"
        "<text y='20'>&file;</text><use href='file:///a.svg#b'/><image href='a.png'/>"
        "<rect width='9' height='9' fill='url(b.svg#c)'/></svg>");
    ASSERT_TRUE(picture);
    EXPECT_TRUE(picture->bounds().isEmpty());
}

TEST(PictureLoader, BringsOnlyWhatWasAskedForLast)
{
    ManualClock clock;
    const auto owner = make<Owner>();
    owner->load(u"no/such.swf"_s);
    owner->load(u"icons/lock_open.swf"_s);
    // Nothing arrives before the next turn, not even from the package.
    EXPECT_TRUE(owner->log.isEmpty());
    clock.advance(0);
    EXPECT_EQ(owner->log.size(), 1);
    EXPECT_FALSE(owner->log.contains(u"error"_s));

    const auto other = make<Owner>();
    other->load(u"no/such.swf"_s);
    clock.advance(0);
    EXPECT_EQ(other->log, QStringList(u"error"_s));
    other->load(u"icons/lock_open.swf"_s);
    other->loader->stop();
    clock.advance(0);
    EXPECT_EQ(other->log.size(), 1);
}

TEST(PictureLoader, LoadsOverHttp)
{
    MediaServer server;
    server.files = {{u"a.swf"_s, bitmapFile("png", 30, 20)}, {u"b.swf"_s, "<svg width='7' height='5'/>"}};
    const auto owner = make<Owner>(), other = make<Owner>();
    owner->load(server.url(u"a.swf"_s));
    owner->load(server.url(u"b.swf"_s));
    other->load(server.url(u"c.swf"_s));
    EXPECT_TRUE(waitUntil([&] { return !owner->log.isEmpty() && !other->log.isEmpty(); }));
    EXPECT_EQ(owner->log, QStringList(u"7x5"_s));
    EXPECT_EQ(other->log, QStringList(u"error"_s));
}

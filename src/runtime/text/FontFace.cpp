#include "runtime/text/FontFace.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/text/TextFormat.h"

#include <QFile>
#include <QFontDatabase>
#include <QRawFont>
#include <QtEndian>

namespace {

// Marks a font as semi-bold. Tahoma's free bold face has the widths of bold letters but thin outlines. Once it passes
// for semi-bold, the font engine thickens it where bold is asked for. The numbers are offsets in an OpenType file.
void passForSemiBold(QByteArray& font)
{
    constexpr int Directory = 12, Entry = 16;
    const int tables = qFromBigEndian<quint16>(font.constData() + 4);
    for (int i = 0; i < tables; ++i) {
        const char* entry = font.constData() + Directory + i * Entry;
        if (QByteArrayView(entry, 4) != "OS/2")
            continue;
        char* table = font.data() + qFromBigEndian<quint32>(entry + 8);
        char* weight = table + 4;
        char* flags = table + 62;
        constexpr quint16 Bold = 0x20;
        qToBigEndian<quint16>(QFont::DemiBold, weight);
        qToBigEndian<quint16>(qFromBigEndian<quint16>(flags) & ~Bold, flags);
        return;
    }
}

void registerFonts()
{
    for (const QString& name : {u"tahoma"_s, u"tahomabd"_s, u"LiberationSans-Regular"_s, u"LiberationSans-Bold"_s}) {
        QFile file(u":/fonts/"_s + name + u".ttf"_s);
        QByteArray font = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
        if (name == u"tahomabd"_s && !font.isEmpty())
            passForSemiBold(font);
        if (QFontDatabase::addApplicationFontFromData(font) < 0)
            reportError(u"Font missing: "_s + name);
    }
}

QFont fontOf(const TextFormat& format)
{
    QFont font(format.family == u"Arial"_s ? u"Liberation Sans"_s : format.family);
    font.setPixelSize(std::max(1, format.size));
    font.setBold(format.bold);
    font.setItalic(format.italic);
    font.setHintingPreference(format.hinted ? QFont::PreferVerticalHinting : QFont::PreferNoHinting);
    return font;
}

// Returns the emoji fonts of the system; an empty list where it has none.
QStringList emojiFamilies()
{
    QStringList known = {u"Noto Color Emoji"_s, u"Apple Color Emoji"_s};
    const QStringList all = QFontDatabase::families();
    known.removeIf([&](const QString& family) { return !all.contains(family); });
    return known;
}

FontFace makeFace(const TextFormat& format)
{
    [[maybe_unused]] static const bool once = (registerFonts(), true);

    FontFace face;
    face.alone = face.withOthers = fontOf(format);
    // Emoji fonts come before the system's other fonts: if one of those drew a hand, its skin colour would stand beside
    // it.
    static const QStringList emoji = emojiFamilies();
    face.withOthers.setFamilies(face.alone.families() + emoji);
    face.withOthers.setStyleStrategy(QFont::NoSubpixelAntialias);
    face.alone.setStyleStrategy(QFont::StyleStrategy(QFont::NoSubpixelAntialias | QFont::NoFontMerging));

    const QRawFont font = QRawFont::fromFont(face.alone);
    for (std::size_t code = 0; code < face.latin.size(); ++code) {
        const QChar letter = char16_t(code);
        face.latin[code] = !letter.isPrint() || font.supportsCharacter(letter);
    }

    // Reads the height of a line from the font's own tables, since Qt returns that of letters without their accents.
    constexpr int Ascent = 4, Descent = 6, UnitsOfSize = 18;
    const QByteArray table = font.fontTable("hhea");
    const QByteArray head = font.fontTable("head");
    if (table.size() < Descent + 2 || head.size() < UnitsOfSize + 2)
        return face;
    const double unit = format.size / double(qFromBigEndian<quint16>(head.constData() + UnitsOfSize));
    face.ascent = std::round(qFromBigEndian<qint16>(table.constData() + Ascent) * unit);
    face.descent = std::round(-qFromBigEndian<qint16>(table.constData() + Descent) * unit);
    return face;
}

class FontFaces : public Object {
public:
    const FontFace& of(const TextFormat& format)
    {
        const auto found = std::find_if(_entries.begin(), _entries.end(), [&](const auto& entry) {
            const TextFormat& made = entry->format;
            return made.size == format.size && made.bold == format.bold && made.italic == format.italic &&
                   made.hinted == format.hinted && made.family == format.family;
        });
        if (found != _entries.end())
            return (*found)->face;
        _entries.push_back(std::make_unique<Entry>(Entry{format, makeFace(format)}));
        return _entries.back()->face;
    }

private:
    struct Entry {
        TextFormat format;
        FontFace face;
    };
    std::vector<std::unique_ptr<Entry>> _entries;
};

// Whether all embedded fonts have the sign, or the layout can do without a glyph for it.
bool isCommonSign(char16_t code)
{
    switch (code) {
    case 0x2013: // dashes, quotation marks, bullet, dots
    case 0x2014:
    case 0x2018:
    case 0x2019:
    case 0x201A:
    case 0x201C:
    case 0x201D:
    case 0x201E:
    case 0x2022:
    case 0x2026:
    case 0x2028: // line separator
    case 0x202F: // narrow no-break space
    case 0x2060: // word joiner
    case 0x20AC: // euro
        return true;
    default:
        return false;
    }
}

} // namespace

const FontFace& FontFace::of(const TextFormat& format) { return single<FontFaces>()->of(format); }

FontFace FontFace::makeOwn(const TextFormat& format) { return makeFace(format); }

const QFont& FontFace::fontFor(QStringView text) const
{
    const auto isCommon = [this](QChar character) {
        const char16_t code = character.unicode();
        return code < latin.size() ? latin[code] : isCommonSign(code);
    };
    return std::all_of(text.begin(), text.end(), isCommon) ? alone : withOthers;
}

#include "support/Record.h"

#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "gamehost/Witness.h"
#include "runtime/base/Error.h"
#include "runtime/display/Stage.h"

#include <QCoreApplication>
#include <QDir>
#include <QImage>
#include <QRegularExpression>

namespace {

struct Record {
    // The file's place below the folder of all records.
    QString place;
    QFile file;
    QStringList seen;
};

std::optional<Record> current;

// Describes how a node looks; a null string for one that only holds others.
QString lookOf(const Node& node)
{
    if (const QString text = node.shownText(); !text.isEmpty())
        return u'"' + text + u'"';
    if (const auto* image = as<const GUIImage>(&node))
        return u"picture "_s + image->sImage();
    if (const auto* movie = as<const GUIMovie>(&node))
        return u"picture "_s + movie->sMovie();
    if (const auto* box = as<const GUICheckBox>(&node))
        return box->bIsSelected() ? u"box with a tick"_s : u"box without a tick"_s;
    if (const auto* button = as<const GUIButtonBehavior>(&node))
        return button->bEnabled() ? u"button"_s : u"button, off"_s;
    return {};
}

void addSeen(const Node& node, QStringList& seen)
{
    if (!node.visible() || node.alpha() == 0)
        return;
    if (const QString look = lookOf(node); !look.isEmpty()) {
        const QRectF box = node.bounds(nullptr);
        if (box.intersects(QRectF({}, Stage::getInstance()->size())))
            seen.append(u"%1  at %2,%3  %4x%5"_s.arg(look)
                            .arg(std::lround(box.x()))
                            .arg(std::lround(box.y()))
                            .arg(std::lround(box.width()))
                            .arg(std::lround(box.height())));
    }
    if (const auto* const sprite = as<const Sprite>(&node)) {
        for (int i = 0; i < sprite->numChildren(); ++i)
            addSeen(*sprite->childAt(i), seen);
    }
}

// Returns the lines of the first list that the second one lacks.
QStringList without(const QStringList& lines, const QStringList& others)
{
    QHash<QString, int> counts;
    for (const QString& line : others)
        ++counts[line];
    QStringList left;
    for (const QString& line : lines) {
        if (--counts[line] < 0)
            left.append(line);
    }
    return left;
}

// Whether two shots show the same. Edges may be rounded in one way or the other, depending on what was drawn before.
bool looksLike(const QImage& picture, const QImage& other)
{
    constexpr int Tolerance = 8;
    if (picture.size() != other.size() || picture.format() != other.format())
        return false;
    for (int y = 0; y < picture.height(); ++y) {
        const uchar* const line = picture.constScanLine(y);
        if (!std::equal(line, line + picture.bytesPerLine(), other.constScanLine(y),
                        [](int a, int b) { return std::abs(a - b) <= Tolerance; }))
            return false;
    }
    return true;
}

// Replaces each shot that looks like the one in the other record by that file, so that a comparison of the folders
// names only what has changed.
void adoptShots(const QDir& folder, const QDir& others)
{
    for (const QString& name : folder.entryList({u"*.png"_s})) {
        if (!looksLike(QImage(folder.filePath(name)), QImage(others.filePath(name))))
            continue;
        QFile::remove(folder.filePath(name));
        QFile::copy(others.filePath(name), folder.filePath(name));
    }
}

} // namespace

void record::begin(const QString& test)
{
    const QString folder = qEnvironmentVariable("KQ_RECORD");
    if (folder.isEmpty())
        return;
    const QString program = QFileInfo(QCoreApplication::applicationFilePath()).fileName();
    current.emplace();
    current->place = u'/' + program + u'/' + QString(test).replace(u'/', u'-');
    const QString shots = folder + current->place;
    QDir().mkpath(shots);
    qputenv("KQ_SHOTS", QFile::encodeName(shots));
    current->file.setFileName(shots + u".txt"_s);
    if (!current->file.open(QFile::WriteOnly | QFile::Truncate))
        throw Error(u"Nothing can be written to "_s + shots);
    witness() = [](const QString& call, const QList<Value>& arguments) {
        write(u"sends "_s + call + u' ' + Value::list(arguments).dump());
    };
}

void record::end()
{
    if (!current)
        return;
    witness() = nullptr;
    const QString shots = qEnvironmentVariable("KQ_SHOTS");
    adoptShots(shots, qEnvironmentVariable("KQ_RECORD_BASE") + current->place);
    // Removes the folder of a test that has taken no shots.
    QDir().rmdir(shots);
    current.reset();
}

void record::write(const QString& line)
{
    if (!current)
        return;
    // Matches what differs from run to run: the host's port, random bytes, places in the program.
    static const QRegularExpression port(u"(127\\.0\\.0\\.1):\\d+"_s);
    static const QRegularExpression changing(u"((salt|backtrace): )\"[^\"]*\""_s);
    QString lasting = line;
    lasting.replace(port, u"\\1"_s).replace(changing, u"\\1…"_s).replace(u'\n', u' ');
    current->file.write(lasting.toUtf8() + '\n');
}

void record::look()
{
    if (!current)
        return;
    QStringList seen;
    addSeen(*Stage::getInstance(), seen);
    for (const QString& line : without(current->seen, seen))
        write(u"  - "_s + line);
    for (const QString& line : without(seen, current->seen))
        write(u"  + "_s + line);
    current->seen = seen;
}

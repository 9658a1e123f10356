#include "screens/Sights.h"

#include "core/ui/elements/GUIElement.h"
#include "runtime/base/ClassId.h"
#include "runtime/display/Stage.h"

#include <QDir>
#include <QDirIterator>
#include <QRegularExpression>

namespace {

// What derives from one of these is a sight.
const QStringList Roots = {u"GUIScreen"_s, u"GUIWindow"_s, u"GUIPopUp"_s, u"GUISimpleContextContainer"_s};

// Classes that the player can't open: their entry in the settings is disabled, nothing leads there, or only developers
// get there.
const QStringList Unreachable = {
    u"GUIPopupEditText"_s,       u"GUISettingsAccountManagerName"_s, u"GUISettingsExportMerchandising"_s,
    u"GUISettingsExportSquad"_s, u"GUISettingsGameGraphics"_s,       u"GUIWindowTempAccount"_s};

QHash<QString, QString> declaredBases()
{
    static const QRegularExpression declaration(u"^class (GUI\\w+) : public (\\w+)"_s,
                                                QRegularExpression::MultilineOption);
    QHash<QString, QString> bases;
    QDirIterator files(QStringLiteral(KQ_SOURCES), {u"*.h"_s}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        QFile file(files.next());
        if (!file.open(QFile::ReadOnly))
            continue;
        auto found = declaration.globalMatch(QString::fromUtf8(file.readAll()));
        while (found.hasNext()) {
            const QRegularExpressionMatch match = found.next();
            bases.insert(match.captured(1), match.captured(2));
        }
    }
    return bases;
}

QDir pictures()
{
    QDir folder(qEnvironmentVariable("KQ_SHOTS") + u"/seen"_s);
    folder.mkpath(u"."_s);
    return folder;
}

} // namespace

Sights::Sights(Driver& driver) : _driver(driver), _bases(declaredBases()) {}

bool Sights::isSight(QString name) const
{
    while (!name.isEmpty() && !Roots.contains(name))
        name = _bases.value(name);
    return !name.isEmpty();
}

QString Sights::fileOf(const QString& sight) const
{
    return u"%1-%2"_s.arg(sight).arg(Stage::getInstance()->size().width());
}

void Sights::look()
{
    QStringList fresh;
    for (const Ref<GUIElement>& element : _driver.parts<GUIElement>()) {
        const auto& type = typeid(*element);
        if (_known.contains(type))
            continue;
        _known.insert(type);
        const QString name = classIdOf(element.get()).name();
        _met.insert(name);
        if (isSight(name))
            fresh.append(name);
    }
    if (fresh.isEmpty())
        return;
    // A window that has just opened is still filling.
    _driver.wait(1);
    for (const QString& sight : fresh) {
        // Draws also what has its picture already: drawing moves the game on, and all runs of a seed must play alike.
        const QImage picture = _driver.picture();
        const QString file = pictures().filePath(fileOf(sight) + u".png"_s);
        if (!QFile::exists(file))
            picture.save(file);
    }
}

QStringList Sights::missing() const
{
    QStringList missing;
    const QStringList bases = _bases.values();
    for (const QString& name : _bases.keys())
        // A class from which others derive is seen in them.
        if (isSight(name) && !bases.contains(name) && !Unreachable.contains(name) &&
            pictures().entryList({name + u"-*"_s}).isEmpty())
            missing.append(name);
    missing.sort();
    return missing;
}

QString Sights::summary() const
{
    const QStringList bases = _bases.values();
    const auto isLeaf = [&](const QString& name) { return !bases.contains(name); };
    const QStringList all = _bases.keys();
    return u"%1 of %2 classes of elements"_s.arg(std::ranges::count_if(_met, isLeaf))
        .arg(std::ranges::count_if(all, isLeaf));
}

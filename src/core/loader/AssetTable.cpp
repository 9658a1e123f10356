#include "core/loader/AssetTable.h"

#include <QFile>
#include <QHash>

namespace {

// Returns the key of a path: "icons/TALENT_SHOT" for "icons/talent_shot.swf".
QString keyOf(const QString& path)
{
    const qsizetype name = path.indexOf(u'/') + 1;
    return path.left(name) + path.mid(name, path.lastIndexOf(u'.') - name).replace(u"/"_s, u"__"_s).toUpper();
}

// The paths of all tables, from the list in the package.
class AssetPaths {
public:
    AssetPaths()
    {
        QFile list(u":/assets/paths"_s);
        if (!list.open(QIODevice::ReadOnly))
            qWarning("The package lacks its list of assets");
        while (!list.atEnd()) {
            const QString path = QString::fromLatin1(list.readLine().trimmed());
            _byKey.insert(keyOf(path), path);
            _byFolder[path.left(path.indexOf(u'/'))].append(path);
        }
    }

    QString byKey(const QString& key) const { return _byKey.value(key); }
    QStringList inFolder(const QString& folder) const { return _byFolder.value(folder); }

private:
    QHash<QString, QString> _byKey;
    QHash<QString, QStringList> _byFolder;
};

const AssetPaths& all()
{
    static const AssetPaths paths;
    return paths;
}

// The tables that AssetClasses knows.
constexpr const AssetTable* kinds[] = {
    &AssetsAnimation, &AssetsArena,    &AssetsArenaThumbs, &AssetsAvatar,   &AssetsBooster, &AssetsCards,
    &AssetsControls,  &AssetsEmployee, &AssetsField,       &AssetsFlags,    &AssetsIcons,   &AssetsImages,
    &AssetsJersey,    &AssetsLottery,  &AssetsMdse,        &AssetsMenu,     &AssetsShirt,   &AssetsShop,
    &AssetsSponsor,   &AssetsSysNews,  &AssetsTrophies,    &AssetsTutorial,
};

} // namespace

QString AssetTable::path(const QString& name) const { return all().byKey(_folder + u"/"_s + name); }

bool AssetTable::contains(const QString& path) const
{
    return path.startsWith(_folder + u"/"_s) && all().byKey(keyOf(path)) == path;
}

QStringList AssetTable::aAssets() const { return all().inFolder(_folder); }

const AssetTable* AssetClasses::table(const QString& kind)
{
    const auto found = std::find_if(std::begin(kinds), std::end(kinds),
                                    [&](const AssetTable* table) { return table->folder().text().toUpper() == kind; });
    return found == std::end(kinds) ? nullptr : *found;
}

QString AssetClasses::path(const QString& name)
{
    const qsizetype kind = name.indexOf(u"__");
    const AssetTable* const named = kind < 0 ? nullptr : table(name.left(kind).toUpper());
    return named ? named->path(name.mid(kind + 2).toUpper()) : QString();
}

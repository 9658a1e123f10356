#include "game/loading/AssetDataManager.h"

#include "core/config/Config.h"
#include "core/config/WireNames.h"
#include "core/error/GameError.h"
#include "core/loader/AssetTable.h"
#include "runtime/base/Single.h"
#include "runtime/net/ServerLog.h"

#include <QRegularExpression>

namespace {

// The number of lines before the first entry.
constexpr int LINE_TO_SKIP = 2;

// Reads the fields behind the key: picture, language key and colour. The picture is written like "MENU__AB_BANK", which
// stands for "menu/ab_bank.swf".
AssetData dataOf(const QStringList& fields)
{
    AssetData data;
    if (fields.size() > 1)
        data.sAssetName = AssetClasses::path(fields[1]);
    if (fields.size() > 2)
        data.sLocaKey = fields[2];
    // The colour is written like "0xECBB52".
    if (fields.size() > 3)
        data.nColor = Value(fields[3]).toInt();
    return data;
}

} // namespace

AssetDataManager* AssetDataManager::getInstance() { return single<AssetDataManager>(); }

AssetDataManager::AssetDataManager()
{
    _sUrl = Config::MEDIA_HOST() + wire::ASSET_CATALOGUE + u"?hash="_s + Config::ASSETS_XML_HASH();
}

const AssetData& AssetDataManager::getData(const QString& sKey) const
{
    if (_entries.isEmpty())
        GameError::error(u"Asset data not initialized yet."_s);
    const auto entry = _entries.constFind(sKey);
    if (entry == _entries.cend())
        GameError::error(u"Key '"_s + sKey +
                         u"' not found in the asset data manager. Please check the AssetData.csv"_s);
    return *entry;
}

void AssetDataManager::parse(const Value& data)
{
    static const QRegularExpression lineEnd(u"\r\n|\n|\r"_s);
    QHash<QString, AssetData> entries;
    for (const QString& line : data.toText().split(lineEnd).mid(LINE_TO_SKIP)) {
        const QStringList fields = line.split(u';');
        const AssetData entry = dataOf(fields);
        // The field of a picture has "__" between its folder and its name. Where there is no picture, it is empty or a
        // single word.
        if (entry.sAssetName.isNull() && fields.value(1).contains(u"__"))
            ServerLog::tellOnce(u"AssetData.csv: \"%1\" names \"%2\", and assets/paths.txt has no such picture"_s.arg(
                fields.first(), fields[1]));
        entries.insert(fields.first(), entry);
    }
    if (std::ranges::all_of(entries, &QString::isNull, &AssetData::sAssetName))
        GameError::error(u"This is no asset catalogue."_s);
    _entries.insert(entries);
}

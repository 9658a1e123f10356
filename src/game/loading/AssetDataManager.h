#pragma once

#include "core/loader/FileLoader.h"

#include <QHash>

// The asset catalogue's entry for one key.
struct AssetData {
    // The path of the picture; null when there is none.
    QString sAssetName = {};
    // The language key of the name; null when there is none.
    QString sLocaKey = {};
    // The colour as RGB; -1 if the line ends before it. An empty or misspelt one is 0.
    qint32 nColor = -1;
};

// The asset catalogue, a file of the media host: picture, name and colour of what the server's data name, from menu
// entries to training programmes. So they can change without a new client.
class AssetDataManager : public FileLoader {
public:
    static AssetDataManager* getInstance();

    // Raises an error for a key that the catalogue lacks, and before it has been read.
    const AssetData& getData(const QString& sKey) const;
    // Whether the catalogue has the key. Ask this for names of the server that it may not know yet.
    bool hasData(const QString& sKey) const { return _entries.contains(sKey); }

    void parse(const Value& data) override;

private:
    friend struct Maker;
    // Makes the address that load() reads. It begins with the media host's, which must be known by now.
    AssetDataManager();

    QHash<QString, AssetData> _entries;
};

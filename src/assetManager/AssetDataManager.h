#pragma once

#include "runtime/net/HttpTransfer.h"

#include <QHash>

// What the asset catalogue says of one key.
struct AssetData {
    // A path, null when there is none.
    QString sAssetName = {};
    // A language key, null when there is none.
    QString sLocaKey = {};
    // RGB, -1 when there is none.
    qint32 nColor = -1;
};

// The asset catalogue, a file of the media host: picture, name and colour of what the server's data name, from menu entries to
// training programmes. So they can change without a new client.
class AssetDataManager : public Object {
public:
    static AssetDataManager* getInstance();

    // Without an address it loads the catalogue of the configured media host. A failure is raised as an error, after those who
    // wait were told: without the catalogue the game cannot start, so the player is to be asked, and load() called again.
    void load(const QString& sUrl = {}, const Callback<>& onLoaded = {}, const Callback<>& onFailure = {});
    bool bIsLoaded() const { return _bIsLoaded; }

    // Raises an error for a key that the catalogue lacks, and before it has been read.
    const AssetData& getData(const QString& sKey) const;

    void parse(const QString& sText);

private:
    friend struct Maker;
    AssetDataManager();

    void onAnswer(const HttpAnswer& answer);
    void onNoAnswer(const HttpAnswer& answer);

    QString _sUrl;
    Callback<> _onLoaded;
    Callback<> _onFailure;
    Ref<HttpTransfer> _transfer;
    QHash<QString, AssetData> _entries;
    bool _bIsInitialized = false;
    bool _bIsLoaded = false;
};

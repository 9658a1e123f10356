#pragma once

#include <QHash>
#include <QList>
#include <QString>

// What differs from one gateway to the next and must not stand in code: hosts, cipher keys and the store's key. The
// build ships the local game host's settings; another file takes their place by the launch parameter "settings".
struct BuildSettings {
    // Reads the settings of a file. Throws an Error that names what the file lacks.
    static BuildSettings read(const QString& path);

    // Returns the settings of this run: the shipped ones, until use() names others.
    static const BuildSettings& current();
    static void use(const BuildSettings& settings);

    QString gameHost;
    QString webDomain;
    // Returns the address of a page of the game's site: the country's own one, which stands as "raffleTerms_DE", or
    // else the common one; empty if there is neither.
    QString page(const QString& name, const QString& country) const;
    QHash<QString, QString> pages;
    // The address of the ad server; empty where no ads are served.
    QString adHost;
    QString clientIdentifier;
    QString cipherKeyGeneral;
    QString cipherKeyCookies;
    QList<QString> cipherKeysPassword;
    QString storeKey;
    // The game's id at the service for rewarded films. Without a token no films are offered.
    QString rewardedVideoId;
    QString rewardedVideoToken;
};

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

    // The address of the game host, which answers the first call.
    QString gameHost;
    // The web domain of the game's site.
    QString webDomain;
    // Returns the address of a page of the game's site, such as "raffleTerms"; empty if there is none. A country can
    // have its own page, listed as "raffleTerms_DE", which takes the place of the common one.
    QString page(const QString& name, const QString& country) const;
    QHash<QString, QString> pages;
    // The address of the ad server; empty where no ads are served.
    QString adHost;
    // Takes part in every signature.
    QString clientIdentifier;
    QString cipherKeyGeneral;
    QString cipherKeyCookies;
    // The client picks one of these keys for each password, and tells the gateway its number.
    QList<QString> cipherKeysPassword;
    // The public key of the phone's store.
    QString storeKey;
    // The game's id at the service for rewarded films. Without a token no films are offered.
    QString rewardedVideoId;
    QString rewardedVideoToken;
};

#pragma once

#include <QHash>
#include <QList>
#include <QString>

// What differs from one gateway to the next and must not stand in code: hosts, cipher keys and the store's key. The
// build ships the local game host's settings; another file takes their place by the launch parameter "settings".
struct BuildSettings {
    // Throws an Error that names what the file lacks.
    static BuildSettings read(const QString& path);

    // The settings of this run: the shipped ones, until use() names others.
    static const BuildSettings& current();
    static void use(const BuildSettings& settings);

    QString gameHost;
    QString webDomain;
    // A page of the game's site: that of a country where it has one of its own, as "raffleTerms_DE", or else the common
    // one. Empty where there is none.
    QString page(const QString& name, const QString& country) const;
    QHash<QString, QString> pages;
    // Empty where no ads are served.
    QString adHost;
    QString clientIdentifier;
    QString cipherKeyGeneral;
    QString cipherKeyCookies;
    QList<QString> cipherKeysPassword;
    QString storeKey;
    // The game's id at the service for rewarded films. Without a token there are none.
    QString rewardedVideoId;
    QString rewardedVideoToken;
};

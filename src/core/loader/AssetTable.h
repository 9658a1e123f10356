#pragma once

#include "runtime/base/Literal.h"

#include <QStringList>

// The asset paths of one area of the game, by their names. It is for pictures that the server's data choose:
//
//     AssetsIcons.path(u"TALENT_"_s + talent.toUpper())
//
// A name is the path below the area's folder without its ending, in upper case, "__" standing for each further "/".
// Code that needs a fixed picture writes its path, "icons/header_star.swf"; a test checks that this picture exists.
class AssetTable {
public:
    constexpr explicit AssetTable(Literal folder) : _folder(folder) {}

    Literal folder() const { return _folder; }
    // Returns a null string for a name that the table lacks.
    QString path(const QString& name) const;
    bool contains(const QString& path) const;
    // Returns the paths of all assets, in the order of their names.
    QStringList aAssets() const;

private:
    Literal _folder;
};

inline constexpr AssetTable AssetsAnimation(u"animation");
inline constexpr AssetTable AssetsArena(u"arena");
inline constexpr AssetTable AssetsArenaThumbs(u"arenaThumbs");
inline constexpr AssetTable AssetsAvatar(u"avatar");
inline constexpr AssetTable AssetsBooster(u"booster");
inline constexpr AssetTable AssetsCards(u"cards");
inline constexpr AssetTable AssetsControls(u"controls");
inline constexpr AssetTable AssetsEmployee(u"employee");
inline constexpr AssetTable AssetsField(u"field");
inline constexpr AssetTable AssetsFlags(u"flags");
inline constexpr AssetTable AssetsIcons(u"icons");
inline constexpr AssetTable AssetsImages(u"images");
inline constexpr AssetTable AssetsJersey(u"jersey");
inline constexpr AssetTable AssetsLottery(u"lottery");
inline constexpr AssetTable AssetsMdse(u"mdse");
inline constexpr AssetTable AssetsMenu(u"menu");
inline constexpr AssetTable AssetsShirt(u"shirt");
inline constexpr AssetTable AssetsShop(u"shop");
inline constexpr AssetTable AssetsSounds(u"sounds");
inline constexpr AssetTable AssetsSponsor(u"sponsor");
inline constexpr AssetTable AssetsSysNews(u"sysNews");
inline constexpr AssetTable AssetsTrophies(u"trophies");
inline constexpr AssetTable AssetsTutorial(u"tutorial");

// Finds assets in all tables but the sounds, by names that the server or a data file gives.
class AssetClasses {
public:
    // Returns the table of a kind of asset, or nullptr if there is none. A kind is the name of the table's folder, in
    // upper case.
    static const AssetTable* table(const QString& kind);
    // Returns the path for a name such as "icons__talent_shot", in upper or lower case; a null string if the game has
    // no such asset.
    static QString path(const QString& name);
};

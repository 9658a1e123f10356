#pragma once

#include <QString>

// The captions, colours and pictures that stand for the words in Rules.h.
class Mapping {
public:
    static QString mapPlayerFootToFootLabel(const QString& sFoot);
    static QString mapPlayerPositionToPositionLabel(const QString& sPosition);
    static quint32 mapPlayerPositionToPositionColor(const QString& sPosition);
    static quint32 mapPlayerPropToColor(const QString& sProperty);
    // Returns the caption of an ASPERSE word: a kind of content that players can report as offensive.
    static QString mapAsperseTypeToLocaString(const QString& sType);

    // Return the pictures of jersey and logo designs, which the server names by file; a null string for a design that
    // the game lacks. The size is "SMALL", "LARGE" or "FULLSIZE".
    static QString mapShirtDesignToAssetLocation(const QString& sSize, const QString& sDesign);
    static QString mapAvatarGroundToAssetLocation(const QString& sDesign);
    static QString mapAvatarPatternToAssetLocation(const QString& sDesign);
    static QString mapAvatarShadowToAssetLocation(const QString& sDesign);
};

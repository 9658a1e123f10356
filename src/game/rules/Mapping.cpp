#include "game/rules/Mapping.h"

#include "core/loader/AssetTable.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "game/rules/Rules.h"

namespace {

// Returns a code's caption. An unknown code is its own caption, so that somebody notices it.
template <std::size_t N>
QString captionOf(const Coded<Literal> (&keys)[N], const QString& code)
{
    const Coded<Literal>* found = findCode(keys, code);
    return found ? GLocale::getLang(found->value) : u"##%1##"_s.arg(code);
}

// Returns the name by which an asset table knows a part of a design's picture.
QString assetName(const QString& design, const QString& part)
{
    QString name = design;
    if (const qsizetype ending = name.indexOf(u".swf"); ending >= 0)
        name.remove(ending, 4);
    return name.toUpper() + part;
}

} // namespace

QString Mapping::mapPlayerFootToFootLabel(const QString& sFoot)
{
    static constexpr Coded<Literal> Keys[] = {
        {Rules::FOOT_LEFT, u"label_left"}, {Rules::FOOT_RIGHT, u"label_right"}, {Rules::FOOT_BOTH, u"label_both"}};
    return captionOf(Keys, sFoot);
}

QString Mapping::mapPlayerPositionToPositionLabel(const QString& sPosition)
{
    static constexpr Coded<Literal> Keys[] = {{Rules::POSITION_DEF, u"label_defender"},
                                              {Rules::POSITION_KEP, u"label_keeper"},
                                              {Rules::POSITION_MID, u"label_midfielder"},
                                              {Rules::POSITION_OFF, u"label_striker"},
                                              {Rules::POSITION_WNG, u"label_wingplayer"}};
    // Some rows have no position, and need no caption.
    const Coded<Literal>* found = findCode(Keys, sPosition.toLower());
    return found ? GLocale::getLang(found->value) : u""_s;
}

quint32 Mapping::mapPlayerPositionToPositionColor(const QString& sPosition)
{
    static constexpr Coded<quint32> Colors[] = {{Rules::POSITION_DEF, 0x86B221},
                                                {Rules::POSITION_KEP, 0x464646},
                                                {Rules::POSITION_MID, 0xFDDA26},
                                                {Rules::POSITION_OFF, 0xAF2717},
                                                {Rules::POSITION_WNG, 0x5067BC}};
    return lookup(Colors, sPosition.toLower(), 0xFFFFFF);
}

quint32 Mapping::mapPlayerPropToColor(const QString& sProperty)
{
    static constexpr Coded<quint32> Colors[] = {
        {Rules::PROPERTY_DEFENSE, 0x86B221}, {Rules::PROPERTY_MIDFIELD, 0xFDDA26},
        {Rules::PROPERTY_OFFENSE, 0xAF2717}, {Rules::PROPERTY_WINGPLAY, 0x5067BC},
        {Rules::PROPERTY_KEEPING, 0xCCCCCC}, {Rules::PROPERTY_EXPERIENCE, 0xE708D9},
        {Rules::PROPERTY_FORM, 0xFEDF07},    {Rules::PROPERTY_FRESHNESS, 0x3065FF},
        {Rules::PROPERTY_STAMINA, 0xE90707}, {Rules::PROPERTY_STRENGTH, 0xE98A0A}};
    return lookup(Colors, sProperty, 0);
}

QString Mapping::mapAsperseTypeToLocaString(const QString& sType)
{
    static constexpr Coded<Literal> Keys[] = {{Rules::ASPERSE_CLUB_ARENA, u"label_stadiumname"},
                                              {Rules::ASPERSE_CLUB_EMBLEM, u"label_logo"},
                                              {Rules::ASPERSE_CLUB_NAME, u"label_clubname"},
                                              {Rules::ASPERSE_MANAGER, u"label_managername"},
                                              {Rules::ASPERSE_PRIVATE_MESSAGE, u"label_message"}};
    return captionOf(Keys, sType);
}

QString Mapping::mapShirtDesignToAssetLocation(const QString& sSize, const QString& sDesign)
{
    return AssetsShirt.path(sSize + u"__"_s + assetName(sDesign, u"_PATTERN"_s));
}

QString Mapping::mapAvatarGroundToAssetLocation(const QString& sDesign)
{
    return AssetsAvatar.path(assetName(sDesign, u"_GROUND"_s));
}

QString Mapping::mapAvatarPatternToAssetLocation(const QString& sDesign)
{
    return AssetsAvatar.path(assetName(sDesign, u"_PATTERN"_s));
}

QString Mapping::mapAvatarShadowToAssetLocation(const QString& sDesign)
{
    return AssetsAvatar.path(assetName(sDesign, u"_SHADOW"_s));
}

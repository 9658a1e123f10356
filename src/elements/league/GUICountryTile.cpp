#include "elements/league/GUICountryTile.h"

#include "core/ui/text/MakeText.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"

namespace {

constexpr double Gap = 12;

Ref<GUIText> makeCaption(GUITile* tile, double y)
{
    return makeText(tile->getContent(), {Gap / 2, y, tile->width() - Gap}, greyBoldText().center());
}

} // namespace

// The column qd holds the codes of the league's countries. The first one stands for the league.
QString GUICountryTile::countryOf(const League& league) { return league->qd.at(0).toText(); }

void GUICountryTile::build()
{
    constexpr double FlagShare = 0.6, TextHeight = 16;
    GUITile::build();
    _flag = make<GUIFlag>(getContent());
    _flag->setSize(std::floor(FlagShare * _width));
    const double y = std::floor((_height - _flag->height() - Gap - TextHeight) / 2);
    _flag->move((_width - _flag->width()) / 2, y, Rounded);
    _txtCountry = makeCaption(this, y + _flag->height() + Gap);
}

void GUICountryTile::setData(const League& league)
{
    _league = league;
    setCountry(countryOf(league));
}

void GUICountryTile::setCountry(const QString& sCcode)
{
    _flag->setFlag(sCcode);
    const QString sLocaId = UtilsLoca::getFullCountryName(sCcode);
    _txtCountry->setLocaText(sLocaId);
    _txtCountry->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

void GUICountryTileMulti::build()
{
    constexpr int Flags = 4, Columns = 2;
    constexpr double FlagWidth = 42, Top = 20, Step = 34;
    GUITile::build();
    const double xLeft = (_width - Columns * FlagWidth - Gap) / 2;
    for (int i = 0; i < Flags; ++i) {
        const auto flag = make<GUIFlag>(getContent());
        flag->setSize(FlagWidth);
        flag->move(xLeft + i % Columns * (FlagWidth + Gap), Top + i / Columns * Step, Rounded);
        _flags.append(flag);
    }
    makeCaption(this, Top + Flags / Columns * Step)->setLocaText(u"label_moreleagues"_s);
}

void GUICountryTileMulti::setData(const QList<GUICountryTile::League>& leagues)
{
    for (qsizetype i = 0; i < std::min(_flags.size(), leagues.size()); ++i)
        _flags[i]->setFlag(GUICountryTile::countryOf(leagues[i]));
}

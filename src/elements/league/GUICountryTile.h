#pragma once

#include "game/records/DataLeague.h"
#include "look/controls/GUITile.h"

class GUIFlag;
class GUIText;

// A league that a club may join. The tile shows the flag and the name of its country.
class GUICountryTile : public GUITile {
public:
    using League = Ref<Data_v_league_allocation_data>;

    // Returns the code of the league's country; a null string if it has none.
    static QString countryOf(const League& league);

    using GUITile::GUITile;

    void setData(const League& league);
    // Shows a country alone, where the league in it is not known yet.
    void setCountry(const QString& sCcode);
    const League& dataLeague() const { return _league; }

protected:
    void build() override;

private:
    League _league;
    Ref<GUIFlag> _flag;
    Ref<GUIText> _txtCountry;
};

// A tile that stands for several leagues. It shows the flags of the first four.
class GUICountryTileMulti : public GUITile {
public:
    using GUITile::GUITile;

    void setData(const QList<GUICountryTile::League>& leagues);

protected:
    void build() override;

private:
    QList<Ref<GUIFlag>> _flags;
};

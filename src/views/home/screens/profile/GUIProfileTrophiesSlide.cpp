#include "views/home/screens/profile/GUIProfileTrophiesSlide.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "elements/notifier/GUIBadge.h"
#include "elements/trophy/GUITrophy.h"
#include "game/records/DataCareer.h"

#include <numbers>

GUIProfileTrophiesSlide::GUIProfileTrophiesSlide(Sprite* spParent, Rgb nColorTextBar,
                                                 const QList<Ref<Data_trophy_item>>& trophies)
    : GUIElement(spParent),
      _nColorTextBar(nColorTextBar),
      _trophies(trophies)
{}

GUIProfileTrophiesSlide::~GUIProfileTrophiesSlide() = default;

void GUIProfileTrophiesSlide::build()
{
    constexpr double FloorShare = 0.35, Above = 4, Below = 4, TextEdge = 4;
    const double nFloor = (1 - FloorShare) * _height, yBar = _height - HEIGHT_TEXT_BAR;
    Pen pen(this);
    pen.drawRect(0, nFloor, _width, yBar - nFloor,
                 ColorGradientDescriptor{{0xF2F2F2, 0xE7E7E7}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    pen.drawRect(0, yBar, _width, HEIGHT_TEXT_BAR, _nColorTextBar);
    pen.lineStyle(1, 0xFFFFFF);
    pen.drawLine(0, nFloor, _width, nFloor);

    const double nWidth = _width / MAX_AMOUNT;
    for (int i = 0; i < MAX_AMOUNT; ++i) {
        _places[i].trophy = make<GUITrophy>(this);
        _places[i].trophy->setSize(nWidth, yBar - (Above + Below));
        _places[i].trophy->move(i * nWidth, Above);
        _places[i].txtName = makeText(this, {i * nWidth + TextEdge, yBar, nWidth - 2 * TextEdge, HEIGHT_TEXT_BAR},
                                      whiteText().bold().center());
    }
    for (int i = 0; i < int(_trophies.size()); ++i)
        showTrophy(i, _trophies[i]);
    // The first trophy replaces these words.
    if (_trophies.isEmpty()) {
        _places[0].txtName->setLocaText(u"text_no_trophies"_s);
        _places[0].txtName->fitIntoLine();
    }
}

void GUIProfileTrophiesSlide::showTrophy(int nPlace, const Ref<Data_trophy_item>& row)
{
    _places[nPlace].trophy->setTrophyItem(row);
    GUIText& name = *_places[nPlace].txtName;
    // The name of a league's trophy tells the layer of the league.
    name.setLocaText(row->label, row->type == u"league" ? Value::record({{u"0"_s, row->layer}}) : Value());
    name.fitIntoLine();
    showNumber(nPlace);
}

void GUIProfileTrophiesSlide::showNumber(int nPlace)
{
    constexpr double FromRight = 10, Y = 70;
    const qint64 nAmount = _places[nPlace].trophy->dataTrophyItem()->num_trophies;
    if (nAmount <= 1)
        return;
    // The badge is there already if news tell that the trophy was won once more.
    Ref<GUIBadge>& badge = _places[nPlace].badge;
    if (!badge) {
        badge = make<GUIBadge>(this);
        badge->move(_width / MAX_AMOUNT * (nPlace + 1) - badge->width() - FromRight, Y);
    }
    badge->setAmount(quint32(nAmount));
}

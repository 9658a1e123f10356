#include "views/games/elements/lineup/GUIMatchFormationField.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "elements/formation/GUIFormationBench.h"
#include "game/rules/LineUp.h"
#include "game/rules/Rules.h"
#include "look/controls/GUIField.h"
#include "views/games/elements/lineup/GUIJerseyMatchReport.h"

namespace {

constexpr double BenchWidth = 94, Gap = 8, BetweenSeats = 22;
// All jerseys lie in the pitch's layer, and the bench is to the left of it: seats have negative coordinates.
constexpr double BenchX = -BenchWidth - Gap;
constexpr double RowHeight = GUIMatchFormationField::HEIGHT / std::size(LineUp::Bench);

QString placeColumn(int nPlace) { return u"player%1_id"_s.arg(nPlace); }

} // namespace

void GUIMatchFormationField::build()
{
    make<GUIFormationBench>(getContent())->setSize(BenchWidth, HEIGHT);
    _field = make<GUIField>(getContent());
    // Keeps the figures that the owner shows on the pitch away from the jerseys.
    _field->styleGUIField()->bRelocateStrengthText = true;
    _field->setSize(std::floor(GUIField::getWidthByHeight(HEIGHT)), HEIGHT);
    _field->move(BenchWidth + Gap, 0);
    // All jerseys lie in one layer, as substitutes move from the bench to the pitch.
    for (Ref<GUIJerseyMatchReport>& jersey : _jerseys) {
        jersey = make<GUIJerseyMatchReport>(_field->spPositions());
        jersey->styleGUIJersey()->bChangeOnNotifications = false;
        jersey->setSize(Unset, RowHeight - BetweenSeats);
        jersey->hide();
    }
}

void GUIMatchFormationField::setData(const MatchSide& side)
{
    _side = side;
    _nOff = 0;
    _freePlaces.clear();
    _injured.clear();
    const bool bKnown = side.formation && side.formationType;
    _field->setFormationUnknown(!bKnown);
    for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace) {
        if (bKnown)
            fillPlace(nPlace);
        else
            _jerseys[nPlace - 1]->hide();
    }
}

void GUIMatchFormationField::fillPlace(int nPlace)
{
    const Ref<GUIJerseyMatchReport>& jersey = _jerseys[nPlace - 1];
    const QPointF point = pointAt(nPlace);
    jersey->move(point.x(), point.y(), Rounded);
    const Ref<Data_v_player_master> player = _side.playerById(LineUp::playerAt(*_side.formation, nPlace));
    const bool bHasLeft = !player && _side.formation->v_unavailable_players.has(placeColumn(nPlace));
    jersey->bIsVisible(player || bHasLeft);
    if (player) {
        jersey->showPlayer(player);
        showRoles(nPlace);
    } else if (bHasLeft) {
        showDeparted(nPlace);
    }
    jersey->setRating(_side.formation->get(u"v_player%1_grade"_s.arg(nPlace)).toUInt());
    jersey->set1on1Match(_side.match->match_type == u"torvel-1on1" || _side.match->match_type == u"torvel-1on1-adhoc");
}

void GUIMatchFormationField::showDeparted(int nPlace) const
{
    const qint64 nPlayerId = _side.formation->v_unavailable_players[placeColumn(nPlace)].toUInt();
    const auto departure = std::ranges::find_if(
        _side.departed, [&](const auto& other) { return other && nPlayerId != 0 && other->player_id == nPlayerId; });
    QString sName;
    if (departure != _side.departed.end())
        sName = (*departure)->firstname + u' ' + (*departure)->surname;
    _jerseys[nPlace - 1]->setPlayerUnknown(positionAt(nPlace), sName);
}

void GUIMatchFormationField::showRoles(int nPlace) const
{
    const Data_v_formation_root& formation = *_side.formation;
    const qint64 nPlayerId = LineUp::playerAt(formation, nPlace);
    _jerseys[nPlace - 1]->setRoles(nPlayerId == formation.captain, nPlayerId == formation.corner,
                                   nPlayerId == formation.freekick, nPlayerId == formation.penalty);
}

QString GUIMatchFormationField::positionAt(int nPlace) const
{
    if (nPlace > LineUp::Starters)
        return LineUp::Bench[nPlace - LineUp::Starters - 1];
    const QString sSlot = _side.formationType->get(u"pos%1_slot_type"_s.arg(nPlace)).toText().toLower();
    // A place for either of two positions counts as the first one.
    return Rules::getPositionsOfDoublePosition(sSlot).value(0, sSlot);
}

QPointF GUIMatchFormationField::pointAt(int nPlace) const
{
    constexpr double FromRow = 10;
    const double w = _jerseys[0]->width(), h = _jerseys[0]->height();
    if (nPlace > LineUp::Starters) {
        // The keeper sits at the bottom of the bench, as he stands on the pitch.
        const int nRow = LineUp::Places - nPlace;
        return {BenchX + (BenchWidth - w) / 2, nRow * RowHeight + FromRow};
    }
    const auto column = [&](const QString& sAxis) {
        return _side.formationType->get(u"pos%1_%2"_s.arg(nPlace).arg(sAxis)).toNumber();
    };
    return {_field->translatePositionX(column(u"x"_s)) - w / 2, _field->translatePositionY(column(u"y"_s)) - h / 2};
}

// Moves the jersey to the right of the pitch, above those that are there.
void GUIMatchFormationField::moveBesidePitch(GUIJerseyMatchReport* jersey)
{
    constexpr double FromPitch = 6, FromBottom = 50, Above = 10;
    jersey->move(_field->width() + FromPitch, HEIGHT - FromBottom - (jersey->height() + Above) * _nOff++, Rounded);
}

// Moves the jersey beside the pitch, and leaves its place to a substitute.
void GUIMatchFormationField::takeOff(GUIJerseyMatchReport* jersey)
{
    _injured.removeOne(jersey);
    _freePlaces.append(jersey->getPosition());
    moveBesidePitch(jersey);
}

// Moves a substitute's jersey to the place that became free first.
void GUIMatchFormationField::bringOn(GUIJerseyMatchReport* jersey)
{
    // An injured footballer goes off for the substitute, without an "exchange" that says so.
    if (_freePlaces.isEmpty() && !_injured.isEmpty())
        takeOff(_injured.first());
    if (_freePlaces.isEmpty())
        return;
    const QPointF point = _freePlaces.takeFirst();
    jersey->move(point.x(), point.y());
}

void GUIMatchFormationField::setKeyEventEffect(const Data_keyevent& event)
{
    const int nPlace = _side.formation && event.player_id ? LineUp::placeOf(*_side.formation, event.player_id) : 0;
    if (nPlace == 0)
        return;
    const Ref<GUIJerseyMatchReport>& jersey = _jerseys[nPlace - 1];
    // A substitution is two events: "exchange" for the footballer who goes off, "incoming" for the one who comes on.
    const QString& sType = event.event_type;
    if (sType == u"exchange") {
        takeOff(jersey);
    } else if (sType == u"incoming") {
        bringOn(jersey);
        jersey->icon()->loadImage(u"icons/arrow_down_green_dark.swf"_s);
    } else if (sType == u"injury") {
        _injured.append(jersey);
        jersey->icon()->loadImage(u"icons/player_injured.swf"_s);
    } else if (sType == u"ycard") {
        jersey->icon()->loadImage(u"icons/card_yellow.swf"_s);
    } else if (sType == u"yrcard" || sType == u"rcard") {
        // Nobody may take the place of a footballer who was sent off.
        _injured.removeOne(jersey);
        moveBesidePitch(jersey);
        jersey->icon()->loadImage(sType == u"rcard" ? u"icons/card_red.swf"_s : u"icons/card_yellow_red.swf"_s);
    }
}

void GUIMatchFormationField::showRatings(bool bShow)
{
    // Jerseys on the bench lie left of the pitch, which begins at 0. Those footballers have not played.
    for (const Ref<GUIJerseyMatchReport>& jersey : _jerseys)
        jersey->showRating(bShow && jersey->x() > 0);
}

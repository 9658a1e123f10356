#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

#include <array>

class GUIField;
class GUIJerseyMatchReport;

// The eleven of one side on the pitch, and its bench beside it. The match's events move them: footballers who are taken
// off or sent off go beside the pitch, and substitutes take the places that became free.
class GUIMatchFormationField : public GUIElement {
public:
    static constexpr double HEIGHT = 263;

    using GUIElement::GUIElement;

    void setData(const MatchSide& side);
    // Moves or marks the footballer whom the event is about. Events must come in their order.
    void setKeyEventEffect(const Data_keyevent& event);
    // Shows the grades of those who played.
    void showRatings(bool bShow);

    const Ref<GUIField>& field() const { return _field; }

protected:
    void build() override;

private:
    void fillPlace(int nPlace);
    // Shows in his place a footballer who has left the club since.
    void showDeparted(int nPlace) const;
    void showRoles(int nPlace) const;
    QString positionAt(int nPlace) const;
    QPointF pointAt(int nPlace) const;
    void moveBesidePitch(GUIJerseyMatchReport* jersey);
    void takeOff(GUIJerseyMatchReport* jersey);
    void bringOn(GUIJerseyMatchReport* jersey);

    MatchSide _side;
    Ref<GUIField> _field;
    // The jerseys of the eleven and the bench, in the order of the line-up's places.
    std::array<Ref<GUIJerseyMatchReport>, 16> _jerseys;
    // How many jerseys have gone beside the pitch.
    int _nOff = 0;
    // Where footballers were taken off, and nobody has come on yet.
    QList<QPointF> _freePlaces;
    // The injured footballers who are still on the pitch.
    QList<Ref<GUIJerseyMatchReport>> _injured;
};

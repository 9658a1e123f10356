#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

#include <array>

class GUIField;
class GUIJerseyMatchReport;

// The eleven of one side on the pitch, and its bench beside it. What happens in the match moves them: who is taken off
// or sent off goes beside the pitch, and who comes on takes the place that became free.
class GUIMatchFormationField : public GUIElement {
public:
    static constexpr double HEIGHT = 263;

    using GUIElement::GUIElement;

    void setData(const MatchSide& side);
    void setKeyEventEffect(const Data_keyevent& event);
    // Shows the ratings of those who played.
    void showRatings(bool bShow);

    const Ref<GUIField>& field() const { return _field; }

protected:
    void build() override;

private:
    void fillPlace(int nPlace);
    void showDeparted(int nPlace) const;
    void showRoles(int nPlace) const;
    QString positionAt(int nPlace) const;
    QPointF pointAt(int nPlace) const;
    void leave(GUIJerseyMatchReport* jersey);
    void takeOff(GUIJerseyMatchReport* jersey);

    MatchSide _side;
    Ref<GUIField> _field;
    // The jerseys by their places.
    std::array<Ref<GUIJerseyMatchReport>, 16> _jerseys;
    int _nOff = 0;
    // The places from which footballers were taken off while nobody has come on yet.
    QList<QPointF> _freePlaces;
    // The injured footballers who are still on the pitch.
    QList<Ref<GUIJerseyMatchReport>> _injured;
};

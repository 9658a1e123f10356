#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class Data_match;
class GUICupsScheduleKOMatchWidget;

// Matches of one round, and to the right of each two the match in which their winners meet.
class GUICupsScheduleKORoundMatchTree : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the matches of one round, in the order of the tree. The final is nullptr unless it is the next round.
    void setData(const Ref<DataVect>& matches, const Ref<Data_match>& final);

protected:
    void build() override {}

private:
    Ref<GUICupsScheduleKOMatchWidget> makeTile(double x, double yMiddle, double nRoom);
    // Draws a line from a match to that of its winner.
    void connect(double yFrom, double yTo);

    // The matches of the round that is shown.
    QList<Ref<Data_match>> _round;
    // The tiles of these matches, and of the next ones.
    QList<Ref<GUICupsScheduleKOMatchWidget>> _tiles;
};

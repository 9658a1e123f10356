#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class Data_match;
class GUICupsScheduleKOMatchWidget;

// Matches of one round, and beside them those of the next, in which their winners meet.
class GUICupsScheduleKORoundMatchTree : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The matches of both rounds, in the order of the tree. The final can come apart from them; where any other match of the next round
    // is missing, the winners wait for each other.
    void setData(const Ref<DataVect>& matches, int nRound, const Ref<Data_match>& final);

protected:
    void build() override {}

private:
    void connect(double yFrom, double yTo);

    QList<Ref<GUICupsScheduleKOMatchWidget>> _matches;
};

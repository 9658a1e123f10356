#pragma once

#include "core/ui/elements/GUIElement.h"

class DataVect;
class Data_match;
class GUICupsScheduleKOMatchWidget;

// Matches of one round, and beside them in which their winners meet.
class GUICupsScheduleKORoundMatchTree : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the matches of one round, in the order of the tree, and the final when it is the next one.
    void setData(const Ref<DataVect>& matches, const Ref<Data_match>& final);

protected:
    void build() override {}

private:
    void connect(double yFrom, double yTo);

    QList<Ref<GUICupsScheduleKOMatchWidget>> _matches;
};

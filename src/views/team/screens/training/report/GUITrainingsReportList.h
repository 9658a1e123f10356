#pragma once

#include "core/events/ElementEvent.h"
#include "look/panels/GUIInfoContainer.h"

class GUIContextTrainingsReportLink;
class GUIDataGrid;

// Lists the footballers who have gained something on a day of training. A tap on one opens a bubble that leads to his
// page.
class GUITrainingsReportList : public GUIInfoContainer {
public:
    // Tells that the player is about to go to a footballer's page.
    static constexpr Literal LEAVES = u"trainingsReportLeaves";

    // What the footballers have gained.
    enum Kind { Skills, Strength, Talent, YouthStrength };

    GUITrainingsReportList(Sprite* spParent, Kind kind) : GUIInfoContainer(spParent), _kind(kind) {}

    // Shows the gains. oPlayers holds the footballers' records by their ids.
    void setData(const Value& oGains, const Value& oPlayers);

protected:
    void init() override;
    void build() override;

private:
    Value rowOf(const Value& oGain, const Value& oPlayer) const;
    void onRow(const ElementEvent& event);
    void onGo() { dispatchEvent(ElementEvent(LEAVES, this)); }

    const Kind _kind;
    Ref<GUIText> _txtHeadline;
    Ref<GUIDataGrid> _dgPlayers;
    // The bubble at the tapped footballer.
    Ref<GUIContextTrainingsReportLink> _link;
};

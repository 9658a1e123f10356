#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUICheckBoxList;
class GUI_KQ_TextStepper;

// The bubble in which the player chooses which kinds of matches a schedule lists, and of which season. The device keeps
// the chosen kinds, but not the season. ElementEvent::CHANGE_EVENT comes when he taps "show", and not with each tick.
class GUIContextMatchFilter : public GUIContextContainer {
public:
    // Makes the bubble of a button, unopened. Seasons before the club's first one are not offered.
    GUIContextMatchFilter(GUIElement* element, qint64 nFirstSeason);

    // Returns the chosen types of matches, by the server's names.
    QStringList getSelectedMatchTypes() const;
    // Returns the chosen season. Seasons count from 1.
    qint64 nSeason() const;
    // Chooses a season; the nearest one that is offered, if need be.
    void nSeason(qint64 nSeason);

protected:
    void constructed() override;
    void build() override;

private:
    // Makes the boxes for a group of kinds. nFirst is the index of its first kind.
    Ref<GUICheckBoxList> makeList(int nFirst, double x);
    void onReset();
    void onShow();
    // Returns for each kind of matches whether it is ticked.
    QList<bool> selection() const;

    const qint64 _nFirstSeason;
    Ref<GUICheckBoxList> _mainMatches;
    Ref<GUICheckBoxList> _otherMatches;
    Ref<GUI_KQ_TextStepper> _stpSeason;
};

#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUICheckBoxList;
class GUI_KQ_TextStepper;

// The bubble in which the player chooses which kinds of matches a schedule lists, and of which season. The kinds are
// kept on the device. ElementEvent::CHANGE_EVENT is sent when he taps "show", and not with each tick.
class GUIContextMatchFilter : public GUIContextContainer {
public:
    // Makes the bubble of a button, unopened. Seasons before the club's first one are not offered.
    GUIContextMatchFilter(GUIElement* element, qint64 nFirstSeason);

    // Returns the chosen types of matches, by the server's names.
    QStringList getSelectedMatchTypes() const;
    // Returns the chosen season, or chooses one. Seasons count from 1.
    qint64 nSeason() const;
    void nSeason(qint64 nSeason);

protected:
    void constructed() override;
    void build() override;

private:
    // Makes the boxes of a group, which begins with that kind of matches.
    Ref<GUICheckBoxList> makeList(int nFirst, double x);
    void onReset();
    void onShow();
    // Returns for each kind of matches whether it is ticked.
    QList<bool> selection() const;

    const qint64 _nFirstSeason;
    Ref<GUICheckBoxList> _main;
    Ref<GUICheckBoxList> _additional;
    Ref<GUI_KQ_TextStepper> _stpSeason;
};

#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUICheckBoxList;
class GUI_KQ_TextStepper;

// The bubble in which the player chooses which kinds of matches a schedule lists, and of which season. The kinds are
// kept on the device. ElementEvent::CHANGE_EVENT tells that he wants to see them.
class GUIContextMatchFilter : public GUIContextContainer {
public:
    GUIContextMatchFilter(GUIElement* element, qint64 nFirstSeason);

    // Returns the chosen types of matches, by the server's names.
    QStringList getSelectedMatchTypes() const;
    qint64 nSeason() const;
    void nSeason(qint64 nSeason);

protected:
    void constructed() override;
    void build() override;

private:
    Ref<GUICheckBoxList> makeList(int nFirst, double x);
    void onReset();
    void onShow();
    QList<bool> selection() const;

    const qint64 _nFirstSeason;
    Ref<GUICheckBoxList> _main;
    Ref<GUICheckBoxList> _additional;
    Ref<GUI_KQ_TextStepper> _stpSeason;
};

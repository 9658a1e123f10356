#pragma once

#include "core/ui/container/GUITabSheet.h"

class GUIAccordionTabSheetButton;
class Shape;

// A tab sheet for the steps of a task. Only the selected tab is wide enough for its title. The others show their
// numbers or their icons.
class GUIAccordionTabSheet : public GUITabSheet {
public:
    using GUITabSheet::GUITabSheet;

    // What stays free at both sides of a tab's number or icon.
    double nShrinkedPadding = 24;

    void addTab(const QString& sTextOrIcon, bool bUseIcon = false, bool bHasSlideshowBG = false,
                const QString& sAdditionalText = {}) override;
    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;

    void showTabBar(bool bShow);

protected:
    void build() override;

private:
    void layOut(int nSelected, double nSeconds);

    QList<Ref<Shape>> _separators;
};

#pragma once

#include "core/ui/container/GUITabSheet.h"

class GUIAccordionTabSheetButton;
class Shape;

// The steps of a task. The selected tab has the room for its title; the others are their numbers, or their icons.
class GUIAccordionTabSheet : public GUITabSheet {
public:
    using GUITabSheet::GUITabSheet;

    // Counts only before the first tab: the padding around the numbers.
    double nShrinkedPadding = 24;

    // A title; or the path of an icon, with the title as additional text.
    void addTab(const QString& sContext, bool bUseIcon = false, bool bHasSlideshowBG = false,
                const QString& sAdditionalText = {}) override;
    void select(int nIndex, bool bInitialSelect = false, bool bDispatchChangeEvent = true) override;

    void showTabBar(bool bShow);

protected:
    void build() override;

private:
    void layOut(int nSelected, double nSeconds);

    QList<Ref<Shape>> _separators;
};

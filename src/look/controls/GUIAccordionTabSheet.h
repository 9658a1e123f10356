#pragma once

#include "core/ui/container/GUITabSheet.h"

class GUIAccordionTabSheetButton;
class Shape;

// The steps of a task. The selected tab has the room for its title; the others are their numbers, or their icons.
class GUIAccordionTabSheet : public GUITabSheet {
public:
    using GUITabSheet::GUITabSheet;

    // The padding around the tabs' numbers. A change counts only before the first tab is added.
    double nShrinkedPadding = 24;

    // Adds a tab. The context is its title or, with bUseIcon, the path of its icon; the additional text is then the
    // title.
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

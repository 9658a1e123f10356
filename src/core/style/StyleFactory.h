#pragma once

#include "runtime/base/Object.h"

class StyleGUIDataGrid;
class StyleGUIPageScrollBar;
class StyleGUIStepper;
class StyleGUITabSheet;

// Makes the style records that controls start out with, whatever their class. Each record is its owner's to change.
class StyleFactory {
public:
    struct Makers {
        Ref<StyleGUIDataGrid> (*dataGrid)() = nullptr;
        Ref<StyleGUIPageScrollBar> (*pageScrollBar)() = nullptr;
        Ref<StyleGUIStepper> (*stepper)() = nullptr;
        Ref<StyleGUITabSheet> (*tabSheet)() = nullptr;
    };
    // Replaces all of them, before the first element is made.
    static void init(const Makers& makers);

    static Ref<StyleGUIDataGrid> createGUIDataGridStyle();
    static Ref<StyleGUIPageScrollBar> createPageScrollBarStyle();
    static Ref<StyleGUIStepper> createStepperStyle();
    static Ref<StyleGUITabSheet> createTabSheetStyle();
};

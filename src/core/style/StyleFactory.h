#pragma once

#include "runtime/base/Object.h"

class StyleGUIDataGrid;
class StyleGUIPageScrollBar;
class StyleGUIStepper;
class StyleGUITabSheet;

// Makes the style records with which controls of the framework begin, in the game's look. Each control gets a record of
// its own, which its owner may change.
class StyleFactory {
public:
    struct Makers {
        Ref<StyleGUIDataGrid> (*dataGrid)() = nullptr;
        Ref<StyleGUIPageScrollBar> (*pageScrollBar)() = nullptr;
        Ref<StyleGUIStepper> (*stepper)() = nullptr;
        Ref<StyleGUITabSheet> (*tabSheet)() = nullptr;
    };
    // Sets the functions that make the records, before the first element is made.
    static void init(const Makers& makers);

    static Ref<StyleGUIDataGrid> createGUIDataGridStyle();
    static Ref<StyleGUIPageScrollBar> createPageScrollBarStyle();
    static Ref<StyleGUIStepper> createStepperStyle();
    static Ref<StyleGUITabSheet> createTabSheetStyle();
};

#pragma once

#include "runtime/base/ClassId.h"

class GUIButton;
class GUICheckBox;
class GUIContainer;
class GUIContent;
class GUIDataGrid;
class GUIPageScrollBar;
class GUIScrollBar;
class GUISpinner;
class GUIStepper;
class GUITabSheetButton;
class GUIValueBar;
class GUIWindow;
class KQSprite;

// Makes the controls of which the framework's larger ones consist, in the game's look. The framework can't include the
// game's classes, so the game names them at its start, by init(). Whoever stands above the framework includes the class
// and makes the control himself: make<GUI_KQ_Button>().
class ComponentFactory {
public:
    struct Classes {
        Class<GUIButton(KQSprite*, bool)> button = {};
        Class<GUICheckBox(KQSprite*, bool)> checkBox = {};
        Class<GUIContainer(KQSprite*)> container = {};
        Class<GUIContent(KQSprite*)> content = {};
        Class<GUIDataGrid(KQSprite*)> datagrid = {};
        Class<GUIPageScrollBar(KQSprite*)> pageScrollBar = {};
        Class<GUIScrollBar(KQSprite*)> scrollBar = {};
        Class<GUISpinner(KQSprite*, bool)> spinner = {};
        Class<GUIStepper(KQSprite*, bool)> stepper = {};
        Class<GUITabSheetButton(KQSprite*)> tabSheetButton = {};
        Class<GUIValueBar(KQSprite*, bool)> valueBar = {};
        Class<GUIWindow(KQSprite*)> window = {};
    };
    // Sets the classes to make, before the first element is made.
    static void init(const Classes& classes);

    // Makes a button. With bBuild it is built at once, in its default size.
    static Ref<GUIButton> createButton(KQSprite* parent, bool bBuild = false);
    static Ref<GUICheckBox> createCheckBox(KQSprite* parent, bool bBuild = false);
    static Ref<GUIContainer> createContainer(KQSprite* parent);
    static Ref<GUIContent> createContent(KQSprite* parent);
    static Ref<GUIDataGrid> createDatagrid(KQSprite* parent);
    static Ref<GUIPageScrollBar> createPageScrollBar(KQSprite* parent);
    static Ref<GUIScrollBar> createScrollBar(KQSprite* parent);
    static Ref<GUISpinner> createSpinner(KQSprite* parent, bool bBuild = false);
    static Ref<GUIStepper> createStepper(KQSprite* parent, bool bBuild = false);
    static Ref<GUITabSheetButton> createTabSheetButton(KQSprite* parent);
    static Ref<GUIValueBar> createValueBar(KQSprite* parent, bool bBuild = false);
    // Makes a window, in the layer of the windows if it has no parent.
    static Ref<GUIWindow> createWindow(KQSprite* parent = nullptr);
};

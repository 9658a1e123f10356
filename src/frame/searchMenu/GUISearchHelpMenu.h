#pragma once

#include "core/ui/elements/GUIElement.h"

// The way to the search for clubs and to the help: two buttons at the edge of the stage. A tapped button lights up
// until its window closes, but not if the tap before was on the same button.
class GUISearchHelpMenu : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    enum Button { SEARCH, HELP, NONE };

    void addButton(Button button, const QString& sName);
    void drawLines();
    void onButton(Button button);
    void openWindow();
    void onClosed();

    Ref<KQSprite> _spLight;
    // The button that was tapped last.
    Button _tapped = NONE;
};

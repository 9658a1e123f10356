#pragma once

#include "core/ui/elements/GUIElement.h"
#include "frame/iconStrip/IconStripFrame.h"

// The way to the search for clubs and to the help: two buttons at the edge of the stage.
class GUISearchHelpMenu : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void addButton(int nPlace, const QString& sName, const Listener& onClick);
    void onSearch();
    void onHelp();
};

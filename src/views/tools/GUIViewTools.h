#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "look/panels/GUI_KQ_View.h"

#include <array>

class GUICheckBox;

// Tools for developers: "S" shows the ground of the stadium, "W" the widgets, one by one. No menu leads here, but `make
// run SCREEN=tools` does.
class GUIViewTools : public GUI_KQ_View {
public:
    using GUI_KQ_View::GUI_KQ_View;

    static UtilsViewScreen::Entry entry();

protected:
    void build() override;

private:
    struct Tool {
        Ref<GUICheckBox> box;
        Ref<GUIElement> panel;
    };
    void add(Tool& tool, const QString& sLabel, const Ref<GUIElement>& panel);
    void open(const Tool& opened);

    std::array<Tool, 2> _tools;
};

#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUIText;

// The panel with the pitch. Its title bar tells the formation, and how strong the team is.
class GUIFormationPanel : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    // Shows the formation's name and strength. Not a number means that not all footballers are known: then the last
    // strength stays.
    void showFormation(const QString& sName, double nStrength);

protected:
    void build() override;

private:
    Ref<GUIText> _txtStrength;
};

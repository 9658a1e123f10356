#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUIText;

// The panel around the pitch. Its title bar shows the name of the formation and the strength of the team.
class GUIFormationPanel : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    // Whether a tap on the strength explains it. Set before setSize().
    bool bExplainsStrength = true;
    // Shows the formation's name and the team's strength. The strength is NaN while not all footballers are known; then
    // the last one stays.
    void showFormation(const QString& sName, double nStrength);
    void showStrength(const QString& sStrength);

protected:
    void build() override;

private:
    Ref<GUIText> _txtStrength;
};

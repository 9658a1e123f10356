#pragma once

#include "look/controls/GUICheckBoxRoles.h"

// A check box for whether something is to be seen: an eye, open or closed.
class GUICheckBoxVisibility : public GUICheckBoxRoles {
public:
    using GUICheckBoxRoles::GUICheckBoxRoles;

protected:
    void init() override;
    void build() override;
    void showSelection(bool bSelect) override;
};

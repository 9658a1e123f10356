#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIButton;
class GUIDataGridRow;
class GUIText;

// The bar over a hidden row of a grid, with a button that leads to more: ElementMouseEvent::CLICK_EVENT.
class GUIDataGridPageableOverlay : public GUIElement {
public:
    explicit GUIDataGridPageableOverlay(GUIDataGridRow* row);

    void setBtnLocaLabel(const QString& sLocaId);
    void setInfoText(const QString& sLocaId, int nFrom, int nTo);
    void setState(bool bEnabled);
    const Ref<GUIButton>& btnAction() const { return _btnAction; }

protected:
    void build() override;

private:
    void onButton();

    Ref<GUIButton> _btnAction;
    Ref<GUIText> _txtInfo;
};

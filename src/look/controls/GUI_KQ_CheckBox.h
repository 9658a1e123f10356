#pragma once

#include "core/ui/controls/GUICheckBox.h"

class GUIDarkContent;
class GUI_KQ_Content;

// The check box of the game: a white tick in a small panel that is sunk into the ground.
class GUI_KQ_CheckBox : public GUICheckBox {
public:
    static constexpr double STANDARD_SIZE = 16;

    using GUICheckBox::GUICheckBox;

    const Ref<GUIDarkContent>& contentBackground() const { return _contentBackground; }

protected:
    void init() override;
    void build() override;
    void drawBackground() override;
    // Makes a coloured panel over the whole box, hidden at first.
    Ref<GUI_KQ_Content> makeHighlight(const ColorGradientDescriptor& colorGradDescr,
                                      const LineStyleDescriptor& lineStyleDescrOutline = {1, 0xBEBEBE});

private:
    Ref<GUIDarkContent> _contentBackground;
};

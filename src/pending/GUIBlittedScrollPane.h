#pragma once

#include "core/ui/elements/GUIElement.h"

class StyleGUIBlittedScrollPane : public Object {
public:
    bool bDrawBackground = false;
};

// A box that shows a part of what its container holds.
class GUIBlittedScrollPane : public GUIElement {
public:
    using GUIElement::GUIElement;

    KQSprite* getContainer() const { return _spContainer; }
    // After a change of what is in it.
    void update() {}

    const Ref<StyleGUIBlittedScrollPane>& styleGUIBlittedScrollPane() const { return _styleGUIBlittedScrollPane; }

protected:
    void build() override;
    void doResize() override;

private:
    Ref<StyleGUIBlittedScrollPane> _styleGUIBlittedScrollPane = make<StyleGUIBlittedScrollPane>();
    Ref<KQSprite> _spContainer;
};

#pragma once

#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"

class StyleGUIContent : public Object {
public:
    Rounding rounding;
};

// A panel without a title. It has no background of its own: derived panels draw theirs. The one that the game
// uses is GUI_KQ_Content.
class GUIContent : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the sprite for what the panel holds.
    virtual KQSprite* getContainer() const { return _spContainer; }
    virtual double getContainerWidth() const { return _width; }
    virtual double getContainerHeight() const { return _height; }
    // Returns the sprite of the background, which lies below all children.
    KQSprite* getBGContainer() const { return _spBG; }

    void redrawContentBG();

    const Ref<StyleGUIContent>& styleGUIContent() const { return _styleGUIContent; }
    void styleGUIContent(const Ref<StyleGUIContent>& style) { _styleGUIContent = style; }

protected:
    void build() override;
    void doResize() override { redrawContentBG(); }

    // Draws the background into getBGContainer(), which has been emptied before.
    virtual void drawBackground() {}

private:
    Ref<StyleGUIContent> _styleGUIContent = make<StyleGUIContent>();
    Ref<KQSprite> _spBG;
    Ref<KQSprite> _spContainer;
};

#pragma once

#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "runtime/value/Value.h"

class GUIText;
class Shape;

class StyleGUIContainer : public Object {
public:
    double nHeightTitleBar = 22;
    bool bHasTitleBar = true;
    Rounding rounding;
    Ref<StyleGUIText> styleGUITextTitle = make<StyleGUIText>();
};

// A panel with a title bar. Children go into getContainer(), below the bar. The game's own panel, GUI_KQ_Container,
// draws the background and the bar.
class GUIContainer : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the title in capitals. A null text changes nothing.
    void setTitle(const QString& sTitle);
    // Shows a text of the language file as it stands there.
    void setLocaTitle(const QString& sLocaId, const Value& oReplace = {});
    const Ref<GUIText>& txtTitle() const { return _txtTitle; }
    // Returns the title bar; nullptr if there is none.
    KQSprite* getTitleBar() const { return _spTitle; }

    virtual KQSprite* getContainer() const { return _spContainer; }
    virtual double getContainerWidth() const { return _width; }
    virtual double getContainerHeight() const { return _height - _spContainer->y(); }

    void redrawContainerBG();
    void redrawTitleBar();

    // Returns the style. Another one can be set before setSize().
    const Ref<StyleGUIContainer>& styleGUIContainer() const { return _styleGUIContainer; }
    void styleGUIContainer(const Ref<StyleGUIContainer>& style) { _styleGUIContainer = style; }

protected:
    void init() override;
    void build() override;
    void doResize() override;

    // Draws the background into shBG(), which has been emptied before.
    virtual void drawBackground() {}
    // Draws the title bar into this sprite, which has been emptied before. Each new title draws it anew, since the bar
    // may follow the length of the title.
    virtual void drawTitleBar(KQSprite*) {}
    Shape* shBG() const { return _shBG; }

private:
    void buildTitle();

    Ref<StyleGUIContainer> _styleGUIContainer = make<StyleGUIContainer>();
    Ref<Shape> _shBG;
    Ref<KQSprite> _spTitle;
    Ref<GUIText> _txtTitle;
    Ref<KQSprite> _spContainer;
};

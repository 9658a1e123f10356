#pragma once

#include "core/ui/context/GUISimpleContextContainer.h"
#include "runtime/value/Value.h"

class GUIImage;
class GUIInfoContainer;
class GUIText;

class StyleGUIInfoContextContainer : public Object {
public:
    // Whether an icon stands left of the text.
    bool bShowIcon = true;
    // Whether the text has markup, such as bold words.
    bool bUseHtmlText = false;
    // Whether the bubble casts a shadow while the player has filters on.
    bool bDrawDropShadow = true;
};

// A speech balloon with something to read, perhaps with an icon. It opens when it gets its size:
//
//     _contextInfo = make<GUIInfoContextContainer>(_portrait, getContainer());
//     _contextInfo->styleGUIInfoContextContainer()->bShowIcon = false;
//     _contextInfo->setSize(300, 100);
//     _contextInfo->setData({.sLocaId = u"text_registrationinfo_beta"_s});
class GUIInfoContextContainer : public GUISimpleContextContainer {
public:
    struct Content {
        QString sIcon = {};
        QString sLocaId = {};
        Value oReplace = Value::record();
    };

    explicit GUIInfoContextContainer(GUIElement* elem, Sprite* spParent = nullptr, bool bBuild = BuildLater)
        : GUISimpleContextContainer(elem, spParent, bBuild)
    {}

    // Shows the text and the icon. A null path hides the icon.
    void setData(const Content& content);

    const Ref<GUIText>& txt() const { return _txt; }
    const Ref<StyleGUIInfoContextContainer>& styleGUIInfoContextContainer() const
    {
        return _styleGUIInfoContextContainer;
    }

protected:
    void init() override;
    void build() override;
    void doResize() override;
    // Builds the panel with the icon and the text.
    virtual void buildElements();

    Ref<GUIInfoContainer> _container;
    // The icon; nullptr unless the style asks for it.
    Ref<GUIImage> _imgIcon;
    Ref<GUIText> _txt;

private:
    void buildIcon();
    double xText() const;
    double nTextWidth() const;

    Ref<StyleGUIInfoContextContainer> _styleGUIInfoContextContainer = make<StyleGUIInfoContextContainer>();
};

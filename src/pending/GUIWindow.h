#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/ui/container/GUIContainer.h"

class StyleGUIWindow : public Object {
public:
    bool bIsModal = false;
    bool bDrawCloseButton = true;
    bool bDrawOkButton = true;
    ColorDescriptor colorDescrModal = {0x000000, 0.7};
    Ref<StyleGUIContainer> styleGUIContainer = make<StyleGUIContainer>();
};

// A titled panel in the middle of the stage. A modal one keeps the pointer from all that lies below it.
class GUIWindow : public GUIElement {
public:
    explicit GUIWindow(Sprite* spParent = nullptr);

    void setTitle(const QString& sTitle) { _container->setTitle(sTitle); }
    KQSprite* getContainer() const { return _container->getContainer(); }
    double getContainerWidth() const { return _container->getContainerWidth(); }
    double getContainerHeight() const { return _container->getContainerHeight(); }

    const Ref<StyleGUIWindow>& styleGUIWindow() const { return _styleGUIWindow; }

protected:
    void build() override;
    void onDestroy() override;

private:
    Ref<StyleGUIWindow> _styleGUIWindow = make<StyleGUIWindow>();
    Ref<GUIContainer> _container;
    Ref<KQSprite> _spModal;
};

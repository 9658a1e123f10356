#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/ui/container/GUIContainer.h"

class ElementMouseEvent;
class GUIButton;
class GUIWindowCloseButton;

class StyleGUIWindow : public Object {
public:
    // Whether the window keeps the pointer from all that lies below it.
    bool bIsModal = false;
    ColorDescriptor colorDescrModal = {0x000000, 0.7};
    // Whether the player can drag the window by its title bar.
    bool bIsDraggable = false;
    bool bDrawCloseButton = true;
    bool bDrawOkButton = true;

    // The window's shadow, cast only while the player has filters on.
    DropShadowFilter dropShadowFilterWindow = {
        .distance = 3, .angle = 90, .color = 0x000000, .alpha = 1, .blurX = 6, .blurY = 6};
    DropShadowFilter dropShadowFilterWindowDragging = {
        .distance = 4, .angle = 45, .color = 0x000000, .alpha = 1, .blurX = 4, .blurY = 4};

    Ref<StyleGUIContainer> styleGUIContainer = make<StyleGUIContainer>();
};

// A titled panel above the views. It opens in the middle of the stage; move it after setSize() if it belongs elsewhere.
// It comes to the front when it is pressed. ElementEvent::CLOSE_EVENT tells its owner that it ends, by the player,
// by close() or by destroy().
//
//     const auto window = make<GUI_KQ_Window>();
//     window->styleGUIWindow()->bIsModal = true;
//     window->setSize(400, 300);
//     window->setLocaTitle(u"label_logout"_s);
class GUIWindow : public GUIElement {
public:
    static constexpr int TITLEBAR_HEIGHT = 30;

    // Makes a window in the layer of the windows, unless another parent is given.
    explicit GUIWindow(Sprite* spParent = nullptr);

    void show() override;
    void hide() override;
    virtual void close() { destroy(); }
    // Keeps the window from taking clicks until enable().
    void disable();
    void enable();

    void setTitle(const QString& sTitle) { _container->setTitle(sTitle); }
    void setLocaTitle(const QString& sLocaId, const Value& oReplace = {})
    {
        _container->setLocaTitle(sLocaId, oReplace);
    }
    double getTitleBarHeight() const { return _container->getTitleBar()->drawnSize().height(); }

    // Returns the sprite for the content, which lies below the title bar.
    virtual KQSprite* getContainer() const { return _container->getContainer(); }
    virtual double getContainerWidth() const { return _container->getContainerWidth(); }
    virtual double getContainerHeight() const { return _container->getContainerHeight(); }

    // Returns the button that closes the window; nullptr where the style asks for none.
    const Ref<GUIWindowCloseButton>& btnClose() const { return _btnClose; }
    const Ref<GUIButton>& btnOk() const { return _btnOk; }

    // Returns the style, which can be replaced before setSize().
    const Ref<StyleGUIWindow>& styleGUIWindow() const { return _styleGUIWindow; }
    void styleGUIWindow(const Ref<StyleGUIWindow>& style) { _styleGUIWindow = style; }

protected:
    void init() override;
    void build() override;
    void doResize() override;
    void onDestroy() override;

    // Draws the OK button. Windows with other buttons override it.
    virtual void drawOkButton();
    // Returns the OK button's distance from the lower right corner.
    virtual double nOkButtonMargin() const { return Style::MARGIN_STD(); }
    // Called by both buttons; the event's element tells which one was tapped.
    virtual void onClick(const ElementMouseEvent& event);

    Ref<GUIButton> _btnOk;

private:
    void drawModal();
    void drawCloseButton();
    void placeCloseButton();
    void placeOkButton();

    void toFront();
    void onStartDrag();
    void onStopDrag();
    QRectF dragArea() const;
    void castShadow(const DropShadowFilter& shadow);

    Ref<StyleGUIWindow> _styleGUIWindow = make<StyleGUIWindow>();
    Ref<GUIContainer> _container;
    Ref<GUIWindowCloseButton> _btnClose;
    // The veil of a modal window. It is no child of the window, but lies directly below it.
    Ref<KQSprite> _spModal;
};

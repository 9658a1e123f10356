#pragma once

#include "core/pools/KQSprite.h"

#include <limits>

class DebugController;
class GUILoadingCircle;

// The base of all that the player sees: controls, texts, panels, windows, screens.
//
// An element is made by make<GUIPrice>(parent). It then hangs in its parent, and the init() of its class has run. Its
// owner may now change the style and place the element. setSize() runs build(), once. Later sizes come by resize(), and
// new data by functions of the class.
//
//     class GUIPrice : public GUIElement {
//     public:
//         using GUIElement::GUIElement;
//         const Ref<StyleGUIPrice>& styleGUIPrice() const { return _styleGUIPrice; }
//
//     protected:
//         void init() override;      // defaults: of the style, of the size
//         void build() override;     // parts and drawings, for width() and height()
//         void doResize() override;  // the same parts, for another size
//         void onDestroy() override; // rarely needed, see below
//
//     private:
//         Ref<StyleGUIPrice> _styleGUIPrice = make<StyleGUIPrice>();
//         Ref<KQSprite> _spBG;
//         Ref<GUIText> _txtPrice;
//     };
//
// An element that sizes itself does so in constructed(), after the call of the base's version. An element whose parts
// depend on its data has an empty build(), and makes them in setData() or the like.
//
// destroy() ends an element with all elements in it, and may be called again. From then on nothing reaches the element
// any more: no event, timer, tween or answer, and every Weak to it is empty. Pooled sprites go back with the last Ref
// to them. onDestroy() is only needed to end what the element has put elsewhere, such as a window, and to send a last
// event.
class GUIElement : public KQSprite {
public:
    // Stands for a size that is not set. As an argument it leaves a size or a coordinate as it is.
    static constexpr double Unset = std::numeric_limits<double>::quiet_NaN();

    // The values for bBuild in constructors. With BuildAtOnce the element is built in the size that its init() sets,
    // with BuildLater by the first setSize().
    static constexpr bool BuildAtOnce = true, BuildLater = false;

    // The value for bRound in move(), which puts the element at whole points.
    static constexpr bool Rounded = true;

    // Without a parent the element stays empty: not even init() runs.
    explicit GUIElement(Sprite* spParent = nullptr, bool bBuild = BuildLater);
    ~GUIElement() override;

    // Returns the size that the owner gave the element; spriteSize() is that of what is drawn.
    double width() const override { return _width; }
    double height() const override { return _height; }
    QPointF spriteSize() const;

    virtual void setSize(double w = Unset, double h = Unset);
    void resize(double w = Unset, double h = Unset);

    // Moves the element in its parent.
    void move(double x = Unset, double y = Unset, bool bRound = false);
    const QPointF& getPosition() const { return _pLocalPosition; }

    virtual void show();
    virtual void hide();
    bool bIsVisible() const { return visible(); }
    void bIsVisible(bool bIsVisible);

    // Returns the sprite into which the element draws and puts its children.
    virtual KQSprite* getContent() { return this; }
    // Returns the sprite that hangs in the parent. An owner who scales the element scales this one.
    KQSprite* getAnchor() { return this; }

    // Draws a coloured box behind the children. With alpha 0 it is not seen, but takes the pointer.
    virtual void drawBoundingBox(Rgb nColor = 0xFF0000, double nAlpha = 0.2, double nAlphaLine = 0.5,
                                 double nThicknessLine = 2, Rgb nColorLine = 0xFF0000, bool bWithDiagonal = true);

    // Shows a loading circle in the middle of the element, lower by half of yOffset. With a size of 0 the circle is
    // made to fit the element. Later calls show the same circle again.
    void startWaiting(double nCircleSize = 30, double yOffset = 0);
    void stopWaiting();
    GUILoadingCircle* loadingIcon() const { return _loadingIcon; }

    bool bIsBuilt() const { return _bIsBuilt; }
    bool bIsDestroyed() const { return _bIsDestroyed; }

    void destroy();

    // Sets whether the client counts the elements which were created and not destroyed.
    static void bDebugging(bool bDebugging);
    static bool bDebugging();
    static int nCreationCounter();
    static DebugController* elementDebugger();

protected:
    void constructed() override;

    // Makes what must exist before init().
    virtual void createContent() {}
    virtual void init() {}
    virtual void build();
    virtual void doResize();
    virtual void doMove();
    virtual void centerLoadingCircle(double nCircleSize, double yOffset);
    // Runs once, before the elements in this one end. An override calls its base's version last.
    virtual void onDestroy() {}

    double _width = Unset;
    double _height = Unset;
    QPointF _pLocalPosition;

private:
    void storeSize(double w, double h);

    Ref<GUILoadingCircle> _loadingIcon;
    // The parent that the constructor was given, kept only until the element hangs there.
    Sprite* _spParent;
    bool _bBuild;
    bool _bIsBuilt = false;
    bool _bIsDestroyed = false;
};

#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "runtime/value/Value.h"

#include <map>
#include <numbers>
#include <variant>

class GUIClickLayer;
class GUIText;
class Shape;
class SwipeEvent;

class StyleGUIPushButton : public Object {
public:
    // Whether taps and swipes send CHANGE_EVENT.
    bool bDispatchOnSelect = true;

    // A disabled switch is paler. With bDisableWithFilter it is also grey, by the filter below.
    double nAlphaDisabled = 0.5;
    bool bDisableWithFilter = true;
    ColorMatrixFilter fColorTransFilter = {
        {0.35, 0.35, 0.35, 0, 0, 0.35, 0.35, 0.35, 0, 0, 0.35, 0.35, 0.35, 0, 0, 0, 0, 0, 1, 0}};

    // The width of the knob, as a share of the track's.
    double nButtonWidthFactor = 0.55;
    double nEdgeRounding = 20;
    // The distance from the edge of the track to the knob and the content.
    double nEdgeDistance = 3;

    // The place of a label beside the switch: its distance from the track, and its width.
    double nOuterLabelDistance = 14;
    double nOuterLabelWidth = 25;
    // How the labels on the track are aligned.
    QString strLabelHAlignMode = GUI_Enum_Alignment::CENTER;
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();

    // The outline and the surface of the track.
    ColorGradientDescriptor lineGradDescBG = {{0xD1D1D1, 0xF1F1F1}, {1, 1}, {0, 250}};
    ColorGradientDescriptor colorGradDescBG = {{0xE8E8E8, 0xF1F1F1}, {1, 1}, {0, 250}};
    // The outline and the surface of the knob, and the smaller surface on it.
    ColorGradientDescriptor lineGradDescSB = {{0xC0C0C0, 0xE5E5E5}, {1, 1}, {0, 250}};
    ColorGradientDescriptor colorGradDescSB = {{0xF5F5F5, 0xE6E6E6}, {1, 1}, {0, 255}};
    ColorGradientDescriptor colorGradDescISB = {{0xE6E6E6, 0xF5F5F5}, {1, 1}, {0, 255}};
    // The box that all gradients fill, whatever the size of the switch.
    QTransform mGradientMatrix = gradientBox(100, 35, std::numbers::pi / 2);

    // The knob's shadow, shown only while the player has filters on.
    DropShadowFilter fDropShadowFilter = {.distance = 3,
                                          .angle = 90,
                                          .alpha = 0.5,
                                          .blurX = 6,
                                          .blurY = 6,
                                          .quality = 2,
                                          .inner = true,
                                          .hideObject = true};
};

// A switch with a knob that slides. At first it is on. Each tap or swipe changes that, and ElementEvent::CHANGE_EVENT
// tells of it. The part of the track beside the knob shows what the state means:
//
//     _btnRemember->setSize(75, 25);
//     _btnRemember->addContent(GUIPushButton::ColorLayer{{green}}, GUIPushButton::ColorLayer{{grey}});
class GUIPushButton : public GUINestedElement {
public:
    static constexpr int DEFAULT_PUSH_BTN_WIDTH = 100;
    static constexpr int DEFAULT_PUSH_BTN_HEIGHT = 35;

    // How coloured stripes lie: horizontal ones one below the other, vertical ones side by side.
    static constexpr Literal LAYER_H_ORIENTATION = u"horizontal";
    static constexpr Literal LAYER_V_ORIENTATION = u"vertical";

    struct IconLayer {
        QString assetPath;
        double iconWidth = 20;
        double iconHeight = 20;
        double iconAlpha = 1;
        std::optional<Rgb> tintColor = {};
    };
    struct FlagLayer {
        QString assetPath;
        double flagAlpha = 1;
    };
    struct ColorLayer {
        std::vector<Rgb> colors;
        double colorAlpha = 1;
        QString orientation = LAYER_H_ORIENTATION;
    };
    using Layer = std::variant<std::monostate, IconLayer, FlagLayer, ColorLayer>;

    using GUINestedElement::GUINestedElement;

    // Sets what the track shows left of the knob, while the switch is on, and right of it, while it is off. With
    // clearCont it replaces what is there; otherwise it lies on top of that. A side without a layer stays as it is.
    void addContent(const Layer& contLeft, const Layer& contRight = {}, bool clearCont = true);
    // Return the two sides of the track, for what the owner draws there himself.
    KQSprite* containerLeft() const { return _containerLeft; }
    KQSprite* containerRight() const { return _containerRight; }

    // Switches on or off, also while the button is disabled.
    void select(bool bSelect = true, bool bDispatch = false);
    bool bIsSelected() const { return _bIsSelected; }

    void enable();
    void disable();
    bool bEnabled() const { return _bEnabled; }

    // Sets the text on the knob, by its key or as it is.
    void setButtonLocaLabel(const QString& sLocaLabel, const Value& oReplace = {});
    void setButtonTextLabel(const QString& sLabel);
    // Sets the texts left and right of the switch, which becomes wider by them. In this function and in those below, an
    // empty text leaves its side as it is.
    void setOuterLocaLabels(const QString& sLabelLocaLeft, const Value& oLabelLeftReplace,
                            const QString& sLabelLocaRight, const Value& oLabelRightReplace = {});
    void setOuterTextLabels(const QString& sLabelLeft, const QString& sLabelRight = {});
    // Sets the texts on the two sides of the track.
    void setInnerLocaLabels(const QString& sLabelLocaLeft, const Value& oLabelLeftReplace,
                            const QString& sLabelLocaRight, const Value& oLabelRightReplace = {});
    void setInnerTextLabels(const QString& sLabelLeft, const QString& sLabelRight = {});

    // Draws the shadow anew after the player has switched filters on or off.
    void drawFilterShape();

    const Ref<StyleGUIPushButton>& stylePushButton() const { return _stylePushButton; }

protected:
    void init() override;
    void build() override;

private:
    enum class Label : quint8 { Knob, OuterLeft, OuterRight, InnerLeft, InnerRight };
    struct LabelPlace {
        KQSprite* parent;
        double x;
        double width;
        double height;
        QString sAlign;
    };

    void drawBackground();
    void createContainer();
    void drawSlideButton();
    void drawContainerMask();
    double contentHeight() const { return _height - 2 * _stylePushButton->nEdgeDistance; }

    void addLayer(KQSprite* holder, const Layer& layer, bool clearCont);
    void draw(KQSprite* holder, const IconLayer& layer);
    void draw(KQSprite* holder, const FlagLayer& layer);
    void draw(KQSprite* holder, const ColorLayer& layer);
    void draw(KQSprite*, std::monostate) {}

    LabelPlace placeOf(Label label);
    // Writes a label. With oReplace the text is a language key; without it, it is shown as it is.
    void setLabel(Label label, const QString& sText, const Value* oReplace = nullptr);
    void placeLabel(Label label);
    void rePositionElements();

    void onPress() { _bIsSwiped = false; }
    void onElementClick();
    void onSwipe(const SwipeEvent& event);

    Ref<StyleGUIPushButton> _stylePushButton = make<StyleGUIPushButton>();
    bool _bIsSelected = true;
    bool _bEnabled = true;
    bool _bIsSwiped = false;
    // The width of the switch alone. That of the element includes the labels beside it.
    double _buttonWidth = 0;

    // The switch without the labels beside it.
    Ref<KQSprite> _elementContainer;
    Ref<GUIClickLayer> _clickLayer;
    // What the track shows, with its two sides. The mask leaves the half beside the knob to be seen.
    Ref<KQSprite> _spContContainer;
    Ref<KQSprite> _containerLeft;
    Ref<KQSprite> _containerRight;
    // The shadow that falls on the track.
    Ref<Shape> _filterShape;
    Ref<KQSprite> _spKnob;
    Ref<Shape> _shContMask;
    std::map<Label, Ref<GUIText>> _labels;
};

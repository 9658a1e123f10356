#pragma once

#include "core/ui/elements/GUIElement.h"
#include "elements/construction/StateColors.h"
#include "runtime/value/Value.h"

class ElementMouseEvent;
class GUIBlittedScrollPane;
class GUIBuildingPreviewThumb;
class GUICheckBoxVisibility;
class GUIDataGrid;
class GUIInfoContainer;
class GUIPriceTag;
class GUIStatusBar;
class GUIText;
class GUI_KQ_Button;
class GUI_KQ_Content;

class StyleGUIBuildingDetails : public Object, public StateColors {
public:
    // The colour of what is locked.
    Rgb nColorGrey = 0x9E9E9E;
};

// The right half of a construction window, about what is selected in its list: picture, name and figures, a
// description, the price, and below them its state and what can be done.
//
// All that depends on the state is drawn anew by redraw(). Its parts hang in state() and priceState(), which end with
// it.
class GUIDetailsFrame : public GUIElement {
public:
    static constexpr double STATUSBAR_HEIGHT = 30;
    // Widths of buttons and of the price's box.
    static constexpr double WIDTH_SHORT = 94;
    static constexpr double WIDTH_LONG = 140;
    static constexpr double WIDTH_PRICE_CONTENT = 156;

    using GUIElement::GUIElement;

    // Returns the style, which can be replaced before setData().
    const Ref<StyleGUIBuildingDetails>& styleGUIBuilingDetails() const { return _style; }
    void styleGUIBuilingDetails(const Ref<StyleGUIBuildingDetails>& style) { _style = style; }

protected:
    static constexpr double Margin = 12;
    static constexpr double ButtonHeight = 30;

    void build() override;
    // Returns the labels' share of the figures' width.
    virtual double nShareOfLabels() const = 0;
    virtual void drawState() = 0;

    void redraw();

    void showHeader(const QString& sThumb, const QString& sName);
    void showDescription(const QString& sTitle, const QString& sText);
    void addInfo(const QString& sLabelKey, const QString& sValue);

    // Returns the node over all of the panel for what depends on the state.
    GUIElement* state() const { return _state; }
    // Returns the node within the box of the price for what depends on the state. A state without a price hides the
    // box.
    GUIElement* priceState() const { return _priceState; }
    void showPriceArea(bool bShow);
    double nPriceWidth() const;
    double nPriceHeight() const;

    // Shows a status bar in place of the one before. nButtonWidth is the width of the button beside it.
    void drawStatusBar(Rgb nColor, double nButtonWidth, const QString& sIcon, const QString& sText,
                       const Value& oReplace = {});
    // Makes a button of this width at the bottom right.
    template <class Button>
    Ref<Button> makeCornerButton(const QString& sLocaId, double nWidth)
    {
        const auto button = make<Button>(_state);
        placeButton(button, sLocaId, nWidth);
        return button;
    }
    // Adds an OK button, which closes the window.
    void createCloseButton();
    // Adds a button that leads to the stars in the shop.
    void createStarsButton();
    // Moves the part into the box of the price: to the right edge, at half its height.
    void moveIntoPriceArea(GUIElement* part) const;
    // A price in its frame.
    struct PriceBox {
        Ref<GUI_KQ_Content> box;
        Ref<GUIPriceTag> tag;
        void center() const;
    };
    PriceBox makePriceBox(double nWidth);
    Ref<GUIPriceTag> makePrice(Sprite* spParent, double nStarSize, bool bBold = false) const;
    // Makes a price that is struck out.
    Ref<GUIPriceTag> makeOldPrice(Sprite* spParent, const QString& sMoney, const QString& sStars) const;
    // Adds a check box for whether an upgrade is to be seen, at the end of that row of the figures. A tap on it comes
    // to onVisibility().
    void createCheckBox(int nRow, bool bVisible);
    virtual void onVisibility(bool /*bVisible*/) {}

private:
    void buildInfo(double y, double nHeight);
    void buildDescription(double y, double nHeight);
    void placeButton(GUI_KQ_Button* button, const QString& sLocaId, double nWidth);
    void onClose();
    void onStars();
    void onCheckBox();

    Ref<StyleGUIBuildingDetails> _style = make<StyleGUIBuildingDetails>();
    Ref<GUIInfoContainer> _containerInfo;
    Ref<GUIBuildingPreviewThumb> _previewBuilding;
    Ref<GUIText> _txtName;
    Ref<GUIDataGrid> _dgInfo;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUIInfoContainer> _containerPrice;
    Ref<GUIElement> _state;
    Ref<GUIElement> _priceState;
    Ref<GUIStatusBar> _statusBar;
    Ref<GUICheckBoxVisibility> _cbVisibility;
};

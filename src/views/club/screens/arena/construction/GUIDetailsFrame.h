#pragma once

#include "core/ui/elements/GUIElement.h"
#include "look/controls/MakeButton.h"
#include "runtime/value/Value.h"
#include "views/club/screens/arena/construction/StateColors.h"

class GUIBlittedScrollPane;
class GUIBuildingPreviewThumb;
class GUICheckBoxVisibility;
class GUIDataGrid;
class GUIInfoContainer;
class GUIPriceTag;
class GUIStatusBar;
class GUIText;
class GUI_KQ_Content;

class StyleGUIBuildingDetails : public Object, public StateColors {
public:
    // The colour of what is locked.
    Rgb nColorGrey = 0x9E9E9E;
};

// The right half of a construction window. It shows what is selected in the window's list: from top to bottom its
// picture, name and figures, a description, the price, and its state with a button for what the player can do.
//
// Derived classes draw in drawState() all that depends on the state, as parts of state() and priceParts(). redraw()
// destroys these two with their parts, and calls drawState() again.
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
    // Returns how much of the figures' width is for their labels, from 0 to 1.
    virtual double nShareOfLabels() const = 0;
    virtual void drawState() = 0;

    void redraw();

    void showHeader(const QString& sThumb, const QString& sName);
    void showDescription(const QString& sTitle, const QString& sText);
    // Adds a row to the figures.
    void addInfo(const QString& sLabelKey, const QString& sValue);

    // Returns the element for the parts that depend on the state.
    GUIElement* state() const { return _state; }
    // Returns the element for such parts in the box of the price.
    GUIElement* priceParts() const { return _priceParts; }
    // Shows or hides the box of the price.
    void showPriceArea(bool bShow);
    double nPriceWidth() const;
    double nPriceHeight() const;

    // Shows the status bar, or another text in it. It leaves room for a button of that width beside it.
    void drawStatusBar(Rgb nColor, double nButtonWidth, const QString& sIcon, const QString& sLocaId,
                       const Value& oReplace = {});
    // Makes a button of that width beside the status bar.
    template <class Button>
    Ref<Button> makeCornerButton(const QString& sLocaId, double nWidth, const Listener& onClick = {})
    {
        return makeButton<Button>(_state, cornerOf(nWidth), sLocaId, onClick);
    }
    // Makes the OK button, which closes the window.
    void createCloseButton();
    // Makes a button that leads to the stars in the shop.
    void createStarsButton();
    // Puts an element into the box of the price, at its right edge and in the middle of its height.
    void moveIntoPriceArea(GUIElement* part) const;
    // A price in its frame.
    struct PriceBox {
        Ref<GUI_KQ_Content> box;
        Ref<GUIPriceTag> tag;
        // Puts the price into the middle of its frame.
        void center() const;
    };
    PriceBox makePriceBox(double nWidth);
    Ref<GUIPriceTag> makePrice(Sprite* spParent, double nStarSize, bool bBold = false) const;
    // Makes a price that is struck out.
    Ref<GUIPriceTag> makeOldPrice(Sprite* spParent, const QString& sMoney, const QString& sStars) const;
    // Adds a check box at the end of a row of the figures. It says whether an upgrade is to be seen on the map. A tap
    // on it calls onVisibility().
    void createCheckBox(int nRow, bool bVisible);
    virtual void onVisibility(bool /*bVisible*/) {}
    // Whether the check box takes no tap before the last one is answered. Otherwise the last choice counts.
    virtual bool bCheckBoxWaits() const { return true; }

private:
    void buildInfo(double y, double nHeight);
    void buildDescription(double y, double nHeight);
    TextBox cornerOf(double nButtonWidth) const;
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
    Ref<GUIElement> _priceParts;
    Ref<GUIStatusBar> _statusBar;
    Ref<GUICheckBoxVisibility> _cbVisibility;
    // What the player has chosen by the check box, until the server has answered.
    std::optional<bool> _bWantedVisible;
};

#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIBlittedScrollPane;
class GUIShopItemPrice;
class GUIStarsButton;
class GUIText;
class GUITextHtml;
class PanelRead;

// The panel that tells in words what is for sale, with its price and the button that buys it.
class GUIShopItemDetails : public GUI_KQ_Content {
public:
    static constexpr double WIDTH = 352, HEIGHT = 274;

    using GUI_KQ_Content::GUI_KQ_Content;

    // Sets the read by which the items come. While its panel loads, and once it has failed, nobody can buy: the price
    // may be another one then, and so may what is sold for it.
    void sellsNothingDuring(const PanelRead& items) { _items = &items; }

protected:
    // Below TEXT_BOTTOM stand the price and the button.
    static constexpr double MARGIN = 24, AREA_WIDTH = WIDTH - 2 * MARGIN, TEXT_Y = 52, TEXT_BOTTOM = 221;

    void build() override;
    virtual Ref<GUIStarsButton> makeButton(Sprite* spParent) = 0;
    // Returns the height of the text, which begins at TEXT_Y. What it leaves free above TEXT_BOTTOM is for what a
    // derived panel adds.
    virtual double nTextHeight() const { return TEXT_BOTTOM - TEXT_Y; }

    // Whether something newer than the item on view is on its way, or could not be read.
    bool isPriceUnsure() const;

    void setHeadline(const QString& sHeadline);
    // Sets the text, which may hold markup. A text that is too long scrolls.
    void setText(const QString& sText);

    Ref<GUIShopItemPrice> _price;
    Ref<GUIStarsButton> _btnBuy;

private:
    const PanelRead* _items = nullptr;
    Ref<GUIText> _txtHeadline;
    Ref<GUIBlittedScrollPane> _pane;
    Ref<GUITextHtml> _txtText;
};

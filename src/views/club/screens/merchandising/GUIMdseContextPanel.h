#pragma once

#include "look/panels/GUIInfoContainer.h"

class GUIMdseProductImage;
struct MdseProduct;

// The product that the player has chosen in the strip, and below it what he can do with it. The derived classes say
// what that is: make it in the factory, or sell it in the shop.
class GUIMdseContextPanel : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows the chosen product as it is now, or a hint while none is chosen.
    void refresh();

protected:
    static constexpr double Margin = 10, RowHeight = 28;

    void build() override;
    // Builds the choice below the product's description. The parent is hidden while nothing is chosen.
    virtual void buildChoice(KQSprite* parent, double y) = 0;
    // Updates what buildChoice() has built, for the chosen product.
    virtual void showChoice(const MdseProduct& product) = 0;

private:
    Ref<KQSprite> _spProduct;
    Ref<GUIMdseProductImage> _picture;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtFacts;
    Ref<GUIText> _txtHint;
};

// Returns the name of a product as the player knows it.
QString mdseProductName(const QString& sProductName);

#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"

class GUIText;

// The button of a category of cards, in its colour.
class GUICardDeckCategoryButton : public GUIButtonBehavior {
public:
    GUICardDeckCategoryButton(Sprite* spParent, const QString& sCategory, Rgb nColor)
        : GUIButtonBehavior(spParent),
          _sCategory(sCategory),
          _nColor(nColor)
    {}

    // Shows the number of cards; nothing for 0.
    void setAmount(int nAmount);
    void showPressedHighlight(bool bShow);
    // Flashes, because a card or a pack has arrived.
    void flash();

protected:
    void init() override;
    void build() override;

private:
    const QString _sCategory;
    const Rgb _nColor;
    Ref<KQSprite> _spHighlight;
    Ref<KQSprite> _spAmount;
    Ref<GUIText> _txtAmount;
};

#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"

class GUIText;

// One category of cards, on its colour.
class GUICardDeckCategoryButton : public GUIButtonBehavior {
public:
    GUICardDeckCategoryButton(Sprite* spParent, const QString& sContext, Rgb nColor)
        : GUIButtonBehavior(spParent),
          _sContext(sContext),
          _nColor(nColor)
    {}

    // Shows the number of cards; nothing for 0.
    void setAmount(int nAmount);
    void showPressedHighlight(bool bShow);
    // A card has arrived.
    void flash();

protected:
    void init() override;
    void build() override;

private:
    const QString _sContext;
    const Rgb _nColor;
    Ref<KQSprite> _spHighlight;
    Ref<KQSprite> _spAmount;
    Ref<GUIText> _txtAmount;
};

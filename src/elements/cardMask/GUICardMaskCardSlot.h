#pragma once

#include "elements/cards/GUICardSlot.h"

class GUIImage;
class GUIText;
class Shape;

// The slot into which a card is dropped to be played. While it is empty it says so; while it is locked it takes
// nothing.
class GUICardMaskCardSlot : public GUICardSlot {
public:
    static constexpr int WIDTH = 92, HEIGHT = 130;

    using GUICardSlot::GUICardSlot;

    void setItemData(const Ref<Data>& data = nullptr, int nAmount = 1) override;
    bool checkPolicy(const GUIDragItem* item) const override;
    void setSlotSelectionState(bool bIsSelected) override;

    // Locks the slot and disables it, or unlocks and enables it again.
    void bIsLocked(bool bIsLocked);
    bool bIsLocked() const { return _bIsLocked; }
    bool bIsOpen() const { return !_bIsLocked && !bIsDisabled(); }

protected:
    void init() override;
    void build() override;
    void drawBackground() override;
    void showState() override;
    void onDestroy() override;

private:
    void showHint();

    Ref<Shape> _shBackground;
    Ref<GUIImage> _imgSlotBackground;
    Ref<GUIText> _txtInfo;
    bool _bIsLocked = false;
    // Whether the slot was open when the book was told last.
    bool _bWasOpen = false;
};

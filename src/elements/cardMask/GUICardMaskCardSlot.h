#pragma once

#include "elements/cards/GUICardSlot.h"

class GUIClickTooltip;
class GUIImage;
class GUIText;
class Shape;

// The slot of a card mask, into which the player drops the card that he wants to play. While it is empty it says so.
class GUICardMaskCardSlot : public GUICardSlot {
public:
    static constexpr int WIDTH = 92, HEIGHT = 130;

    using GUICardSlot::GUICardSlot;

    void setItemData(const Ref<Data>& data = nullptr, int nAmount = 1) override;
    bool checkPolicy(const GUIDragItem* item) const override;
    void setSlotSelectionState(bool bIsSelected) override;

    // Whether the slot is locked, because no card can be played there. It then shows a lock, and is disabled too.
    void bIsLocked(bool bIsLocked);
    bool bIsLocked() const { return _bIsLocked; }
    // Whether the player can drop a card here now.
    bool bIsOpen() const { return !_bIsLocked && !bIsDisabled(); }
    // Tells the player that the card which he has tried to drag here can't be played here, or none can be now.
    void tellRefusal();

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
    Ref<GUIClickTooltip> _refusal;
    bool _bIsLocked = false;
    // Whether the slot was open when the card book was refreshed last.
    bool _bWasOpen = false;
};

#pragma once

#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_Content.h"

class Data_v_player_base;
class GUIImage;
class GUIText;

// One slot of a footballer's talent: the talent's icon in a box that fills by training.
class GUITalentBarContent : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows whether the slot is active, which means full or open for training. An active slot has this colour.
    void setContentState(bool bIsActivated, Rgb nActivatedColor = UtilsColor::COLOR_GRAY_DARK);
    // Fills the slot up to a progress from 0 to 1. A temporary progress has another colour: it shows what a card would
    // do.
    void setProgress(double nProgress, bool bShowAsTempProgress = false);
    const Ref<GUIImage>& img() const { return _img; }

    // Shows the icon of a footballer's talent, or a question mark for a talent that is not known yet.
    void showTalent(const Data_v_player_base& dataPlayer);
    void showUnknown();

protected:
    void init() override;
    void build() override;

private:
    Ref<Shape> _shProgress;
    Ref<GUIImage> _img;
};

// A footballer's talent: a row of square slots, one for each talent level that the game has.
class GUITalentBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The gap between the slots, and the seconds in which their icons appear. Both are set before setSize().
    double nSlotGap = 6;
    double nFadeInTime = 0.5;

    void setData(const Ref<Data_v_player_base>& dataPlayer);
    // Shows empty slots, the first one with a question mark, as for a talent that is not known yet.
    void hideTalent();
    const Ref<GUITalentBarContent>& getSlot(int nSlotIndex) const { return _slots.at(nSlotIndex); }
    // Builds the slots anew. Must follow a change of the number of talent levels.
    void clearAndRebuild();

protected:
    void init() override;
    void build() override;

private:
    std::vector<Ref<GUITalentBarContent>> _slots;
};

// A footballer's talent in a single slot, with the number of full slots beside it: "2x". Taps go to what lies below the
// icon.
class GUISimpleTalentIcon : public GUIElement {
public:
    explicit GUISimpleTalentIcon(Sprite* spParent) : GUIElement(spParent, BuildAtOnce) {}

    void setData(const Ref<Data_v_player_base>& dataPlayer);

protected:
    void init() override;
    void build() override;

private:
    Ref<GUITalentBarContent> _slot;
    Ref<GUIText> _txtCount;
};

/*
 * Draws a footballer's talent as boxes that fill from the left, either in a row or as a single box
 * with a count. Both elements ask UtilsPlayer for the state of the talent and pass it on to their
 * slots, which do the drawing. A slot keeps its icon, progress and activation apart, so whoever
 * shows another footballer has to set all three. A talent that is still covered is shown as a
 * question mark without progress.
 */
#include "look/controls/GUITalentBar.h"

#include "core/drawing/Pen.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Places.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

// Read from the configuration at each call. A row that is already built keeps its slots until
// clearAndRebuild(), whereas GUISimpleTalentIcon::setData() uses the new number at once.
static int nSlots() { return placesFor(DataStorage::dataConfigPlayer()->max_talent_slots); }

// A slot

void GUITalentBarContent::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding = Rounding();
    styleGUI_KQ_Content()->colorGradDescrBG.aColor = {0xF4F4F4};
}

void GUITalentBarContent::build()
{
    constexpr double IconShare = 0.8;
    GUI_KQ_Content::build();
    _shProgress = ShapePool::getShape(getContent());
    _img = make<GUIImage>(getContent());
    _img->styleGUIImage()->bImageCentered = true;
    _img->styleGUIImage()->nTimeFadeIn = 0.3;
    const bool bIsFaint = Settings::ALPHA_ON();
    _img->styleGUIImage()->tint(bIsFaint ? UtilsColor::COLOR_BLACK : UtilsColor::COLOR_GRAY_MIDDLE);
    _img->alpha(bIsFaint ? 0.6 : 1);
    _img->bBitmapDataCaching(true);
    // The icon takes 80 percent of the slot and leaves 10 percent on each side: in a slot of 18 it
    // is 14.4 wide and starts at 1.8 before rounding.
    _img->setSize(IconShare * _width, IconShare * _height);
    _img->move((1 - IconShare) / 2 * _width, (1 - IconShare) / 2 * _height, Rounded);
}

void GUITalentBarContent::setContentState(bool bIsActivated, Rgb nActivatedColor)
{
    styleGUI_KQ_Content()->colorGradDescrBG.aColor = {bIsActivated ? nActivatedColor : 0xF4F4F4};
    // The new colour is only a style value until the background is drawn again.
    redrawBackground();
    std::vector<Filter> shadow;
    if (bIsActivated && Settings::FILTER_ON())
        shadow = {DropShadowFilter{.distance = 2,
                                   .angle = 90,
                                   .color = 0,
                                   .alpha = 0.5,
                                   .blurX = 4,
                                   .blurY = 4,
                                   .strength = 1,
                                   .quality = 2,
                                   .inner = true}};
    // Also called with an empty list, which takes the shadow away from a slot that is no longer
    // active.
    filters(shadow);
    _img->styleGUIImage()->nTintColor = bIsActivated ? UtilsColor::COLOR_WHITE : UtilsColor::COLOR_GRAY_MIDDLE;
    _img->tintImage();
}

// Values outside 0 to 1 are cut off, and 0 only clears the former progress. Example: with a width
// of 18 and a radius of 4, a progress of 0.5 is 9 wide and square on the right, 0.9 is 16.2 wide
// with a right radius of 2.2, and 1 has the full 4.
void GUITalentBarContent::setProgress(double nProgress, bool bShowAsTempProgress)
{
    // The progress lies within the slot's outline, and so is a little less round.
    const double nRadius = styleGUIContent()->rounding.nTL - 1, nWidth = std::clamp(nProgress, 0.0, 1.0) * _width;
    // The progress has round corners on the right only where it reaches the round corners of the slot.
    const double nRight = std::max(0.0, nRadius - _width + nWidth);
    Pen pen(_shProgress);
    pen.clear();
    if (nWidth > 0)
        pen.drawRoundRect(0, 0, nWidth, _height, Rounding(nRadius, nRight, nRadius, nRight),
                          bShowAsTempProgress ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_TALENT_BLUE);
}

void GUITalentBarContent::showTalent(const Data_v_player_base& dataPlayer)
{
    if (dataPlayer.talent.isEmpty())
        return showUnknown();
    // A talent that this client does not know has no icon, and takes away the former one.
    _img->loadImage(AssetsIcons.path(u"TALENT_"_s + dataPlayer.talent.toUpper()));
    // Needed because hideTalent() may have hidden the icon before.
    _img->show();
}

void GUITalentBarContent::showUnknown()
{
    _img->loadImage(u"icons/questions_answers.swf"_s);
    _img->show();
}

// All slots

void GUITalentBar::init()
{
    _width = 116;
    _height = 18;
}

void GUITalentBar::build()
{
    for (int i = 0; i < nSlots(); ++i) {
        const auto slot = make<GUITalentBarContent>(this);
        slot->setSize(_height, _height);
        // Only the height decides the size and place of the slots, not the row's width. With a
        // height of 18 and a gap of 6 they start at 0, 24, 48 and so on.
        slot->move(i * (_height + nSlotGap), 0);
        // Must follow setSize(), which builds the slot and its icon. It replaces the fade-in time
        // that the slot's own build() has set.
        slot->img()->styleGUIImage()->nTimeFadeIn = nFadeInTime;
        _slots.push_back(slot);
    }
}

void GUITalentBar::clearAndRebuild()
{
    // The list is emptied before build() appends to it; otherwise the destroyed slots would stay
    // in front of the new ones. The new slots are blank until setData() or hideTalent() is called.
    for (const Ref<GUITalentBarContent>& slot : std::exchange(_slots, {}))
        slot->destroy();
    build();
}

void GUITalentBar::setData(const Ref<Data_v_player_base>& dataPlayer)
{
    if (!UtilsPlayer::isTalentUncovered(*dataPlayer))
        return hideTalent();
    for (int i = 0; i < int(_slots.size()); ++i) {
        _slots[i]->showTalent(*dataPlayer);
        _slots[i]->setProgress(UtilsPlayer::getTalentSlotProgress(*dataPlayer, i));
        // The first slots are the active ones: with two encouraged slots these are 0 and 1.
        _slots[i]->setContentState(i < UtilsPlayer::getNumOfEncouragedTalentSlots(*dataPlayer));
    }
}

void GUITalentBar::hideTalent()
{
    for (const Ref<GUITalentBarContent>& slot : _slots) {
        slot->img()->hide();
        slot->setProgress(0);
        slot->setContentState(false);
    }
    // Comes after the loop, which has hidden this icon, too. The game may have no slots at all,
    // and then there is no front().
    if (!_slots.empty())
        _slots.front()->showUnknown();
}

// The icon

void GUISimpleTalentIcon::init()
{
    _width = 36;
    _height = 16;
    mouseEnabled(false);
    mouseChildren(false);
}

void GUISimpleTalentIcon::build()
{
    constexpr double Gap = 4;
    _slot = make<GUITalentBarContent>(this);
    _slot->setSize(_height, _height);
    _slot->move(_width - _height, 0);
    // The count gets what the slot and the gap leave: 36 - 16 - 4 = 16.
    _txtCount = makeText(this, {0, 0, _width - _height - Gap, _height}, greyText().small().right());
}

void GUISimpleTalentIcon::setData(const Ref<Data_v_player_base>& dataPlayer)
{
    const bool bIsKnown = UtilsPlayer::isTalentUncovered(*dataPlayer) && !dataPlayer->talent.isEmpty();
    if (!bIsKnown) {
        _slot->showUnknown();
        _slot->setProgress(0);
        _slot->setContentState(false);
        // Removes the count of a footballer shown before.
        _txtCount->setText({});
        return;
    }
    int nFull = 0;
    // The progress of the last slot that has any.
    double nShown = 0;
    // Slots with 1, 1, 0.4 and 0 give two full ones and a shown progress of 0.4, with "2x" beside
    // it. With 1 and 0.3 there is no number, as a single full slot isn't counted out.
    for (int i = 0; i < nSlots(); ++i) {
        const double nProgress = UtilsPlayer::getTalentSlotProgress(*dataPlayer, i);
        nFull += nProgress == 1;
        if (nProgress > 0)
            nShown = nProgress;
    }
    _slot->showTalent(*dataPlayer);
    _slot->setProgress(nShown);
    _slot->setContentState(true);
    _txtCount->setText(nFull > 1 ? QString::number(nFull) + u'x' : QString());
}

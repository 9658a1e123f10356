/*
 * Shows one footballer in a panel with a flag, an info block and a tab sheet. build() lays these
 * parts out hidden; setData() keeps the footballer, reveals them and hands him on through
 * updateTabContent(). A change of tab brings onTab(), which replaces the content and fills it with
 * the footballer kept. The subclasses name their tabs in tabs(), and a tab without slides gets its
 * content from makeTabContent(). build() has to come before setData() and selectProfileTab(),
 * which use the parts it makes.
 */
#include "elements/player/GUIPlayerProfile.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/player/info/GUIPlayerInfo.h"
#include "elements/player/notes/GUIPlayerNotes.h"
#include "elements/player/slides/GUIPlayerContractActualNew.h"
#include "elements/player/slides/GUIPlayerContractSellPlayer.h"
#include "elements/player/slides/GUIPlayerHistoryCareer.h"
#include "elements/player/slides/GUIPlayerHistoryPerformance.h"
#include "elements/player/slides/GUIPlayerStatusCondition.h"
#include "elements/player/slides/GUIPlayerStatusSkills.h"
#include "elements/player/slides/GUIPlayerStatusStatistics.h"
#include "elements/player/slides/GUIPlayerTrainingFocus.h"
#include "elements/player/slides/GUIPlayerTrainingNumberNickname.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "runtime/text/Letters.h"

void GUIPlayerProfile::init()
{
    GUI_KQ_Container::init();
    styleGUI_KQ_Container()->bHasSliderBackground = true;
}

void GUIPlayerProfile::build()
{
    constexpr double Margin = 8, InfoHeight = 160;
    GUI_KQ_Container::build();
    const double w = getContainerWidth(), h = getContainerHeight();
    _flag = make<GUIFlag>(this);
    _flag->setSize();
    _flag->move(w - 12 - GUIFlag::FLAG_WIDTH, 6);
    // The title ends 8 before the flag, so a long name does not run under it.
    txtTitle()->setSize(_flag->x() - Margin - txtTitle()->x());
    _info = make<GUIPlayerInfo>(getContainer());
    _info->bIsUser = _info->bShowTalentCardButton = _bCanDecide;
    _info->setSize(w - 2 * Margin, InfoHeight);
    _info->move(Margin, Margin);

    // The list is kept because onTab() looks up the slides by the index of the tab. Its order must
    // therefore be that in which the tabs are added below.
    _tabs = tabs();
    // The tabs start at x = 12 and y = 2 * 8 + 160 = 176, which is one margin below the info
    // block.
    const double xTabs = Margin + 4, yTabs = 2 * Margin + InfoHeight;
    _tabSheet = make<GUIScrollableTabSheet>(getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = int(_tabs.size());
    // The tab sheet reaches over the strip below the panel, on which the dots of the slides lie.
    _tabSheet->setSize(w - 2 * xTabs, h - yTabs - 2);
    _tabSheet->move(xTabs, yTabs);
    for (const Tab& tab : _tabs)
        _tabSheet->addTab(GLocale::getLang(tab.sLocaId));
    _tabSheet->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIPlayerProfile::onTab});
    // The listener is added before this, so that a change event from the first selection reaches
    // onTab(). There is no footballer yet, so the content made then stays unfilled until
    // setData().
    _tabSheet->select(0);
    showParts(false);
}

void GUIPlayerProfile::showParts(bool bShow)
{
    _flag->bIsVisible(bShow);
    _info->bIsVisible(bShow);
    _tabSheet->bIsVisible(bShow);
}

void GUIPlayerProfile::setData(const Ref<Data_v_player_master>& player, bool bForceUpdate)
{
    // Stored first, since updateTabContent() reads the member and a later change of tab needs it
    // too.
    _player = player;
    showParts(player);
    // For nobody the parts are only hidden and keep their old data, which the next footballer
    // replaces.
    if (!player)
        return setTitle(u""_s);
    // A shirt number of 0 means none: 7 gives "7 " before the name, 0 gives the name alone.
    const QString sNumber = player->trikot_number > 0 ? QString::number(player->trikot_number) + u' ' : QString();
    setTitle(sNumber + Letters::isolated(UtilsPlayer::getName(*player, UtilsPlayer::WithNickname)));
    _info->setData(player, bForceUpdate);
    _flag->setFlag(player->ccode);
    updateTabContent(bForceUpdate);
}

// An index out of range goes to the nearest tab: with two tabs, 4 selects 1, and -1 selects 0.
void GUIPlayerProfile::selectProfileTab(int nIndex) { _tabSheet->select(std::clamp(nIndex, 0, int(_tabs.size()) - 1)); }

void GUIPlayerProfile::onTab()
{
    // The member is emptied before the old content is destroyed, so it does not refer to a
    // destroyed element while the new content is made.
    if (const Ref<GUIElement> old = std::exchange(_tabContent, nullptr))
        old->destroy();
    const int nTab = _tabSheet->nCurrentTabIndex();
    KQSprite* spContent = _tabSheet->getTabContent(nTab);
    const QList<SlideMaker>& slides = _tabs[nTab].slides;
    _tabContent = slides.isEmpty()
                      ? makeTabContent(nTab, spContent, _tabSheet->getContainerWidth(), _tabSheet->getContainerHeight())
                      : makeSlides(spContent, slides);
    // Without a footballer there is nothing to hand on, and updateTabContent() must not run,
    // because the notes take him by reference.
    if (_player)
        updateTabContent(false);
}

Ref<GUIElement> GUIPlayerProfile::makeSlides(KQSprite* spParent, const QList<SlideMaker>& makers)
{
    const auto slides = make<GUI_KQ_SlideShow>(spParent);
    StyleGUISlideShow& style = *slides->styleGUISlideShow();
    style.nHeightControlSection = styleGUI_KQ_Container()->nHeightControlSection;
    style.nMarginControlSection = 0;
    // The panel of the slides is a little wider than the show.
    constexpr double Beyond = 2;
    style.nMarginContentWidth = -Beyond;
    style.styleGUISlideShowControl->nDotYPos = 8;
    slides->setSize(_tabSheet->getContainerWidth(), _tabSheet->getContainerHeight());
    for (const SlideMaker& slide : makers)
        slides->addSlideElement(slide);
    return slides;
}

// Needs a footballer, which both callers check. The content is either a slide show or the notes,
// and the casts pick the branch that fits.
void GUIPlayerProfile::updateTabContent(bool bForceUpdate)
{
    // Every slide gets the footballer, not just the visible one, so turning to another slide needs
    // no further call. The cast below is not checked, so each class listed in tabs() has to derive
    // from GUIPlayerSlideBase.
    if (const auto* slides = as<GUISlideShow>(_tabContent.get()))
        for (int i = 0; i < slides->getNumOfSlides(); ++i)
            as<GUIPlayerSlideBase>(slides->getSlideElementAt(i))->setData(_player, bForceUpdate);
    if (auto* notes = as<GUIPlayerNotes>(_tabContent.get()))
        notes->setData(*_player);
}

// The order must match the enum CONDITION to NOTES, as onNoteLink() selects the notes by NOTES =
// 4. A new tab needs its place in both.
QList<GUIPlayerProfile::Tab> GUIUserPlayerProfile::tabs() const
{
    return {{u"label_condition_caps",
             {classOf<GUIPlayerStatusCondition>(), classOf<GUIPlayerStatusSkills>(),
              classOf<GUIPlayerStatusStatisticSkills>(), classOf<GUIPlayerStatusStatisticCondition>()}},
            {u"label_contract_caps", {classOf<GUIPlayerContractActualNew>(), classOf<GUIPlayerContractSellPlayer>()}},
            {u"label_training_caps", {classOf<GUIPlayerTrainingFocus>(), classOf<GUIPlayerTrainingNumberNickname>()}},
            {u"label_history_caps", {classOf<GUIPlayerHistoryPerformance>(), classOf<GUIPlayerHistoryCareer>()}},
            {u"label_notes_caps", {}}};
}

void GUIUserPlayerProfile::build()
{
    GUIPlayerProfile::build();
    // The info block exists only after the build of the base class, so the listener is added last.
    info()->addEventListener(GUIPlayerInfoBase::PLAYER_NOTE_LINK, {this, &GUIUserPlayerProfile::onNoteLink});
}

// The notes are the only tab without slides.
Ref<GUIElement> GUIUserPlayerProfile::makeTabContent(int, KQSprite* spParent, double nWidth, double nHeight)
{
    return makeNotes(spParent, nWidth, nHeight);
}

Ref<GUIElement> GUIPlayerProfile::makeNotes(KQSprite* spParent, double nWidth, double nHeight)
{
    constexpr double BelowNotes = 43;
    const auto notes = make<GUIPlayerNotes>(spParent);
    // The width is 2 less and the notes start at x = 1, which leaves 1 free on either side.
    notes->setSize(nWidth - 2, nHeight - BelowNotes);
    notes->move(1, 9);
    return notes;
}

// With only two tabs the history has index 1 here, so the enum of GUIUserPlayerProfile does not
// apply. Both tabs have slides, so makeTabContent() is not needed.
QList<GUIPlayerProfile::Tab> GUIOpponentPlayerProfile::tabs() const
{
    return {{u"label_condition_caps", {classOf<GUIPlayerStatusCondition>(), classOf<GUIPlayerStatusSkills>()}},
            {u"label_history_caps", {classOf<GUIPlayerHistoryPerformance>(), classOf<GUIPlayerHistoryCareer>()}}};
}

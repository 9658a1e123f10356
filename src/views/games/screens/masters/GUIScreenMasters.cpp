#include "views/games/screens/masters/GUIScreenMasters.h"

#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/games/elements/cups/GUICupsScheduleInfoPanel.h"
#include "views/games/elements/cups/GUICupsScheduleKOPanel.h"
#include "views/games/screens/masters/GUIMastersAttendeeTab.h"
#include "views/games/screens/masters/GUIMastersClassSelectorContext.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"
#include "views/games/screens/masters/GUIMastersKOTab.h"
#include "views/games/screens/masters/GUIMastersPrelimTab.h"
#include "views/games/screens/masters/GUIMastersRewardTab.h"
#include "views/games/screens/masters/GUIMastersSchedulePrelimPanel.h"

using Masters = GUI_Enum_Masters;

GUIScreenMasters::GUIScreenMasters(Sprite* spParent) : GUIScreenMasters(spParent, make<GUIMastersDataModel>()) {}

GUIScreenMasters::GUIScreenMasters(Sprite* spParent, const Ref<GUIMastersDataModel>& model)
    : GUIScreenCupsBasic(spParent, model, {.nButton = 20, .nRightOfButton = 6}),
      _model(model)
{}

void GUIScreenMasters::build()
{
    GUIScreenCupsBasic::build();
    buildTabs(make<GUIScrollableTabSheet>(_contLeague->getContainer()),
              {u"label_prelim_caps"_s, u"label_knockout_caps"_s, u"label_rewards_caps"_s, u"label_attendee_caps"_s});
    _tabPrelim = makePage<GUIMastersPrelimTab>(TAB_PRELIM);
    _tabKO = makePage<GUIMastersKOTab>(TAB_KNOCKOUT);
    _tabReward = makePage<GUIMastersRewardTab>(TAB_REWARDS);
    _tabAttendee = makePage<GUIMastersAttendeeTab>(TAB_ATTENDEE);
    constexpr bool HasDiagonalArrows = true;
    buildSchedule(!HasDiagonalArrows);
    buildInfo();
    _panelPrelim = make<GUIMastersSchedulePrelimPanel>(_contSchedule->getContainer());
    _panelPrelim->setSize(_contSchedule->getContainerWidth(), _contSchedule->getContainerHeight());
    _panelPrelim->hide();
    showTitle();
}

void GUIScreenMasters::buildInfo()
{
    _panelInfo->addText(GLocale::getLang(u"text_masters_info4"_s));
    // These texts explain the classes, the groups and the tree.
    for (const QString& sInfo : {u"masters_info5"_s, u"masters_info6"_s, u"masters_info7"_s})
        _panelInfo->addText(HTML::strong(GLocale::getLang(u"label_"_s + sInfo)) + u"<br>"_s +
                            GLocale::getLang(u"text_"_s + sInfo));
}

int GUIScreenMasters::nFirstTab() const
{
    constexpr int NoTab = -1;
    switch (_model->club_cup_state) {
    // The club takes no part.
    case Masters::MASTERS_CLUB_STATE_1_A:
    case Masters::MASTERS_CLUB_STATE_1_B:
    // The club plays in its group.
    case Masters::MASTERS_CLUB_STATE_2:
        return TAB_PRELIM;
    // The club plays in the tree.
    case Masters::MASTERS_CLUB_STATE_4:
        return TAB_KNOCKOUT;
    // The club went out, in its group or in the tree.
    case Masters::MASTERS_CLUB_STATE_3:
    case Masters::MASTERS_CLUB_STATE_5:
        return TAB_REWARDS;
    default:
        return NoTab;
    }
}

void GUIScreenMasters::fillTab(int nTab)
{
    switch (nTab) {
    case TAB_PRELIM:
        return _tabPrelim->setData(*_model);
    case TAB_KNOCKOUT:
        return _tabKO->setData(*_model);
    case TAB_REWARDS:
        return _tabReward->setData(*_model);
    case TAB_ATTENDEE:
        return _tabAttendee->setData(*_model);
    }
}

void GUIScreenMasters::fillSchedule(int nTab)
{
    Panel panel = panelBeside(nTab);
    if (!hasMatchesFor(panel)) {
        readMatchesFor(panel);
        panel = INFO;
    }
    if (panel == PRELIM)
        _panelPrelim->setData(*_model->vectCurClassGrpPrelimMatches);
    else if (panel == KNOCKOUT)
        _panelKO->setData(_model);
    _panelInfo->bIsVisible(panel == INFO);
    _panelPrelim->bIsVisible(panel == PRELIM);
    _panelKO->bIsVisible(panel == KNOCKOUT);
}

GUIScreenMasters::Panel GUIScreenMasters::panelBeside(int nTab) const
{
    const bool bHasBegun = _model->nCurrentCupState != Masters::MASTERS_STATE_NONE;
    if (nTab < 0 || !bHasBegun)
        return INFO;
    if (nTab == TAB_PRELIM)
        return PRELIM;
    if (nTab == TAB_KNOCKOUT)
        return bHasTree() ? KNOCKOUT : INFO;
    return panelOfStage();
}

GUIScreenMasters::Panel GUIScreenMasters::panelOfStage() const
{
    if (!_model->bCurrentCupIsOwn)
        return bHasTree() ? KNOCKOUT : PRELIM;
    const bool bTakesPart = _model->club_cup_state >= Masters::MASTERS_CLUB_STATE_2;
    if (!bTakesPart)
        return INFO;
    return _model->bClubIsInTree() ? KNOCKOUT : PRELIM;
}

bool GUIScreenMasters::bHasTree() const { return _model->nCurrentCupState >= Masters::MASTERS_STATE_KO_ROUND; }

bool GUIScreenMasters::hasMatchesFor(Panel panel) const
{
    if (panel == PRELIM)
        return bool(_model->vectCurClassGrpPrelimMatches);
    return panel == INFO || _model->bHoldsPageOf(_model->dataCurrentCup->im_event_id);
}

void GUIScreenMasters::readMatchesFor(Panel panel)
{
    if (panel == PRELIM)
        _model->needGroupMatches();
    else
        _model->readOwnClubsPage();
}

void GUIScreenMasters::showTitle()
{
    const auto& cup = _model->dataCurrentCup;
    if (!cup || _model->nCurrentCupState == Masters::MASTERS_STATE_NONE)
        return _contLeague->setLocaTitle(u"label_masters_caps"_s);
    _contLeague->setLocaTitle(
        u"label_mastersheadline_caps"_s,
        Value::record(
            {{u"0"_s, cup->im_class}, {u"silver_gold"_s, GLocale::getLang(u"label_"_s + cup->type + u"_caps"_s)}}));
}

bool GUIScreenMasters::bHasOthers() const
{
    const auto& classes = _model->config->im_cups_of_season;
    return classes && classes->length() > 0;
}

Ref<GUIContextContainer> GUIScreenMasters::openSelector()
{
    Ref<GUIMastersClassSelectorContext> bubble = make<GUIMastersClassSelectorContext>(contextButton());
    bubble->setData(_model);
    return bubble;
}

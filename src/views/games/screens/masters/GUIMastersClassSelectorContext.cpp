/*
 * Lets the player pick a masters class and one of its groups with two steppers, and passes the
 * choice to the model. The class stepper leads: a change there makes onClass() list the groups
 * anew, so a group can be chosen only after its class. Opening and resetting both go through
 * select(), which keeps that order. Nothing reaches the model until onShow(), and _bIsReset
 * survives only until the player changes the class or group again.
 */
#include "views/games/screens/masters/GUIMastersClassSelectorContext.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

static constexpr double StepperHeight = 32, Margin = 10;

void GUIMastersClassSelectorContext::init()
{
    GUISelectorContext::init();
    _width = 290;
    _height = 173;
    styleGUISimpleContextContainer()->nPeakOffset = -15;
}

// Stacks the controls from the top of the inlay: the class stepper at 10, the group stepper at 10
// + 32 + 6 = 48, the buttons at 48 + 32 + 10 = 90. The group stepper stays disabled until
// onClass() has groups for it.
void GUIMastersClassSelectorContext::build()
{
    constexpr double Gap = 6;
    GUISelectorContext::build();
    double y = inlayContainer()->y() + Margin;
    _stpClassSelector = buildStepper(y);
    y += StepperHeight + Gap;
    _stpGroupSelector = buildStepper(y);
    _stpGroupSelector->disable();
    y += StepperHeight + Margin;
    buildResetAndShow(_stpGroupSelector->x(), y, _stpGroupSelector->width(), StepperHeight, Margin);
}

Ref<GUI_KQ_Stepper> GUIMastersClassSelectorContext::buildStepper(double y)
{
    Ref<GUI_KQ_Stepper> stepper = make<GUI_KQ_Stepper>(getContainer());
    stepper->setSize(_width - 2 * (INLAY_POS_X + Margin), StepperHeight);
    stepper->move(INLAY_POS_X + Margin, y);
    return stepper;
}

// The listeners must be in place before select(), which relies on onClass() to list the groups.
// The classes are added to those already in the stepper, so a second call would list them twice.
void GUIMastersClassSelectorContext::setData(const Ref<GUIMastersDataModel>& model)
{
    _model = model;
    addClasses(GUI_Enum_Masters::MASTERS_TYPE_SILVER, u"label_trophy_imsilver"_s);
    addClasses(GUI_Enum_Masters::MASTERS_TYPE_GOLD, u"label_trophy_imgold"_s);
    _stpClassSelector->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMastersClassSelectorContext::onClass});
    _stpGroupSelector->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMastersClassSelectorContext::onGroup});
    const auto& shown = model->dataCurrentCup;
    select(shown ? shown->im_event_id : 0, model->nCurrentLeagueGroupID);
}

// Works on a list of its own, so the model's order stays untouched. Silver 3, gold 2 and silver 1
// end up as silver 1, silver 3, gold 2, because setData() adds the silver classes first. Each item
// carries its cup, which select() and getSelectedIMCup() read back.
void GUIMastersClassSelectorContext::addClasses(const QString& sType, const QString& sLocaType)
{
    QList<Ref<Data_im_cup>> classes = _model->config->im_cups_of_season->getElements<Data_im_cup>();
    classes.removeIf([&](const auto& cup) { return cup->type != sType; });
    std::ranges::stable_sort(classes, {}, [](const auto& cup) { return cup->im_class; });
    for (const auto& cup : std::as_const(classes))
        _stpClassSelector->addItem(
            make<ItemDataLabel>(GLocale::getLang(u"label_mastersheadline_caps"_s,
                                                 Value::record({{u"0"_s, cup->im_class},
                                                                {u"silver_gold"_s, GLocale::getLang(sLocaType)}})),
                                cup),
            !AGUIItemControl::UpdateNow);
}

// An unknown id, or 0 when no class is shown, falls back to the first class. Groups count from 1
// but items from 0, so group 3 is item 2; with 8 groups, 0 or 9 is ignored.
void GUIMastersClassSelectorContext::select(qint64 nClassId, int nGroup)
{
    int nIndex = 0;
    for (int i = 0; i < _stpClassSelector->getNumOfItems(); ++i)
        if (_stpClassSelector->getItemAt(i)->oItemData().toObject<Data_im_cup>()->im_event_id == nClassId)
            nIndex = i;
    // Calls onClass(), which lists the groups.
    _stpClassSelector->selectItemAt(nIndex);
    if (nGroup > 0 && nGroup <= _stpGroupSelector->getNumOfItems())
        _stpGroupSelector->selectItemAt(nGroup - 1);
}

// Needs a selected item, so the season must have at least one class.
Ref<Data_im_cup> GUIMastersClassSelectorContext::getSelectedIMCup() const
{
    return _stpClassSelector->getSelectedItem()->oItemData().toObject<Data_im_cup>();
}

// An emptied stepper has the index -1, which gives group 0.
int GUIMastersClassSelectorContext::getSelectedGroup() const { return _stpGroupSelector->getSelectedIndex() + 1; }

// Shows the class or the group of the player's own club in blue.
static void markIfOwn(const GUI_KQ_Stepper& stepper, bool bOwn)
{
    stepper.txtLabel()->setColor(bOwn ? UtilsColor::COLOR_TEXT_BLUE : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
}

void GUIMastersClassSelectorContext::onClass()
{
    const int nIndex = _stpClassSelector->getSelectedIndex();
    // A stepper also calls this when it stays at the same class, whose groups are listed already.
    if (std::exchange(_nListedClass, nIndex) == nIndex)
        return;
    _bIsReset = false;
    const Ref<Data_im_cup> cup = getSelectedIMCup();
    markIfOwn(*_stpClassSelector, cup->im_event_id == _model->club_cup_id);
    // The old class's groups must go first, or the new ones would be appended to them.
    _stpGroupSelector->deleteAllItems();
    // Before the preliminary round nobody knows the groups.
    if (cup->v_groups_cnt <= 0 || cup->v_masters_state < GUI_Enum_Masters::MASTERS_STATE_PRELIM_ROUND) {
        _stpGroupSelector->txtLabel()->setText();
        return _stpGroupSelector->disable();
    }
    // The number of groups for which the stepper has room.
    constexpr qint64 MostGroups = 999;
    for (int nGroup = 1; nGroup <= std::min(cup->v_groups_cnt, MostGroups); ++nGroup)
        _stpGroupSelector->addItem(
            make<ItemDataLabel>(GLocale::getLang(u"label_prelim_group"_s) + u' ' + QString::number(nGroup), nGroup),
            !AGUIItemControl::UpdateNow);
    // The items were added without an update, so the first group is selected here; select() may
    // move on to another afterwards.
    _stpGroupSelector->selectItemAt(0);
    _stpGroupSelector->enable();
}

// Group numbers repeat in every class, so the class must match too: if the own club plays in group
// 3 of one class, group 3 of another stays grey.
void GUIMastersClassSelectorContext::onGroup()
{
    _bIsReset = false;
    markIfOwn(*_stpGroupSelector, getSelectedIMCup()->im_event_id == _model->club_cup_id &&
                                      getSelectedGroup() == _model->club_cup_prelim_group);
}

void GUIMastersClassSelectorContext::onBack()
{
    if (_model->club_cup_id <= 0)
        return;
    select(_model->club_cup_id, _model->club_cup_prelim_group);
    // Comes after select(), which calls onClass() and onGroup(): they clear the flag.
    _bIsReset = true;
}

void GUIMastersClassSelectorContext::onShow()
{
    const auto& shown = _model->dataCurrentCup;
    const qint64 nClassId = getSelectedIMCup()->im_event_id;
    const int nGroup = getSelectedGroup();
    // In a class without groups nGroup is 0, and there is no other group to show.
    const bool bIsGroupShown = nGroup == 0 || nGroup == _model->nCurrentLeagueGroupID;
    // The model is asked only if something differs: same class but group 4 instead of 3 calls
    // show(), while an unchanged choice just closes the window, even after a reset.
    const bool bIsShown = shown && shown->im_event_id == nClassId && bIsGroupShown;
    if (!bIsShown) {
        // After a reset the knock-out tree shows the page with the own club. Otherwise the gateway chooses the page.
        CupView view = {.nCupId = nClassId, .nGroup = nGroup};
        if (_bIsReset)
            view.page = _model->ownPage();
        _model->show(view);
    }
    close();
}

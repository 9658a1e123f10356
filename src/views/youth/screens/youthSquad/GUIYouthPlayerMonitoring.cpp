#include "views/youth/screens/youthSquad/GUIYouthPlayerMonitoring.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Places.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/news/SquadNews.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUIInstantRequester.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/Pointer.h"
#include "views/youth/screens/youthSquad/YouthBuilding.h"
#include "views/youth/screens/youthSquad/YouthSquad.h"

namespace {

constexpr double Margin = 20, StepperHeight = 70, DayHeight = 20;

// Shows a footballer who is observed now, and could be replaced.
class GUIYouthPlayerMonitoringSwitcherElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<Data_youthplayer>& player)
    {
        _jersey->setData(player);
        _txtName->setText(UtilsPlayer::getName(*player, UtilsPlayer::WithoutNickname));
        _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
        _txtStrength->setText(UtilsPlayer::getStrength(*player));
    }

protected:
    void build() override
    {
        constexpr double Gap = 6;
        _jersey = make<GUIJersey>(this);
        _jersey->setSize(Unset, _height - 2 * Gap);
        _jersey->move(Gap, Gap);
        const double x = _jersey->width() + 3 * Gap;
        _txtName = makeText(this, {x, 0, _width - x - Gap, _height / 2}, greyBoldText());
        _txtStrength = makeText(this, {x, _height / 2, _width - x - Gap, _height / 2}, greyText());
    }

private:
    Ref<GUIJersey> _jersey;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtStrength;
};

} // namespace

void GUIYouthPlayerMonitoring::build()
{
    constexpr double Gap = 8, ButtonHeight = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK, LineHeight = 18;
    constexpr double PromotionGap = 8, PromotionHeight = 26;
    GUIInfoContainer::build();
    setLocaTitle(u"label_observe_caps"_s);
    KQSprite* box = getContainer();
    const double w = getContainerWidth() - 2 * Margin;
    _txtInfo = makeText(box, {Margin, Gap, w, StepperHeight}, noteText());
    _stepper = make<GUI_KQ_ViewStepper>(box);
    _stepper->setSize(w, StepperHeight);
    _stepper->move(Margin, Gap);
    double y = StepperHeight + 2 * Gap;
    _button = makeButton<GUIOrderButton<>>(box, {.w = std::floor((_width - 60) / 1.5), .h = ButtonHeight}, {},
                                           {this, &GUIYouthPlayerMonitoring::onButton}, u"observeButton"_s);
    _button->move((getContainerWidth() - _button->width()) / 2, y, Rounded);
    const auto makeRequester = [&](double yRequester, double h, const QString& sLocaId) {
        const auto requester = make<GUIInstantRequester>(box);
        requester->setSize(_button->width(), h);
        requester->move(_button->x(), yRequester);
        requester->setLocaLabel(sLocaId);
        return requester;
    };
    _stop = makeRequester(y, ButtonHeight, u"label_cancel_caps"_s);
    _stop->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIYouthPlayerMonitoring::onStop});
    y += ButtonHeight;
    _txtCosts = makeText(box, {Margin, y, w, LineHeight}, greyText().small().center());
    y += LineHeight;
    _txtLeaves = makeText(box, {Margin, y, w, LineHeight}, colorText(UtilsColor::COLOR_RED).small().center());
    _yDays = y + LineHeight + Gap;
    _promotion = makeRequester(_yDays + DayHeight + PromotionGap, PromotionHeight, u"label_toteam_caps"_s);
    _promotion->bRedColored(false);
    _promotion->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIYouthPlayerMonitoring::onPromote});
    // Only one of the two asks at a time: nothing but its place tells what a tick is for.
    _stop->addEventListener(ElementEvent::OPEN_EVENT, {_promotion.get(), &GUIInstantRequester::reset});
    _promotion->addEventListener(ElementEvent::OPEN_EVENT, {_stop.get(), &GUIInstantRequester::reset});
    // Both kinds of news can free a place in the first team, or take its last one: the club's record says how many
    // footballers the squad may have.
    listenToSquad({this, &GUIYouthPlayerMonitoring::offerPromotion});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIYouthPlayerMonitoring::offerPromotion});
    _squad->addEventListener(YouthSquad::CHANGED, {this, &GUIYouthPlayerMonitoring::refresh});
    _squad->addEventListener(YouthSquad::LOADED, {this, &GUIYouthPlayerMonitoring::refresh});
    _squad->addEventListener(YouthSquad::SELECTED, {this, &GUIYouthPlayerMonitoring::refresh});
    refresh();
}

GUIYouthPlayerMonitoring::Action GUIYouthPlayerMonitoring::action() const
{
    if (_squad->config()->youth_observe_slots <= 0)
        return Action::Build;
    if (_squad->selected()->observe > 0)
        return Action::Stop;
    return _squad->bHasFreeSlot() ? Action::Observe : Action::Replace;
}

void GUIYouthPlayerMonitoring::refresh()
{
    const Ref<Data_youthplayer> player = _squad->selected();
    if (!player)
        return;
    const Action action = this->action();
    // The button does something else now, or stands for another footballer.
    const std::pair shown(player->youthplayer_id, action), before = std::exchange(_shown, shown);
    if (before != shown) {
        Pointer::getInstance()->cameUp(_button);
        _stop->reset();
    }
    if (before.first != shown.first) {
        // Takes back the question whether to promote, which was about another footballer.
        _promotion->reset();
        Pointer::getInstance()->cameUp(_promotion);
    }
    showIf(_button, action != Action::Stop);
    showIf(_stop, action == Action::Stop);
    _button->setLocaLabel(action == Action::Build     ? u"label_construction_caps"_s
                          : action == Action::Replace ? u"label_exchange_caps"_s
                                                      : u"label_observe_caps"_s);
    const bool bIsKnown = _squad->bIsKnown(*player);
    const QString sWhyNot =
        bIsKnown && action != Action::Build ? GLocale::getLang(u"text_youth_all_known"_s) : QString();
    enableIf(_button, sWhyNot.isNull() && !_squad->bIsWriting(), sWhyNot);
    if (_squad->bIsWriting())
        _stop->disable();
    else
        _stop->enable();
    _txtInfo->bIsVisible(action != Action::Replace);
    _txtInfo->setLocaText(action == Action::Build ? u"text_buildyouth2"_s : u"text_youth_observationinfo3"_s);
    _stepper->bIsVisible(action == Action::Replace);
    if (action == Action::Replace)
        fillStepper();
    // Beside CANCEL, and the tick that confirms it, a price would read like one to pay now.
    _txtCosts->setLocaText(action == Action::Stop ? u"text_youth_observation_end"_s : u"label_observationcost"_s,
                           Value::record({{u"money"_s, Conversion::currency(_squad->config()->youth_observe_costs)}}));
    _txtCosts->fitIntoLine();
    _txtLeaves->bIsVisible(_squad->bLeavesEarly(*player));
    // Names him, since another one may be on view above the button: he who would make room.
    _txtLeaves->setLocaText(u"text_youth_leaves_early"_s, Value::record({{u"name"_s, player->surname}}));
    _txtLeaves->fitIntoLine();
    drawDays(*player);
    offerPromotion();
}

// Fills the stepper. The footballer chosen there stays, as long as he is observed.
void GUIYouthPlayerMonitoring::fillStepper()
{
    const auto* item = _stepper->getSelectedItem().get();
    const auto* chosen = item ? item->oItemData().toObject<Data_youthplayer>() : nullptr;
    const qint64 nChosen = chosen ? chosen->youthplayer_id : 0;
    const QList<Ref<Data_youthplayer>> observed = _squad->observed();
    _stepper->deleteAllItems();
    int nIndex = 0;
    for (const Ref<Data_youthplayer>& player : observed) {
        if (player->youthplayer_id == nChosen)
            nIndex = _stepper->getNumOfItems();
        _stepper->addItem(make<ItemDataView>(classOf<GUIYouthPlayerMonitoringSwitcherElement>(), player));
        as<GUIYouthPlayerMonitoringSwitcherElement>(_stepper->getViewAt(_stepper->getNumOfItems() - 1))
            ->setData(player);
    }
    _stepper->selectItemAt(nIndex);
    // Now the button would replace another footballer than a moment ago.
    if (nIndex >= observed.size() || observed[nIndex]->youthplayer_id != nChosen)
        Pointer::getInstance()->cameUp(_button);
}

// Draws a box for each day of the observation; those that are over are green.
void GUIYouthPlayerMonitoring::drawDays(const Data_youthplayer& player)
{
    constexpr double Gap = 3;
    if (_days)
        _days->destroy();
    _days = make<GUIElement>(getContainer());
    _days->move(Margin, _yDays);
    Pen pen(_days);
    const int nDays = placesFor(_squad->config()->youth_days_till_observation_ends);
    const double w = (getContainerWidth() - 2 * Margin + Gap) / std::max(nDays, 1);
    for (int nDay = 1; nDay <= nDays; ++nDay) {
        const bool bIsDone = nDay <= player.observe_progress;
        const double x = (nDay - 1) * w;
        pen.drawRect(x, 0, w - Gap, DayHeight, bIsDone ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_GRAY_MIDDLE);
        makeText(_days, {x, 0, w - Gap, DayHeight}, whiteText().small().bold().center())
            ->setText(QString::number(nDay));
    }
}

// Shows the way into the first team while the footballer can be promoted.
void GUIYouthPlayerMonitoring::offerPromotion()
{
    const Ref<Data_youthplayer> player = _squad->selected();
    if (!player)
        return;
    showIf(_promotion, player->v_is_promoteable);
    if (UtilsSquad::getNumOfFreePlaces() <= 0)
        _promotion->disable(GLocale::getLang(u"label_squad_full"_s));
    else if (_squad->bIsWriting())
        _promotion->disable();
    else
        _promotion->enable();
}

void GUIYouthPlayerMonitoring::onStop()
{
    _stop->reset();
    if (const Ref<Data_youthplayer> player = _squad->selected())
        _squad->stopObserving(player);
}

void GUIYouthPlayerMonitoring::onPromote()
{
    // The answer may come at once, and would find the question still open.
    _promotion->reset();
    if (const Ref<Data_youthplayer> player = _squad->selected())
        _squad->promote(player);
}

void GUIYouthPlayerMonitoring::onButton()
{
    const Ref<Data_youthplayer> player = _squad->selected();
    if (!player || _squad->bIsWriting())
        return;
    switch (action()) {
    case Action::Observe:
        _squad->observe(player);
        Quests::tellDone(u"tutorial_youth_3_task3"_s, this);
        break;
    case Action::Replace:
        _squad->observeInstead(player, _stepper->getSelectedItem()->oItemData().toObject<Data_youthplayer>());
        Quests::tellDone(u"tutorial_youth_3_task3"_s, this);
        break;
    case Action::Build:
        goToYouthBuilding();
        break;
    case Action::Stop:
        // Has a button of its own.
        break;
    }
}

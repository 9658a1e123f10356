#include "frame/loginReward/GUIWindowLoginCompetition.h"

#include "core/datas/DataVect.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/contextContainer/GUIInfoContextContainer.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "frame/loginReward/GUILoginDayElement.h"
#include "frame/loginReward/GUILoginRewardPanel.h"
#include "game/gateway/LoginRewardGateway.h"
#include "game/records/DataConfig.h"
#include "game/records/DataReward.h"
#include "game/rules/ServerDay.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/base/PerRun.h"

namespace {

constexpr double Width = 884, Height = 574, Margin = 24, FooterMargin = 20, PortraitSize = 100, Gap = 16;

// The server's day on which the window last opened, for each type of marathon.
PerRun<QHash<QString, QDate>> lastShown;

QDate today() { return ServerDay::at(RemoteServiceTime::getInstance()->getTime()); }

} // namespace

bool GUIWindowLoginCompetition::checkBuildCounter(const QString& sType) { return lastShown->value(sType) != today(); }

void GUIWindowLoginCompetition::resetBuildCounter() { lastShown.change().clear(); }

void GUIWindowLoginCompetition::constructed()
{
    GUIPictureWindow::constructed();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
    setSize(Width, Height);
    setLocaTitle(_nDays == SEVEN_DAYS ? u"unique_7days_caps"_s : u"label_11wins_caps"_s);
    load();
    _newAnswer.listen(LoginRewardGateway::MARATHON, {this, &GUIWindowLoginCompetition::reload});
}

void GUIWindowLoginCompetition::build()
{
    GUIPictureWindow::build();
    // The player shall collect today's reward first. showControls() brings the cross back.
    btnClose()->hide();
    makeBackground()->loadImage(u"images/bg_loginCompetition.swf"_s);
    buildMentor();
    buildFooter();
    buildDays();
}

void GUIWindowLoginCompetition::buildMentor()
{
    constexpr double BubbleHeight = 56;
    const auto portrait = make<GUIEmployeePortrait>(getContainer());
    portrait->styleEmployeePortrait()->bHasBackground = portrait->styleEmployeePortrait()->bHasOutline = true;
    portrait->styleEmployeePortrait()->bIsCloseUp = false;
    portrait->move(Margin, Margin);
    portrait->setSize(PortraitSize, PortraitSize);
    portrait->loadImageByURL(u"employee/staff_mentor_friendly_1.swf"_s);

    _bubble = make<GUIInfoContextContainer>(portrait, getContainer());
    StyleGUIInfoContextContainer& style = *_bubble->styleGUIInfoContextContainer();
    style.bShowIcon = style.bDrawDropShadow = false;
    style.bUseHtmlText = true;
    _bubble->setSize(getContainerWidth(), BubbleHeight);
    say(u"html_loginbonus"_s);
}

// Shows a text in the mentor's bubble, which becomes as wide as the text.
void GUIWindowLoginCompetition::say(const QString& sLocaId)
{
    constexpr double Air = 48;
    const double nMost = getContainerWidth() - Margin - PortraitSize - Air;
    _bubble->resize(nMost);
    _bubble->setData({.sLocaId = sLocaId, .oReplace = Value::record({{u"0"_s, _nDays}})});
    _bubble->resize(std::min(_bubble->txt()->textWidth() + Air, nMost));
}

void GUIWindowLoginCompetition::buildFooter()
{
    constexpr double Share = 0.38, Wider = 8, Between = 8;
    const double nWidth = getContainerWidth() - 2 * Margin, nControlsWidth = Share * nWidth + Wider;
    const double y = getContainerHeight() - FooterMargin - FOOTER_HEIGHT;
    _panelReward = make<GUILoginRewardPanel>(getContainer());
    _panelReward->move(Margin, y);
    _panelReward->setSize(nWidth - nControlsWidth - Between, FOOTER_HEIGHT);

    _panelControls = make<GUIInfoContainer>(getContainer());
    _panelControls->styleGUIContainer()->bHasTitleBar = false;
    _panelControls->move(Margin + nWidth - nControlsWidth, y);
    _panelControls->setSize(nControlsWidth, FOOTER_HEIGHT);
    buildControls(nControlsWidth);
    showOnly(nullptr);
}

void GUIWindowLoginCompetition::buildControls(double nWidth)
{
    constexpr double Padding = 12;
    const double y = FOOTER_HEIGHT - Padding - Style::BUTTON_HEIGHT();
    const TextBox middle = {(nWidth - Style::BUTTON_WIDTH()) / 2, y};
    KQSprite* const spPanel = _panelControls->getContainer();
    _txtHint = makeText(spPanel, {Padding, Padding, nWidth - 2 * Padding}, greyText().wrapped().center());

    _btnCollect = makeButton(spPanel, middle, u"label_collect_caps"_s, {this, &GUIWindowLoginCompetition::onCollect});
    _btnLeave = makeButton(spPanel, middle, u"label_close_caps"_s, {this, &GUIWindowLoginCompetition::leave});
    // Buttons that close something have a quieter sound.
    _btnLeave->styleGUIButtonBehavior()->bStandardSound = false;
    // This button stands at the right, beside its price.
    _btnUnlock = makeButton<GUISpendStarsButton>(spPanel, {}, u"label_redeem_caps"_s);
    _btnUnlock->move(nWidth - Padding - _btnUnlock->width(), y);
    _btnUnlock->addEventListener(DecisionEvent::EVENT, {this, &GUIWindowLoginCompetition::onUnlock});
    buildPrice();
}

void GUIWindowLoginCompetition::buildPrice()
{
    constexpr double W = 80, H = 28, StarSize = 20, Space = 8;
    _spPrice = SpritePool::getSprite(_panelControls->getContainer());
    _spPrice->x(_btnUnlock->x() - W - Space);
    _spPrice->y(_btnUnlock->y());
    make<GUI_KQ_Content>(_spPrice)->setSize(W, H);
    _txtPrice = makeText(_spPrice, {0, 0, W - StarSize - 2 * Space, H}, greyBoldText().right());
    const auto star = make<GUIImage>(_spPrice);
    star->styleGUIImage()->bImageCentered = true;
    star->styleGUIImage()->tint(UtilsColor::COLOR_STADIUM_YELLOW);
    star->setSize(StarSize, StarSize);
    star->move(W - StarSize - Space, (H - StarSize) / 2);
    star->loadImage(u"icons/header_star.swf"_s);
}

void GUIWindowLoginCompetition::buildDays()
{
    const double y = Margin + PortraitSize + Gap;
    _days = make<GUILoginDaysWidget>(getContainer());
    StyleGUILoginDaysWidget& style = *_days->styleGUILoginDaysWidget();
    style.nVisibleDays = _nDays;
    style.bMainPriceElement = _nDays == ELEVEN_DAYS;
    style.bSingleLine = !style.bMainPriceElement;
    _days->setSize(getContainerWidth() - 2 * Margin, _panelReward->y() - Gap - y);
    _days->move(Margin, y);
    _days->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowLoginCompetition::showSelectedDay});
}

void GUIWindowLoginCompetition::load()
{
    _loadCall.start(LoginRewardGateway::marathon(), {this, &GUIWindowLoginCompetition::onLoaded},
                    {this, &GUIWindowLoginCompetition::onNotLoaded}, u"login_marathon"_s);
}

void GUIWindowLoginCompetition::onLoaded(const Ref<DataVect>& records)
{
    const Ref<Data_login_marathon_preset> preset = records->getElement<Data_login_marathon_preset>();
    if (preset && preset->v_show_once_per_login == 1)
        lastShown.change()[preset->type] = today();
    setData(records->getElements<Data_login_marathon_item>(), preset);
}

// Lets the player close the window, and notes that it has opened today, so that it does not open again and again.
void GUIWindowLoginCompetition::onNotLoaded()
{
    lastShown.change()[DataStorage::dataConfigClub()->login_marathon_type] = today();
    btnClose()->show();
}

void GUIWindowLoginCompetition::reload()
{
    const bool bIsOver = DataStorage::dataConfigClub()->login_marathon_preset_id <= 0;
    if (bIsOver)
        return close();
    // After an order onRewarded() shows what has changed.
    if (!_preset || _rewardCall.isRunning())
        return;
    const auto onItems = [this](const Ref<DataVect>& records) {
        setData(records->getElements<Data_login_marathon_item>(), records->getElement<Data_login_marathon_preset>());
    };
    _loadCall.start(LoginRewardGateway::marathon(), {this, onItems}, untold());
}

void GUIWindowLoginCompetition::setData(const GUILoginDaysWidget::Items& items,
                                        const Ref<Data_login_marathon_preset>& preset)
{
    _preset = preset;
    _days->setData(items, preset.get());
    if (_days->bHasLockedDay())
        say(u"text_loginbonus_fail"_s);
    showSelectedDay();
}

void GUIWindowLoginCompetition::showSelectedDay()
{
    showControls();
    if (const Ref<GUILoginDayElement>& day = _days->currentSelectedDay())
        _panelReward->setData(*day->data().item);
}

void GUIWindowLoginCompetition::showControls()
{
    const Ref<GUILoginDayElement>& day = _days->currentSelectedDay();
    // Without a reward for today the window can be closed, whichever day is selected.
    if (!_days->bHasReward())
        btnClose()->show();
    if (!day || !_preset) {
        showOnly(nullptr);
        btnClose()->show();
    } else if (day->bIsCompleted()) {
        showClose();
    } else if (day->bIsActive()) {
        // The day is today, or still to come: then the button is there too, but disabled.
        showCollect();
    } else {
        showUnlock();
    }
}

// Shows that control and hides the others, which lie in the same place; nullptr hides all.
void GUIWindowLoginCompetition::showOnly(const GUIElement* control)
{
    showIf(_btnCollect, control == _btnCollect.get());
    showIf(_btnUnlock, control == _btnUnlock.get());
    _spPrice->visible(control == _btnUnlock.get());
    showIf(_btnLeave, control == _btnLeave.get());
    _txtHint->setText();
}

void GUIWindowLoginCompetition::showCollect()
{
    showOnly(_btnCollect);
    const bool bIsToday = _days->currentSelectedDay()->bIsCollectable();
    _txtHint->setLocaText(u"text_get_reward"_s);
    // The key of the reason has a blank in the language file too.
    enableIf(_btnCollect, bIsToday && !_rewardCall.isRunning(), GLocale::getLang(u"text_redeem_not possible"_s));
}

void GUIWindowLoginCompetition::showClose()
{
    showOnly(_btnLeave);
    // bIsCollectable() stays true for a reward that was collected just now.
    const bool bIsNew = _days->currentSelectedDay()->bIsCollectable();
    _txtHint->setLocaText(bIsNew ? u"text_close_reward"_s : u"text_claimed_reward"_s);
}

void GUIWindowLoginCompetition::showUnlock()
{
    showOnly(_btnUnlock);
    // Another missed day must be bought back first.
    const bool bIsLocked = _days->currentSelectedDay()->bIsLocked();
    _txtHint->setLocaText(bIsLocked ? u"text_reactivate_first"_s : u"text_reactivate_reward"_s);
    _btnUnlock->sells([preset = _preset, nDay = _days->currentSelectedDay()->data().item->login_marathon_item_id] {
        return Deal{.sWhat = u"missed day %1"_s.arg(nDay), .nStars = preset->v_unlock_costs};
    });
    _txtPrice->setText(QString::number(_btnUnlock->nCurrStarsValue()));
    enableIf(_btnUnlock, !bIsLocked && !_rewardCall.isRunning(), GLocale::getLang(u"text_unlock_stars_inactive"_s));
    btnClose()->show();
}

void GUIWindowLoginCompetition::onCollect()
{
    orderReward(&LoginRewardGateway::collectDay, u"collect_reward"_s);
    _btnCollect->disable(GLocale::getLang(u"text_redeem_not possible"_s));
    btnClose()->show();
}

void GUIWindowLoginCompetition::onUnlock(const DecisionEvent& event)
{
    if (event.bYes())
        orderReward(&LoginRewardGateway::buyDay, u"unlock"_s);
}

void GUIWindowLoginCompetition::orderReward(Order (*order)(qint64 nDay), const QString& sLoading)
{
    _orderedDay = _days->currentSelectedDay();
    _rewardCall.start(order(_orderedDay->data().item->login_marathon_item_id),
                      {this, &GUIWindowLoginCompetition::onRewarded}, {this, &GUIWindowLoginCompetition::onRefused},
                      sLoading);
}

void GUIWindowLoginCompetition::onRewarded()
{
    const Ref<GUILoginDayElement> day = std::exchange(_orderedDay, nullptr);
    _btnUnlock->endPayment();
    day->activate();
    day->setCompleted();
    // He has seen the window, and what else he could buy back there. It doesn't open again today.
    lastShown.change()[_preset->type] = today();
    // The player may have selected another day by now. Only the rewarded one says that its reward is there.
    showControls();
    if (day == _days->currentSelectedDay())
        _txtHint->setLocaText(u"text_close_reward"_s);
    // Behind a day that he has bought back the next one may be free now.
    if (!day->bIsCollectable() && _days->bHasLockedDay())
        reload();
}

void GUIWindowLoginCompetition::onRefused()
{
    _orderedDay = nullptr;
    _btnUnlock->endPayment();
    showControls();
}

// Called by the cross in the title bar, which does the same as the button below.
void GUIWindowLoginCompetition::onClick(const ElementMouseEvent&) { leave(); }

void GUIWindowLoginCompetition::leave()
{
    if (!_preset || !_preset->v_finish_on_close)
        return close();
    btnClose()->disable();
    _btnLeave->disable();
    // The window also closes if the gateway refuses.
    _finishCall.start(LoginRewardGateway::endMarathon(*_preset), {this, &GUIWindowLoginCompetition::onFinished},
                      {this, &GUIWindowLoginCompetition::onFinished}, u"finish"_s);
}

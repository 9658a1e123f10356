#include "frame/GUISystemInfoDev.h"

#include "core/config/Config.h"
#include "core/datas/DataFrame.h"
#include "core/debugging/LeakCheck.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/ImageLoader.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/pools/SpritePool.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/storage/Settings.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/GUIRadioButtonBox.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/ui/view/GUIScreen.h"
#include "core/util/Conversion.h"
#include "core/util/Loading.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "frame/ViewScreenController.h"
#include "game/gateway/GameGateway.h"
#include "game/match/MatchLog.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"
#include "runtime/display/NextFrame.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Clock.h"
#include "runtime/window/Device.h"

static constexpr double Margin = 12, ButtonWidth = 130, ButtonHeight = 28;

bool GUISystemInfoDev::bIsWanted() { return DataStorage::dataConfigInfo()->world == Data_v_config_info::WORLD_ALPHA; }

void GUISystemInfoDev::init()
{
    _width = Style::STAGE_WIDTH();
    _height = Style::STAGE_HEIGHT();
    // Taps beside the panel's buttons go to the game below, which can still be played.
    mouseEnabled(false);
    hide();
}

void GUISystemInfoDev::build()
{
    constexpr double Corner = 15, InfoHeight = 216;
    Pen(this).drawRect(0, 0, _width, _height, {0x000000, 0.75});
    // The corner lies beside the overlay, not in it, since it takes taps while the overlay is hidden.
    _spCorner = SpritePool::getSprite(parent());
    _spCorner->name(u"systemInfo"_s);
    _spCorner->mouseEnabled(true);
    Pen(_spCorner).drawRect(0, 0, Corner, Corner, {0x000000, 0});
    _spCorner->addEventListener(PointerEvent::CLICK, {this, &GUISystemInfoDev::toggle});
    _txtInfo = makeText(this, {2 * Margin, 2 * Margin, _width / 2}, whiteText().small().wrapped());
    _x = Margin;
    _y = InfoHeight;
    addButton(u"clear cookie"_s, {this, [] { Settings::getInstance()->clearCookies(); }});
    addButton(u"clear cache"_s, {this, [] { RemoteServiceCache::getInstance()->deleteAll(); }});
    nextRow();
    buildSwitches();
    // By do_something_for_me the server says that it takes cheats.
    if (DataStorage::dataConfigInfo()->do_something_for_me)
        buildCheat();
    buildChecks();
    buildOutput();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventException::TYPE,
                                                        {this, &GUISystemInfoDev::onException});
}

Ref<GUIButton> GUISystemInfoDev::addButton(const QString& sLabel, const Callback<>& action)
{
    const Ref<GUIButton> button =
        makeButton(this, {_x, _y, ButtonWidth, ButtonHeight}, {}, {this, [action] { action(); }});
    button->setLabel(sLabel);
    _x += ButtonWidth + Margin;
    return button;
}

Ref<GUIInputField> GUISystemInfoDev::addInput(const QString& sHint)
{
    const auto field = make<GUIInputField>(this);
    field->setSize(ButtonWidth, ButtonHeight);
    field->move(_x, _y);
    field->setHintText(sHint);
    _x += ButtonWidth + Margin;
    return field;
}

void GUISystemInfoDev::nextRow()
{
    _x = Margin;
    _y += ButtonHeight + Margin;
}

void GUISystemInfoDev::buildChecks()
{
    addButton(u"show loadings"_s, {this, [this] { output(Loading::getInstance()->getDebugOutput()); }});
    // This button stays disabled: the tools' view opens only when the client is started with it.
    addButton(u"tools view"_s, {})->disable();
    addButton(u"reload screen"_s, {this, [] { ViewScreenController::getInstance()->reloadCurrent(); }});
    addButton(u"destroy screen"_s, {this, &GUISystemInfoDev::destroyScreen});
    addButton(u"show bitmaps"_s, {this, [this] { output(ImageLoader::getCachedFiles()); }});
    nextRow();
    const double yChecks = _y;
    addButton(u"clean up check"_s, {this, &GUISystemInfoDev::checkScreen});
    nextRow();
    addButton(u"create/destroy card masks"_s, {this, &GUISystemInfoDev::checkCardMask});
    _cardId = addInput(u"Card Id"_s);
    _cardId->name(u"cardId"_s);
    // The kinds of leaks stand beside both checks.
    _leaks = make<GUIRadioButtonBox>(this);
    _leaks->styleGUIRadioButtonBox()->bVertical = true;
    _leaks->setSize(ButtonWidth, 2 * ButtonHeight + Margin);
    _leaks->move(_x, yChecks);
    // The labels stand in the order of LeakCheck::Kind, since the selected index is read as such a kind.
    for (const QString& sKind : {u"Sprite-/Shapepool"_s, u"GUIElement"_s, u"Events"_s})
        _leaks->addItem(make<ItemDataLabel>(sKind));
    _leaks->selectItemAt(0);
    nextRow();
}

void GUISystemInfoDev::buildSwitches()
{
    constexpr double Size = 16;
    const auto addSwitch = [&](const QString& sLabel, const Callback<bool>& onChange) {
        const Ref<GUICheckBox> box = make<GUI_KQ_CheckBox>(this);
        // In the text editing mode buttons do nothing. This box still works, or nothing could switch the mode off.
        box->styleClickLayer()->bKeepFunctionInTextEditingMode = true;
        box->styleGUICheckBox()->styleGUITextLabel->nColor = UtilsColor::COLOR_WHITE;
        box->setSize(Size, Size);
        box->move(_x, _y + (ButtonHeight - Size) / 2);
        box->setLabel(sLabel);
        box->addEventListener(ElementMouseEvent::CLICK_EVENT,
                              {this, [box = box.get(), onChange] { onChange(box->bIsSelected()); }});
        _x += ButtonWidth;
    };
    const auto reload = [] { ViewScreenController::getInstance()->reloadCurrent(); };
    addSwitch(u"lang ids"_s, {this, [reload](bool bOn) {
                                  Settings::DEBUG_SHOW_LANG_IDS = bOn;
                                  reload();
                              }});
    addSwitch(u"text edit"_s, {this, [reload](bool bOn) {
                                   Config::TEXT_EDITING_ON(bOn);
                                   reload();
                               }});
    addSwitch(u"live ticker log"_s, {this, &GUISystemInfoDev::logTicker});
    nextRow();
}

void GUISystemInfoDev::buildCheat()
{
    _cheat = {addInput(u"Cheat Code"_s), addInput(u"Cheat Value"_s), addInput(u"Cheat Value"_s)};
    _btnCheat = addButton(u"Cheat"_s, {this, &GUISystemInfoDev::onCheat});
    nextRow();
}

void GUISystemInfoDev::buildOutput()
{
    constexpr double Height = 150, Narrower = 100, LabelHeight = 18;
    const auto label = makeText(this, {Margin, _y, ButtonWidth, LabelHeight}, whiteText().small());
    label->setText(u"Output:"_s);
    _y += LabelHeight;
    _scrollPane = make<GUIBlittedScrollPane>(this);
    _scrollPane->styleGUIBlittedScrollPane()->bDrawBackground = true;
    _scrollPane->setSize(_width - Narrower, Height);
    _scrollPane->move(Margin, _y);
    _txtOutput =
        makeText(_scrollPane->getContainer(), {0, 0, _scrollPane->getContainerWidth()}, whiteText().small().wrapped());
    _y += Height + Margin;
    // The two buttons end below the right end of the output.
    _x += _scrollPane->width() - 2 * ButtonWidth - Margin;
    addButton(u"Copy"_s, {this, [this] { copyText(_txtOutput->sText()); }});
    addButton(u"Clear"_s, {this, &GUISystemInfoDev::clearOutput});
}

void GUISystemInfoDev::clearOutput()
{
    _txtOutput->setText();
    _scrollPane->update();
}

void GUISystemInfoDev::output(const QString& sText)
{
    const QString sTime = Conversion::stampTo_HOUR_MIN_SEC(double(RemoteServiceTime::getInstance()->getTime()));
    _txtOutput->setText(_txtOutput->sText() + u"\n[%1]\n"_s.arg(sTime) + sText);
    _scrollPane->update();
}

void GUISystemInfoDev::onException(const GameNotificationEventException& event)
{
    output(event.dataException()->toString());
}

void GUISystemInfoDev::toggle()
{
    bIsVisible(!bIsVisible());
    if (!bIsVisible())
        return removeEventListener(DisplayEvent::ENTER_FRAME, {this, &GUISystemInfoDev::onFrame});
    addEventListener(DisplayEvent::ENTER_FRAME, {this, &GUISystemInfoDev::onFrame});
    _nFrames = 0;
    _nLastMeasured = Clock::current().elapsedTime();
    _nOpenedAt = RemoteServiceTime::getInstance()->getExactTime();
    showInfo();
}

void GUISystemInfoDev::onFrame()
{
    constexpr int Frames = 20;
    // Requests the next frame even if nothing changes, since the frame rate is measured.
    NextFrame::getInstance()->request();
    if (++_nFrames >= Frames)
        measure();
}

// Measures the frames per second since the last call and the memory, and counts the frames anew.
void GUISystemInfoDev::measure()
{
    constexpr double Second = 1000, Mega = 1024 * 1024;
    const double nNow = Clock::current().elapsedTime(), nPassed = nNow - std::exchange(_nLastMeasured, nNow);
    _sFrameRate = QString::number(qRound(std::exchange(_nFrames, 0) * Second / std::max(nPassed, 1.0)));
    _sMemory = QString::number(memoryInUse() / Mega, 'f', 1) + u" M"_s;
    showInfo();
}

void GUISystemInfoDev::showInfo()
{
    const Data_club& club = *DataStorage::dataClub();
    const std::pair<QString, QString> lines[] = {
        {u"FPS"_s, _sFrameRate},
        {u"RAM"_s, _sMemory},
        {u"Server Version"_s, DataStorage::dataConfigInfo()->version},
        {u"Client Version"_s, Config::CLIENT_VERSION()},
        {u"Client Hash"_s, Config::CLIENT_HASH()},
        {u"RemoteServiceTime"_s, u"\n- %1\n- %2"_s.arg(QString::number(_nOpenedAt, 'f', 3),
                                                       Conversion::stampToDateTimeString(qint64(_nOpenedAt)))},
        {u"User data"_s, QString()},
        {u"Account Id"_s, QString::number(DataStorage::dataAccount()->account_id)},
        {u"Club Id"_s, QString::number(club.club_id)},
        {u"Club DB"_s, club.club_db}};
    QStringList texts;
    for (const auto& [sName, sValue] : lines)
        texts.append(sName + u": "_s + sValue);
    _txtInfo->setText(texts.join(u'\n'));
}

void GUISystemInfoDev::enableCheat(bool bEnable)
{
    for (const Ref<GUIInputField>& field : _cheat)
        bEnable ? field->enable() : field->disable();
    enableIf(_btnCheat, bEnable);
}

void GUISystemInfoDev::onCheat()
{
    enableCheat(false);
    _cheating.start(GameGateway::cheat(_cheat[0]->sText(), _cheat[1]->sText(), _cheat[2]->sText()),
                    {this, &GUISystemInfoDev::onCheated}, toldBy(this, &GUISystemInfoDev::onNotCheated));
}

void GUISystemInfoDev::onCheated()
{
    output(u"Cheat '%1' applied with value: %2 / %3"_s.arg(_cheat[0]->sText(), _cheat[1]->sText(), _cheat[2]->sText()));
    for (const Ref<GUIInputField>& field : _cheat)
        field->setText({});
    enableCheat(true);
}

void GUISystemInfoDev::onNotCheated()
{
    output(u"Cheating failed"_s);
    enableCheat(true);
}

// Opens the current screen once more with nothing beside it, closes it, and writes what it has left behind.
void GUISystemInfoDev::checkScreen()
{
    ViewManager& views = *ViewManager::getInstance();
    const QStringList names = views.currentView_Screen().split(u'_');
    if (names.size() < 2)
        return;
    const ViewClass view = UtilsViewScreen::getViewClass(names.value(0));
    const ScreenClass screen = UtilsViewScreen::getScreenClass(names.value(0), names.value(1));
    const auto close = [&] {
        views.clear();
        views.destroyCurrentView();
    };
    close();
    const LeakCheck check{LeakCheck::Kind(_leaks->getSelectedIndex())};
    // The view is built anew, since it has just been destroyed.
    ViewScreenController::getInstance()->openAnew(view, screen);
    close();
    clearOutput();
    output(check.end(screen.name()));
    ViewScreenController::getInstance()->openAnew(view, screen);
}

// Opens the mask of the card whose id was typed, closes it, and writes what it has left behind.
void GUISystemInfoDev::checkCardMask()
{
    const Ref<Data_card> card =
        ConstantDataStorage::dataVectCards()->getElementById<Data_card>(_cardId->sText().toLongLong());
    if (!card)
        return;
    GUICardMaskManager& masks = *GUICardMaskManager::getInstance();
    QString sMask;
    const auto openAndClose = [&] {
        masks.closeCurrent();
        masks.triggerMaskByCard(card);
        sMask = classIdOf(masks.currCardMaskWindow()).name();
        // The card is still flying into the mask, and must have arrived before the mask closes.
        GUIDragManagerCard::getInstance()->bringItemsIn();
        masks.closeCurrent();
    };
    // The first round is not checked: the card book that opens beside the mask makes its cards then, and keeps them.
    openAndClose();
    const LeakCheck check{LeakCheck::Kind(_leaks->getSelectedIndex())};
    openAndClose();
    clearOutput();
    output(check.end(sMask));
}

// Destroys the current screen. Its view stays, empty, until another screen is opened.
void GUISystemInfoDev::destroyScreen()
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    if (GUIScreen* screen = view ? view->getCurrentScreen() : nullptr)
        screen->destroy();
}

void GUISystemInfoDev::logTicker(bool bLog)
{
    MatchLog::receiver(bLog ? MatchLog::Receiver(this, [this](const QString& sStep) { output(sStep); })
                            : MatchLog::Receiver());
}

void GUISystemInfoDev::onDestroy()
{
    giveBack(_spCorner);
    GUIElement::onDestroy();
}

#include "elements/clubSettings/GUIClubName.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/remoteservice/Refusal.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/gateway/ClubGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"
#include "game/stores/Drafts.h"
#include "look/controls/GUISpendMoneyButton.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/window/Application.h"

namespace {

constexpr double Gap = 8, Side = 14;
constexpr Literal NameColumn = u"name", LockColumn = u"lock";

// Returns the key of the draft that keeps a new name until it is saved.
QString draftOf(const Data_club& club) { return Drafts::keyFor(club, u"clubName"_s); }

Ref<GUIText> makeSmallText(KQSprite* parent, double y, double nWidth)
{
    return makeText(parent, {Side, y, nWidth}, colorText(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR).small().wrapped());
}

// Returns the nickname as the spinner shows it.
Value spinnerItem(const Data_nickname& row)
{
    const QString sIcon = row.v_unlocked ? u""_s : u"icons/lock_closed.swf"_s;
    return Value::record(
        {{NameColumn, GLocale::getLang(u"label_nick_"_s + row.english_name)},
         {LockColumn, CellImage{.sUrl = sIcon, .nColor = UtilsColor::COLOR_GRAY_MIDDLE, .nMargin = 4}}});
}

// Whether the tutorial waits for the name of a new club.
bool isAskedForName()
{
    // The id of the quest that asks for the name.
    constexpr int ClubName = 7;
    const Quests& quests = Quests::current();
    return quests.isQuestIDActive(ClubName) && !quests.subTasksCompleted(ClubName);
}

} // namespace

void GUIClubName::build()
{
    const auto txtInfo = makeSmallText(getContent(), 0, _width);
    // Only the small texts in the panels have a margin on the left.
    txtInfo->move(0, 0);
    txtInfo->setLocaText(u"text_clubmaintenance"_s);
    const double y = std::ceil(txtInfo->textHeight()) + Gap;
    constexpr bool BallOnRight = true;
    _contName = buildPanel(u"label_clubname"_s, 0, y, BallOnRight);
    _contNickname = buildPanel(u"label_nickname"_s, (_width + Gap) / 2, y, !BallOnRight);
    buildName();
    buildNickname();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE, {this, &GUIClubName::onClub});

    startWaiting();
    _rpcNicknames.start(ClubGateway::nicknames(), {this, &GUIClubName::onNicknames},
                        {this, &GUIClubName::onNicknamesRefused}, u"get_nicknames"_s);
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &GUIClubName::keepDraft});
}

// Builds one of the two panels. The picture of a ball lies behind both, and each panel shows one half of it.
Ref<GUIInfoContainer> GUIClubName::buildPanel(const QString& sTitle, double x, double y, bool bBallOnRight)
{
    constexpr double Picture = 200;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->move(x, y);
    panel->setSize((_width - Gap) / 2, _height - Style::BUTTON_HEIGHT() - Style::MARGIN_STD() - y);
    panel->setLocaTitle(sTitle);
    const double w = panel->getContainerWidth(), h = panel->getContainerHeight();
    const auto picture = make<GUIImage>(panel->getContainer());
    picture->styleGUIImage()->bImageCentered = true;
    picture->setSize(Picture, Picture);
    picture->move((bBallOnRight ? w + Gap / 2 : -Gap / 2) - Picture / 2, (h - Picture) / 2, Rounded);
    picture->loadImage(u"images/bg_ClubName.swf"_s);
    const Ref<Shape> shMask = ShapePool::getShape(panel->getContainer());
    Pen(shMask).drawRect(1, 0, w - 2, h - 1, 0);
    picture->mask(shMask);
    return panel;
}

void GUIClubName::buildName()
{
    constexpr double Top = 12, BoxHeight = 28, AboveInput = 30, InputHeight = 72;
    KQSprite* const panel = _contName->getContainer();
    const double w = _contName->getContainerWidth() - 2 * Side;
    const auto txtCaption = makeSmallText(panel, Top, w);
    txtCaption->setLocaText(u"label_actualname_colon"_s);
    const auto box = make<GUI_KQ_Content>(panel);
    box->setSize(w, BoxHeight);
    box->move(Side, Top + std::ceil(txtCaption->textHeight()) + 4);
    _txtCurrentName = makeText(box->getContainer(), {Gap, 0, w - 2 * Gap, BoxHeight}, greyBoldText());

    const Data_v_config_general& config = *DataStorage::dataConfigGeneral();
    _inputName = make<GUIUserInputField>(panel);
    StyleGUIUserInputField& style = *_inputName->styleGUIUserInputField();
    style.bShowIcon = style.bShowCheckIcons = style.bShowErrorHighlighting = style.bShowStateText = true;
    style.bClearStateOnChange = true;
    style.styleGUITextInput->nMaxChars = wrapInt(config.max_char_club_name);
    style.styleGUITextInput->sRestrict = config.special_chars_club_name;
    _inputName->setSize(w);
    _inputName->move(Side, box->y() + BoxHeight + AboveInput);
    _inputName->initData({.sIcon = u"menu/ab_club.swf"_s, .sLabel = GLocale::getLang(u"label_newname_colon"_s)});
    _inputName->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubName::onNameChanged});

    const double yButton = _inputName->y() + InputHeight;
    const double nHalf = (w - Gap) / 2;
    _btnChangeName = makeButton(panel, {Side + (w - Style::BUTTON_WIDTH()) / 2, yButton, Style::BUTTON_WIDTH()},
                                u"label_change_caps"_s, {this, &GUIClubName::onChangeName}, u"changeClubName"_s);
    const auto sure = makeButton<GUISpendMoneyButton<>>(panel, {Side, yButton, nHalf}, u"label_sure_caps"_s,
                                                        {this, &GUIClubName::onSure});
    sure->sells(
        [] { return Deal{.sWhat = u"club's name"_s, .nMoney = DataStorage::dataConfigGame()->cost_namechange}; });
    // The button tells when news have changed the price.
    sure->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubName::showCost});
    _btnSure = sure;
    _btnNotSure = makeButton(panel, {Side + nHalf + Gap, yButton, nHalf}, u"label_notsure_caps"_s,
                             {this, &GUIClubName::onNotSure});
    _btnNotSure->bRedColored(true);

    _txtCost = makeSmallText(panel, yButton + _btnSure->height() + Gap, w);
    showCost();
    enterStep(Step::Editing);
}

void GUIClubName::showCost()
{
    const auto nCost = double(DataStorage::dataConfigGame()->cost_namechange);
    _txtCost->setLocaText(u"text_nameinfo"_s, Value::record({{u"0"_s, Conversion::currency(nCost)}}));
}

void GUIClubName::buildNickname()
{
    constexpr double Top = 12, WheelHeight = 180;
    KQSprite* const panel = _contNickname->getContainer();
    const double w = _contNickname->getContainerWidth() - 2 * Side;
    _spinner = make<GUI_KQ_Spinner>(panel);
    _spinner->setSize(w, WheelHeight);
    _spinner->move(Side, Top);
    _spinner->addItemColumn(NameColumn, 0.87, classOf<GUIDataGridCell_TextBold>());
    _spinner->addItemColumn(LockColumn, 0.13, classOf<GUIDataGridCell_Image>());

    _btnChangeNickname = makeButton(panel, {Side + (w - Style::BUTTON_WIDTH()) / 2, Top + WheelHeight + Gap},
                                    u"label_change_caps"_s, {this, &GUIClubName::onChangeNickname});
    _btnChangeNickname->disable();
    _txtLocked = makeSmallText(panel, _btnChangeNickname->y() + _btnChangeNickname->height() + Gap, w);
}

void GUIClubName::setData(const Ref<Data_club>& dataClub)
{
    _dataClub = as<Data_club>(dataClub->clone());
    showCurrentName(_dataClub->name);
    const QString sDraft = Drafts::read(draftOf(*_dataClub)).toText();
    // What he types takes the place of the whole name, or he would get both in one.
    _inputName->suggest(sDraft.isEmpty() ? _dataClub->name : sDraft);
    enterStep(Step::Editing);
}

void GUIClubName::keepDraft()
{
    if (!_dataClub)
        return;
    const QString sName = _inputName->getInput();
    Drafts::write(draftOf(*_dataClub), sName.isEmpty() || sName == _txtCurrentName->sText() ? Value() : Value(sName));
}

void GUIClubName::onDestroy()
{
    keepDraft();
    GUIElement::onDestroy();
}

void GUIClubName::enterStep(Step step)
{
    const bool bIsAsking = step == Step::Confirming || step == Step::Renaming;
    _inputName->setAvailability(step == Step::Editing);
    showIf(_btnChangeName, !bIsAsking);
    showIf(_btnSure, bIsAsking);
    showIf(_btnNotSure, bIsAsking);
    enableIf(_btnChangeName, step == Step::Editing);
    enableIf(_btnSure, step == Step::Confirming);
    enableIf(_btnNotSure, step == Step::Confirming);
}

void GUIClubName::showCurrentName(const QString& sName)
{
    _txtCurrentName->setText(sName);
    _txtCurrentName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}

// Shows the club's new name when news bring it. If the answer to the order was lost, the player sees here that he need
// not pay again.
void GUIClubName::onClub(const GameNotificationEventClub& event)
{
    const QString& sName = event.dataClub()->name;
    if (!_dataClub || event.dataClub()->club_id != _dataClub->club_id || sName == _txtCurrentName->sText())
        return;
    // Another name that the player is typing stays in the field.
    if (sNewName().isEmpty())
        _inputName->suggest(sName);
    showCurrentName(sName);
}

QString GUIClubName::sNewName() const
{
    const QString sName = _inputName->getInput();
    return sName == _txtCurrentName->sText() || _rpcRename.isRunning() ? QString() : sName;
}

void GUIClubName::onNameChanged()
{
    // Drops the check that is under way. Its answer would be about the text before the change.
    _rpcLiveCheck.drop();
    const QString sName = _inputName->getInput();
    if (!UtilsAccount::checkClubNameLength(sName.size(), {_inputName.get(), &GUIUserInputField::showError}))
        return;
    _rpcLiveCheck.start(ClubGateway::judgeName(sName), {this, &GUIClubName::onNameFree},
                        toldBy(this, &GUIClubName::onNameTaken), u"set_club_name"_s);
}

void GUIClubName::onNameFree(const Ref<DataVect>& records)
{
    // The answer names the kind of text that is free. Without that the name does not count as free.
    const auto* result = as<Data_result>(records->getElementAt(0));
    if (!result || result->value.toText() != u"clubname")
        return;
    _inputName->clearState();
    // The mark alone would look as if the club had the name already.
    _inputName->showSuccess(sNewName().isEmpty() ? QString() : GLocale::getLang(u"text_name_free"_s));
}

void GUIClubName::onNameTaken(const Ref<DataVect>& records) { showReason(*records, reasonOf(*records)); }

void GUIClubName::showReason(const DataVect& records, const QString& sReason)
{
    if (isByGateway(records))
        _inputName->showError(sReason);
    else
        PopupManager::showRefusal(records);
}

bool GUIClubName::preCheckNameIsValid() const
{
    const auto refuse = [&](const QString& sLocaId, const Value& oReplace = {}) {
        _inputName->showError(GLocale::getLang(sLocaId, oReplace));
        return false;
    };
    const Data_v_config_general& config = *DataStorage::dataConfigGeneral();
    const QString sName = _inputName->getInput();
    const auto nLetters = double(sName.size());
    if (nLetters < config.min_char_club_name)
        return refuse(u"label_nameshort"_s);
    if (nLetters > config.max_char_club_name)
        return refuse(u"label_maxchar"_s, Value::record({{u"0"_s, config.max_char_club_name}}));
    if (DataStorage::dataClub()->money < DataStorage::dataConfigGame()->cost_namechange)
        return refuse(u"text_nomoney_short"_s);
    if (sName == _txtCurrentName->sText())
        return refuse(u"text_samename"_s);
    return true;
}

void GUIClubName::onChangeName()
{
    _rpcLiveCheck.drop();
    // The tutorial's task is also done if the player keeps the club's name.
    if (_inputName->getInput() == _txtCurrentName->sText() && isAskedForName()) {
        _inputName->showSuccess();
        return Quests::tellDone(u"tutorial_clubname_1_task3"_s, this);
    }
    if (!preCheckNameIsValid())
        return;
    _inputName->clearState();
    enterStep(Step::Checking);
    _rpcCheck.start(ClubGateway::judgeName(_inputName->getInput()), {this, &GUIClubName::onNameChecked},
                    toldBy(this, &GUIClubName::onNameRefused), u"check_club_name"_s);
}

void GUIClubName::onNameChecked() { enterStep(Step::Confirming); }

void GUIClubName::onNameRefused(const Ref<DataVect>& records)
{
    enterStep(Step::Editing);
    const auto* reason = records->getElement<Data_exception_showclient>();
    // The code of such a refusal may be a language key. Without a text for it, the gateway's own words are shown.
    const bool bHasText = reason && !GLocale::getLang(reason->code, {}, !GLocale::ReplaceNested, !GLocale::ReplaceVars)
                                         .startsWith(GLocale::SEPARATOR_NOT_FOUND.text());
    showReason(*records, bHasText ? GLocale::getLang(reason->code) : reasonOf(*records));
}

void GUIClubName::onSure()
{
    enterStep(Step::Renaming);
    _rpcRename.start(ClubGateway::rename(_inputName->getInput()), {this, &GUIClubName::onRenamed},
                     {this, &GUIClubName::onRenameRefused}, u"set_club_name"_s);
}

void GUIClubName::onNotSure() { enterStep(Step::Editing); }

void GUIClubName::onRenamed()
{
    showCurrentName(_inputName->getInput());
    enterStep(Step::Editing);
    Quests::tellDone(u"tutorial_clubname_1_task3"_s, this);
}

void GUIClubName::onRenameRefused() { enterStep(Step::Editing); }

void GUIClubName::onNicknamesRefused() { stopWaiting(); }

void GUIClubName::onNicknames(const Ref<DataVect>& records)
{
    stopWaiting();
    _nicknames = records->getElements<Data_nickname>();
    for (const Ref<Data_nickname>& row : _nicknames) {
        if (row->v_selected == 1)
            _nCurrentNickname = int(_nicknames.indexOf(row));
        const bool bUpdate = row == _nicknames.last();
        _spinner->addItem(make<ItemData>(spinnerItem(*row)), bUpdate);
    }
    _spinner->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubName::onNickname});
    if (_nCurrentNickname >= 0)
        _spinner->selectItemAt(_nCurrentNickname);
}

void GUIClubName::onNickname()
{
    const int nIndex = _spinner->getSelectedIndex();
    updateNicknameButton();
    const Data_nickname& row = *_nicknames[nIndex];
    if (row.v_unlocked)
        _txtLocked->setText();
    else
        _txtLocked->setLocaText(u"text_nicknamelocked"_s,
                                Value::record({{u"achievement"_s, GLocale::getLang(row.v_achievement_label)}}));
}

void GUIClubName::updateNicknameButton()
{
    const int nIndex = _spinner->getSelectedIndex();
    const bool bCanBeChosen = nIndex >= 0 && nIndex != _nCurrentNickname && _nicknames[nIndex]->v_unlocked;
    enableIf(_btnChangeNickname, bCanBeChosen && !_rpcNickname.isRunning());
}

void GUIClubName::onChangeNickname()
{
    _nFormerNickname = std::exchange(_nCurrentNickname, _spinner->getSelectedIndex());
    _rpcNickname.start(ClubGateway::setNickname(_nicknames[_nCurrentNickname]->nickname_id),
                       {this, &GUIClubName::onNicknameSet}, {this, &GUIClubName::onNicknameRefused},
                       u"set_nick_name"_s);
    updateNicknameButton();
}

void GUIClubName::onNicknameSet() { updateNicknameButton(); }

void GUIClubName::onNicknameRefused()
{
    _nCurrentNickname = _nFormerNickname;
    updateNicknameButton();
}

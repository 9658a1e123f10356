#include "views/club/screens/arena/details/GUIStadiumDetailsName.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/calls/ArenaController.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "look/controls/DraftOf.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUISpendMoneyButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/text/Letters.h"

namespace {

constexpr double Margin = 12, Gap = 6, FieldHeight = 28;

// Returns the key of the draft that keeps a new name until it is saved.
QString draftOf(const Data_club& club) { return Drafts::keyFor(club, u"stadium name"_s); }

} // namespace

void GUIStadiumDetailsName::build()
{
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->setSize(_width, _height);
    _spPanel = panel->getContainer();
    const double w = _width - 2 * Margin;
    // The top of the next part. Each addText() moves it below its line.
    double y = Margin;

    addText(u"label_arenaname_actual"_s, y);
    Pen frame(ShapePool::getShape(_spPanel));
    frame.lineStyle(1, UtilsColor::COLOR_GRAY_LIGHT);
    frame.drawRect(Margin, y, w, FieldHeight);
    _txtName = makeText(_spPanel, {Margin + Gap, y, w - 2 * Gap, FieldHeight}, greyText().small().bold());
    y += FieldHeight + Gap;

    addText(u"label_arenaname_new"_s, y);
    _inputName = make<GUIInputField>(_spPanel);
    // The server names no greatest length for a stadium's name, so that of a club's name counts.
    _inputName->styleGUIInputField()->styleGUITextInput->nMaxChars =
        wrapInt(DataStorage::dataConfigGeneral()->max_char_club_name);
    _inputName->styleGUIInputField()->styleGUITextInput->sMobileWindowTitle =
        GLocale::getLang(u"label_arenaname_new"_s);
    _inputName->move(Margin, y);
    _inputName->setSize(w, FieldHeight);
    // setData() shows the field, with the present name in it.
    _inputName->hide();
    y += FieldHeight + Gap;

    _txtError = addText({}, y, GUI_Enum_Alignment::CENTER);
    _txtError->setColor(UtilsColor::COLOR_RED);

    const double wHalf = (w - Gap) / 2;
    _btnChange = makeButton(_spPanel, {Margin, y, w, FieldHeight}, u"label_change_caps"_s,
                            {this, &GUIStadiumDetailsName::onChange});
    const auto confirm = makeButton<GUISpendMoneyButton<GUICheckButton>>(_spPanel, {Margin, y, wHalf, FieldHeight}, {},
                                                                         {this, &GUIStadiumDetailsName::onConfirm});
    confirm->sells(
        [] { return Deal{.sWhat = u"stadium's name"_s, .nMoney = DataStorage::dataConfigGame()->cost_namechange}; });
    // The button tells when the price has changed.
    confirm->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIStadiumDetailsName::showCost});
    _btnConfirm = confirm;
    _btnCancel = makeButton<GUIXButton>(_spPanel, {Margin + wHalf + Gap, y, wHalf, FieldHeight}, {},
                                        {this, &GUIStadiumDetailsName::onCancel});
    y += FieldHeight + Gap;

    _txtCost = makeText(_spPanel, {Margin, y, w}, noteText().center());
    showCost();
    setStep(Step::Editing);

    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIStadiumDetailsName::showName});
    ArenaController& arena = *ArenaController::getInstance();
    arena.addEventListener(ArenaController::CALL_CHECK_STADIUM_NAME, {this, &GUIStadiumDetailsName::onChecked});
    arena.addEventListener(ArenaController::CALL_SET_STADIUM_NAME, {this, &GUIStadiumDetailsName::onSaved});
    arena.addEventListener(ArenaController::CALL_REFUSED, {this, &GUIStadiumDetailsName::onRefused});
}

Ref<GUIText> GUIStadiumDetailsName::addText(const QString& sLocaId, double& y, const QString& sAlign)
{
    constexpr double Line = 16;
    const auto text = makeText(_spPanel, {Margin, y, _width - 2 * Margin}, noteText());
    if (!sLocaId.isNull())
        text->setLocaText(sLocaId);
    if (!sAlign.isNull())
        text->setAlign(sAlign);
    y += Line;
    return text;
}

// Shows the stadium's present name. It may change while the window is open, if a new one was ordered before.
void GUIStadiumDetailsName::showName() { _txtName->setText(DataStorage::dataClub()->arena_name); }

void GUIStadiumDetailsName::setData(const Ref<Data_club>& club)
{
    _txtName->setText(club->arena_name);
    _inputName->setText(club->arena_name);
    keepDraftOf(_inputName, draftOf(*club));
    _inputName->show();
}

void GUIStadiumDetailsName::setStep(Step step)
{
    _step = step;
    const bool bAsksForConsent = step == Step::Confirming || step == Step::Saving;
    showIf(_btnChange, !bAsksForConsent);
    showIf(_btnConfirm, bAsksForConsent);
    showIf(_btnCancel, bAsksForConsent);
    if (step == Step::Editing)
        _inputName->enable();
    else
        _inputName->disable();
    enableIf(_btnChange, step == Step::Editing);
    enableIf(_btnConfirm, step == Step::Confirming);
    enableIf(_btnCancel, step == Step::Confirming);
}

// Checking the name

QString GUIStadiumDetailsName::findError() const
{
    const QString& sName = _inputName->sText();
    if (double(Letters::count(sName)) < DataStorage::dataConfigGeneral()->min_char_arena_name)
        return u"label_nameshort"_s;
    if (sName == _txtName->sText())
        return u"text_samename"_s;
    if (DataStorage::dataClub()->money < DataStorage::dataConfigGame()->cost_namechange)
        return u"text_nomoney"_s;
    if (sName.startsWith(u' ') || sName.endsWith(u' '))
        return u"text_spaces"_s;
    return {};
}

void GUIStadiumDetailsName::showError(const QString& sLocaId)
{
    _txtError->bIsVisible(!sLocaId.isNull());
    if (!sLocaId.isNull())
        _txtError->setLocaText(sLocaId);
}

void GUIStadiumDetailsName::showCost()
{
    _txtCost->setLocaText(
        u"text_namechangeinfo"_s,
        Value::record({{u"0"_s, Conversion::currency(double(DataStorage::dataConfigGame()->cost_namechange))}}));
}

void GUIStadiumDetailsName::onChange()
{
    const QString sError = findError();
    showError(sError);
    if (!sError.isNull())
        return;
    setStep(Step::Checking);
    ArenaController::getInstance()->checkStadiumName(_inputName->sText());
}

void GUIStadiumDetailsName::onChecked(const ArenaAnswerEvent& event)
{
    if (_step != Step::Checking)
        return;
    setStep(event.bFailed() ? Step::Editing : Step::Confirming);
    if (!event.bFailed())
        return;
    const auto* reason = event.records()->getElement<Data_exception_showclient>();
    const QString sError = reason ? UtilsLoca::getErrorMessageLocaString(reason->code) : QString();
    showError(sError);
    if (sError.isNull())
        PopupManager::showRefusal(*event.records());
}

// Paying for the name

void GUIStadiumDetailsName::onConfirm()
{
    setStep(Step::Saving);
    ArenaController::getInstance()->setStadiumName(_inputName->sText());
}

void GUIStadiumDetailsName::onCancel() { setStep(Step::Editing); }

void GUIStadiumDetailsName::onSaved()
{
    if (_step != Step::Saving)
        return;
    _txtName->setText(_inputName->sText());
    Drafts::write(draftOf(*DataStorage::dataClub()), {});
    setStep(Step::Editing);
}

void GUIStadiumDetailsName::onRefused()
{
    // Another call may have been refused. Then the name is still being saved.
    if (_step == Step::Saving && !ArenaController::getInstance()->isWaitingFor(ArenaController::CALL_SET_STADIUM_NAME))
        setStep(Step::Editing);
}

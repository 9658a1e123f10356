#include "views/club/screens/bank/GUIPaybackPopUp.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

static constexpr double Margin = 20, FieldHeight = 32, yDebt = 50, yField = 120;

void GUIPaybackPopUp::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
    _width = 425;
    _height = 355;
}

void GUIPaybackPopUp::build()
{
    constexpr int MostDigits = 16;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_payback_caps"_s);
    const double w = getContainerWidth() - 2 * Margin, wButton = (w - Margin) / 2,
                 yButtons = getContainerHeight() - 3 * Margin;
    _txtDebt = makeText(getContainer(), {Margin, yDebt, w}, noteText());
    _field = make<GUIInputField>(getContainer());
    _field->name(u"paybackAmount"_s);
    _field->styleGUIInputField()->styleGUITextInput->bNumbersOnly(true);
    _field->styleGUIInputField()->styleGUITextInput->nMaxChars = MostDigits;
    _field->styleGUIInputField()->styleGUITextInput->sMobileWindowTitle = GLocale::getLang(u"label_payback_caps"_s);
    _field->setSize(w, FieldHeight);
    _field->move(Margin, yField);
    _field->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIPaybackPopUp::onType});
    _btnPart = makeButton<GUIOrderButton<>>(getContainer(), {Margin, yButtons, wButton}, u"label_payback_part_caps"_s,
                                            {this, &GUIPaybackPopUp::onPart});
    _btnAll = makeButton<GUIOrderButton<>>(getContainer(), {2 * Margin + wButton, yButtons, wButton},
                                           u"label_payback_all_caps"_s, {this, &GUIPaybackPopUp::onAll});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &GUIPaybackPopUp::onMoney});
    showDebt();
}

void GUIPaybackPopUp::nDebt(qint64 nDebt)
{
    _nDebt = nDebt;
    showDebt();
}

void GUIPaybackPopUp::showDebt()
{
    _txtDebt->setLocaText(u"text_payback"_s, Value::record({{u"amount"_s, Conversion::currency(double(_nDebt))}}));
    onMoney();
}

void GUIPaybackPopUp::onMoney()
{
    enableIf(_btnAll, DataStorage::dataClub()->money >= _nDebt, GLocale::getLang(u"text_nomoney_short"_s));
    onType();
}

// Lets the player pay the typed amount if it is no more than he owes, and the club has the money.
void GUIPaybackPopUp::onType()
{
    const qint64 nTyped = _field->sText().toLongLong();
    const bool bIsPart = nTyped > 0 && nTyped <= _nDebt;
    enableIf(_btnPart, bIsPart && nTyped <= DataStorage::dataClub()->money,
             bIsPart ? GLocale::getLang(u"text_nomoney_short"_s) : QString());
}

void GUIPaybackPopUp::onPart()
{
    _nAmount = _field->sText().toLongLong();
    dispatchEvent(ElementEvent(PAYBACK, this));
}

void GUIPaybackPopUp::onAll()
{
    _nAmount = _nDebt;
    dispatchEvent(ElementEvent(PAYBACK, this));
}

#include "frame/support/GUITabSupportContact.h"

#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/controls/GUIComboBox.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "frame/support/SupportParts.h"
#include "frame/support/SupportPost.h"
#include "game/stores/Drafts.h"
#include "look/controls/GUIContextLoadingFeedback.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/text/Letters.h"
#include "runtime/window/Device.h"

namespace {

constexpr double Left = 44, ListWidth = 294, Right = Left + ListWidth + 28, Row = 34, Top = 12, Step = 70;
// How much further down a field is placed than the caption of the list beside it, so that both boxes begin at one
// height.
constexpr double FieldDrop = 8;

// The number by which the support can find a payment: one on a receipt, or that of the telephone.
enum class Reference { None, Number, Telephone };

struct Type {
    Literal sLocaId;
    Literal sCategory;
};
constexpr Type Types[] = {{u"label_support_type_select", u""},
                          {u"label_support_type_general", u"general"},
                          {u"label_support_type_order", u"payment"},
                          {u"label_support_type_premium", u"premium"},
                          {u"label_support_type_bug", u"bug"}};
constexpr int Payment = 2;

constexpr Literal Subjects[] = {u"label_support_type_select", u"label_support_subject_1", u"label_support_subject_4",
                                u"label_support_subject_2", u"label_support_subject_6"};
// From this subject on the player has paid already, and is asked how.
constexpr int FirstAfterPayment = 2;

struct Provider {
    Literal sLocaId;
    Literal sMethod;
    Reference reference;
};
constexpr Provider Providers[] = {{u"label_support_type_select", u"none", Reference::None},
                                  {u"label_support_payment_debit_advice", u"debit_advice", Reference::None},
                                  {u"label_support_payment_credit_card", u"credit_card", Reference::Number},
                                  {u"label_support_payment_bank_transfer", u"bank_transfer", Reference::Number},
                                  {u"label_support_payment_sms", u"sms", Reference::Telephone},
                                  {u"label_support_payment_bank_pay_by_call", u"pay_by_call", Reference::Telephone},
                                  {u"label_support_payment_paypal", u"paypal", Reference::Number},
                                  {u"label_support_payment_money_bookers", u"money_bookers", Reference::Number},
                                  {u"label_support_payment_other", u"other", Reference::None}};

template <class Options, class Member>
QStringList textsOf(const Options& options, Member member)
{
    QStringList texts;
    for (const auto& option : options)
        texts.append(GLocale::getLang(std::invoke(member, option)));
    return texts;
}

void choose(GUIComboBox& list, int nEntry)
{
    // A draft may be from another version of the game, with a longer list.
    list.selectItemAt(nEntry < list.getNumOfItems() ? nEntry : 0, !AGUIItemControl::TellChange);
}

// Shows the first entry of a list, which asks the player to choose.
void chooseNothing(GUIComboBox& list) { choose(list, 0); }

void showField(GUIUserInputField& field, bool bShow)
{
    field.bIsVisible(bShow);
    if (!bShow)
        field.setInput({});
}

} // namespace

void GUITabSupportContact::build()
{
    buildFields();
    buildChoices();
    buildButtons();
    SupportPost* const post = SupportPost::getInstance();
    post->addEventListener(SupportPost::SENT, {this, &GUITabSupportContact::onSent});
    post->addEventListener(SupportPost::STARTED, {this, &GUITabSupportContact::updateButtons});
    post->addEventListener(SupportPost::FAILED, {this, &GUITabSupportContact::onFailed});
    showAttachment();
    _sOfferedMail = _inputMail->getInput();
    _oNoTopic = topic();
    showTopic(Drafts::read(SupportPost::DRAFT_OF_TOPIC));
}

// Builds the lists from the last one up, since an open one must cover those below it.
void GUITabSupportContact::buildChoices()
{
    const auto itself = [](const Literal& sLocaId) { return sLocaId; };
    _provider = makeChoice(Top + 2 * Step, u"label_support_provider"_s, textsOf(Providers, &Provider::sLocaId));
    _subject = makeChoice(Top + Step, u"label_subject"_s, textsOf(Subjects, itself));
    _type = makeChoice(Top, u"label_support_question_type"_s, textsOf(Types, &Type::sLocaId));
}

GUITabSupportContact::Choice GUITabSupportContact::makeChoice(double y, const QString& sCaption,
                                                              const QStringList& options)
{
    constexpr double Below = 22;
    Choice choice = {makeText(this, {Left, y, ListWidth}, greyText().large(), sCaption), make<GUIComboBox>(this)};
    GUIComboBox& list = *choice.list;
    list.name(sCaption);
    list.styleGUIComboBox()->nHeightElement = list.styleGUIComboBox()->styleButton->nArrowBackgroundWidth = Row;
    list.styleGUIComboBox()->nMaxVisibleElements = 5;
    list.setSize(ListWidth, Row);
    list.move(Left, y + Below);
    for (const QString& sOption : options)
        list.addItem(make<ItemData>(Value::record({{u"displayingData"_s, sOption}, {u"bDrawSeparator"_s, true}})));
    chooseNothing(list);
    list.addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITabSupportContact::update});
    return choice;
}

Ref<GUIUserInputField> GUITabSupportContact::makeField(double x, double w)
{
    const auto field = make<GUIUserInputField>(this);
    field->styleGUIUserInputField()->styleStyleGUIFormField->styleGUITextLabel->nIdFormat = StyleGUIText::STD_L;
    field->setSize(w);
    field->move(x, Top + 2 * Step + FieldDrop);
    field->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITabSupportContact::update});
    return field;
}

void GUITabSupportContact::buildFields()
{
    _inputMessage = makeMessageField(this, Left, Top + 3 * Step, _width - 2 * Left, SupportPost::DRAFT);
    _inputMessage->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITabSupportContact::update});
    _inputMail = makeMailField(this, Right, Top + FieldDrop, _width - Right - Left, CheckIcon::Shown);
    _inputMail->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITabSupportContact::update});
    _inputReference = makeField(Right, _width - Right - Left);
    _inputSubject = makeField(Left, ListWidth);
    _inputSubject->initData(
        {.sLabel = GLocale::getLang(u"label_subject"_s), .sHint = GLocale::getLang(u"text_enter_subject"_s)});
}

void GUITabSupportContact::buildButtons()
{
    constexpr double Gap = 12, Icon = 15;
    const double y = _inputMessage->y() + _inputMessage->height() + Gap / 2;
    _btnSend = makeButton<GUIOrderButton<>>(this, {}, u"label_send_caps"_s, {this, &GUITabSupportContact::onSend},
                                            u"sendToSupport"_s);
    _btnSend->move(_inputMessage->x() + _inputMessage->width() - _btnSend->width(), y, Rounded);
    _btnAttach = makeButton(this, {.w = 1.5 * Style::BUTTON_WIDTH(), .h = _btnSend->height()}, {},
                            {this, &GUITabSupportContact::onAttach}, u"attach"_s);
    _btnAttach->move(_btnSend->x() - _btnAttach->width() - Gap, y, Rounded);

    _imgNote = make<GUIImage>(this);
    _imgNote->styleGUIImage()->bImageCentered = _imgNote->styleGUIImage()->bImageTinted = true;
    _imgNote->setSize(Icon, Icon);
    _imgNote->move(Left, y + (_btnSend->height() - Icon) / 2, Rounded);
    _imgNote->loadImage(u"icons/notes.swf"_s);
    const double x = Left + Icon + Gap / 2;
    _txtFile = makeText(this, {x, y, _btnAttach->x() - x - Gap, _btnSend->height()}, greyText().small());
}

void GUITabSupportContact::update()
{
    const bool bIsPayment = _type.list->getSelectedIndex() == Payment;
    if (!bIsPayment)
        chooseNothing(*_subject.list);
    const bool bHasPaid = bIsPayment && _subject.list->getSelectedIndex() >= FirstAfterPayment;
    if (!bHasPaid)
        chooseNothing(*_provider.list);
    for (const auto& [choice, bShow] : {std::pair(&_subject, bIsPayment), std::pair(&_provider, bHasPaid)}) {
        choice->caption->bIsVisible(bShow);
        choice->list->bIsVisible(bShow);
    }
    showField(*_inputSubject, !bHasPaid);
    const Reference reference = Providers[_provider.list->getSelectedIndex()].reference;
    showField(*_inputReference, reference != Reference::None);
    if (reference != Reference::None)
        _inputReference->initData(
            {.sLabel = GLocale::getLang(reference == Reference::Number ? u"label_support_payment_number"_s
                                                                       : u"label_support_payment_telephone"_s)});
    // A letter that was changed can go out again.
    _bIsSent = false;
    const Value topic = this->topic();
    Drafts::write(SupportPost::DRAFT_OF_TOPIC, deeplyEqual(topic, _oNoTopic) ? Value() : topic);
    updateButtons();
}

Value GUITabSupportContact::topic() const
{
    // Leaves out the address that the form offers by itself: the draft has only what the player has entered.
    const QString sMail = _inputMail->getInput();
    return Value::record({{u"type"_s, _type.list->getSelectedIndex()},
                          {u"subject"_s, _subject.list->getSelectedIndex()},
                          {u"provider"_s, _provider.list->getSelectedIndex()},
                          {u"title"_s, _inputSubject->getInput()},
                          {u"reference"_s, _inputReference->getInput()},
                          {u"email"_s, sMail == _sOfferedMail ? QString() : sMail}});
}

void GUITabSupportContact::showTopic(const Value& topic)
{
    for (const auto& [choice, sKey] :
         {std::pair(&_type, u"type"_s), std::pair(&_subject, u"subject"_s), std::pair(&_provider, u"provider"_s)})
        choose(*choice->list, topic[sKey].toInt());
    _inputSubject->setInput(topic[u"title"_s].toText());
    _inputReference->setInput(topic[u"reference"_s].toText());
    const QString sMail = topic[u"email"_s].toText();
    _inputMail->setInput(sMail.isEmpty() ? _sOfferedMail : sMail);
    update();
}

QString GUITabSupportContact::sMissing() const
{
    constexpr int ShortestSubject = 6;
    const auto toChoose = [](const QString& sLocaId) {
        return GLocale::getLang(u"label_fillfields"_s, Value::record({{u"various"_s, GLocale::getLang(sLocaId)}}));
    };
    if (_type.list->getSelectedIndex() == 0)
        return toChoose(u"label_support_question_type"_s);
    // After a payment the way in which the player has paid stands for the subject.
    if (_provider.list->bIsVisible()) {
        if (_provider.list->getSelectedIndex() == 0)
            return toChoose(u"label_support_provider"_s);
    } else if (Letters::count(_inputSubject->getInput()) < ShortestSubject) {
        return tooShort(u"label_subject"_s, ShortestSubject);
    }
    return whyTooShort(*_inputMessage);
}

void GUITabSupportContact::updateButtons()
{
    const QString sMissing = this->sMissing();
    enableIf(_btnSend, sMissing.isNull() && !_bIsSent && !SupportPost::getInstance()->isRunning(), sMissing);
    enableIf(_btnAttach, !SupportPost::getInstance()->isRunning());
}

Value GUITabSupportContact::fields() const
{
    const int nProvider = _provider.list->getSelectedIndex();
    // The support expects the misspelt key "refernce".
    return Value::record(
        {{u"email"_s, _inputMail->getInput()},
         {u"category"_s, Types[_type.list->getSelectedIndex()].sCategory},
         {u"payment_method"_s, Providers[nProvider].sMethod},
         {u"subject"_s, nProvider > 0 ? GLocale::getLang(Providers[nProvider].sLocaId) : _inputSubject->getInput()},
         {u"message"_s, _inputMessage->sText()},
         {u"refernce"_s, _inputReference->getInput()}});
}

void GUITabSupportContact::onSend()
{
    constexpr int Seconds = 3;
    if (!checkMail(*_inputMail))
        return;
    SupportPost::getInstance()->send(this, fields(), _file);
    _feedback = make<GUIContextLoadingFeedback>(_btnSend, this);
    _feedback->startProgress(GLocale::getLang(u"label_sending"_s), Seconds);
    _bIsSent = true;
    updateButtons();
}

// Called for the letters of all forms. Only the form that has sent the letter has a feedback, and it keeps its text.
// Another one may have been filled with the same draft, and is emptied then.
void GUITabSupportContact::onSent()
{
    if (_feedback)
        std::exchange(_feedback, nullptr)->forceFinish();
    else {
        // Once a letter is sent, its drafts are removed. A form that still shows them is emptied.
        emptyIfSent(*_inputMessage, SupportPost::DRAFT);
        if (Drafts::read(SupportPost::DRAFT_OF_TOPIC).isNone())
            showTopic({});
    }
    updateButtons();
}

void GUITabSupportContact::onFailed()
{
    if (const auto feedback = std::exchange(_feedback, nullptr)) {
        feedback->forceFinish();
        _bIsSent = false;
    }
    updateButtons();
}

// Lets the player choose a file, or takes back the one that he has chosen.
void GUITabSupportContact::onAttach()
{
    if (!_file.name.isEmpty())
        return attach({});
    const auto filter = [](const QString& sLocaId, const QString& sPatterns) {
        return FileFilter{GLocale::getLang(sLocaId, Value::record({{u"0"_s, sPatterns}})), sPatterns};
    };
    chooseFile({filter(u"label_upload_type_img"_s, u"*.jpg; *.jpeg; *.png; *.gif"_s),
                filter(u"label_upload_type_pdf"_s, u"*.pdf"_s)},
               {this, &GUITabSupportContact::onFile});
}

void GUITabSupportContact::onFile(const ChosenFile& file)
{
    constexpr qint64 MostBytes = 20 * 1024 * 1024;
    if (file.location.isEmpty())
        return;
    const QByteArray content = contentOf(file, MostBytes);
    if (content.isEmpty()) {
        PopupManager::showMessagePopup(GLocale::getLang(u"text_error_general"_s),
                                       GLocale::getLang(u"label_error_caps"_s));
        return;
    }
    attach({.field = u"Filedata"_s, .name = file.name, .content = content});
}

void GUITabSupportContact::attach(const HttpBody::File& file)
{
    _file = file;
    showAttachment();
    update();
}

void GUITabSupportContact::showAttachment()
{
    const bool bHasFile = !_file.name.isEmpty();
    _btnAttach->setLocaLabel(bHasFile ? u"label_delete_attachment_caps"_s : u"label_attach_pic_caps"_s);
    _btnAttach->addIcon(bHasFile ? u"icons/waste_bin.swf"_s : u"icons/preset_save.swf"_s, GUI_Enum_Alignment::LEFT);
    _imgNote->bIsVisible(bHasFile);
    _txtFile->setText(_file.name);
}

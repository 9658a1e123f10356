#include "frame/support/SupportPost.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/GLocale.h"
#include "core/util/Hash.h"
#include "core/util/Loading.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "game/stores/Drafts.h"

static constexpr Literal LOADING = u"contactSupport";

QString SupportPost::salt()
{
    const Data_club& club = *DataStorage::dataClub();
    const qint64 nSum = club.account_id + DataStorage::dataAccount()->last_login + club.club_id;
    // The support counts in signed 32 bits.
    return Hash::calculate(QString::number(qint32(quint32(nSum))));
}

void SupportPost::send(GUIElement* form, Value oFields, const HttpBody::File& file)
{
    if (isRunning())
        return;
    oFields.set(u"accountId"_s, QString::number(DataStorage::dataAccount()->account_id));
    oFields.set(u"salt"_s, salt());
    _form = form;
    _letter = oFields;
    _file = file;
    post();
}

void SupportPost::post()
{
    Loading::getInstance()->show(LOADING);
    _transfer =
        HttpTransfer::post(DataStorage::dataConfigInfo()->support_url + u"contactSupport.php"_s,
                           _file.name.isEmpty() ? HttpBody::form(_letter) : HttpBody::upload(_letter, _file),
                           {.onDone = {this, &SupportPost::onSent}, .onFailure = {this, &SupportPost::onFailed}});
    // Makes the client wait for the letter before it lets the player leave.
    _transfer->isSave(true);
    dispatchEvent(Event(STARTED));
}

void SupportPost::end()
{
    _transfer = nullptr;
    Loading::getInstance()->closePossibleLoading(LOADING);
}

void SupportPost::onSent()
{
    end();
    // The letter may come from either of two forms, so its message tells which draft is done with. What the player has
    // typed since then stays.
    const auto isSent = [this](const Literal& sDraft) {
        return deeplyEqual(Drafts::read(sDraft), _letter[u"message"_s]);
    };
    if (isSent(DRAFT))
        for (const Literal& sDraft : {DRAFT, DRAFT_OF_TOPIC})
            Drafts::write(sDraft, {});
    if (isSent(DRAFT_OF_RATING))
        Drafts::write(DRAFT_OF_RATING, {});
    dispatchEvent(Event(SENT));
}

void SupportPost::onFailed()
{
    end();
    const QString sText = GLocale::getLang(u"text_error_support_failed"_s),
                  sTitle = GLocale::getLang(u"label_error_caps"_s);
    dispatchEvent(Event(FAILED));
    if (_form && !_form->bIsDestroyed()) {
        constexpr bool AlsoWhereErrorsAreHidden = true;
        PopupManager::showErrorPopup(sText, sTitle, AlsoWhereErrorsAreHidden);
        return;
    }
    // The form is closed, so the question offers to send the letter again. A new form would have the letter's text,
    // from the draft, but not its picture.
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelKey = u"label_again_caps"_s;
    PopupManager::showDecisionPopup(sText, sTitle, GUI_Enum_Alignment::CENTER, style)
        ->addEventListener(DecisionEvent::EVENT, {this, &SupportPost::onDecided});
}

void SupportPost::onDecided(const DecisionEvent& event)
{
    // The player may have sent another letter while this question was open.
    if (event.bYes() && !isRunning())
        post();
}

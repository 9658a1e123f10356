#include "views/social/screens/mails/GUIScreenMails.h"

#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/social/screens/mails/GUIMailsContextContainer.h"
#include "views/social/screens/mails/GUIMailsList.h"
#include "views/social/screens/mails/GUIMailsNewMail.h"
#include "views/social/screens/mails/MailDraft.h"
#include "views/social/screens/mails/MailFolder.h"

namespace {

constexpr double Edge = 12, Gap = 8;

struct OpenTab : Object {
    int nTab = 0;
};

} // namespace

void GUIScreenMails::build()
{
    constexpr double MailWidth = 380, TabHeight = 36;
    _mail = make<GUIMailsContextContainer>(getContainer());
    _mail->setSize(MailWidth, getContainerHeight());
    _mail->move(getContainerWidth() - MailWidth, 0);
    _mail->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUIScreenMails::onReply});

    const auto panel = make<GUI_KQ_Container>(getContainer());
    panel->setSize(getContainerWidth() - MailWidth - Edge, getContainerHeight());
    panel->setLocaTitle(u"label_torvelmail_caps"_s);
    _tabs = make<GUI_KQ_TabSheet>(panel->getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = 3;
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabHeight;
    _tabs->setSize(panel->getContainerWidth() - 2 * Edge, panel->getContainerHeight() - 2 * Edge);
    _tabs->move(Edge, Edge);
    _tabs->addTab(GLocale::getLang(u"label_incoming_caps"_s));
    _tabs->addTab(GLocale::getLang(u"label_outgoing_caps"_s));
    _tabs->addIconTab(u"icons/notes_edit.swf"_s);
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenMails::onTab});
    MailDraft::getInstance()->addEventListener(MailDraft::SENT, {this, &GUIScreenMails::onSent});
    MailDraft::getInstance()->addEventListener(MailDraft::REFUSED, {this, [this] { _bHasLeftMail = false; }});
}

void GUIScreenMails::arrive(const Value& args)
{
    const Value oWish = args.at(0);
    // The wish counts once, and not again when the screen is built anew.
    forgetArguments();
    if (oWish[u"sType"_s].toText() == u"mail_write") {
        if (const auto* const entry = oWish[u"dataBuddy"_s].toObject<Data_buddylist>())
            MailDraft::getInstance()->writeTo(entry->buddy_account_id, entry->buddy_alias);
        else if (const auto* const account = oWish[u"dataAccount"_s].toObject<Data_account>())
            MailDraft::getInstance()->writeTo(account->account_id, account->alias);
        _tabs->select(WRITE, GUITabSheet::AtOnce);
        _bHasLeftMail = MailDraft::getInstance()->bIsSending();
    } else {
        // Before the first visit no tab is open (-1).
        _tabs->select(std::max(int(INCOMING), _tabs->nCurrentTabIndex()), GUITabSheet::AtOnce);
    }
}

Ref<Object> GUIScreenMails::unsaved() const
{
    const auto open = make<OpenTab>();
    open->nTab = _tabs->nCurrentTabIndex();
    return open;
}

void GUIScreenMails::takeUnsaved(const Ref<Object>& unsaved)
{
    _tabs->select(as<OpenTab>(unsaved)->nTab, GUITabSheet::AtOnce);
}

void GUIScreenMails::onTab()
{
    if (_tabs->nCurrentTabIndex() == WRITE)
        showNewMail();
    else
        showList(_tabs->nCurrentTabIndex());
}

void GUIScreenMails::showList(int nTab)
{
    Ref<GUIMailsList>& list = _lists.at(nTab);
    if (!list) {
        list =
            make<GUIMailsList>(_tabs->getTabContent(nTab), nTab == INCOMING ? MailFolder::Received : MailFolder::Sent);
        list->move(0, Gap);
        list->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Gap);
        list->addEventListener(ElementEvent::SELECT_EVENT, {_mail.get(), &GUIMailsContextContainer::rest});
        list->addEventListener(GUIMailsList::MAIL_OPENED, {this, &GUIScreenMails::onMail});
        list->addEventListener(GUIMailsList::MAIL_DELETED, {_mail.get(), &GUIMailsContextContainer::empty});
    }
    // What was received is shown at the page on which the player was.
    list->load(nTab == INCOMING ? list->nWantedPage() : 0);
}

void GUIScreenMails::showNewMail()
{
    if (_newMail)
        return _newMail->showDraft();
    _newMail = make<GUIMailsNewMail>(_tabs->getTabContent(WRITE));
    _newMail->move(0, Gap);
    _newMail->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight() - Gap);
}

void GUIScreenMails::onMail(const GameDataEvent& event)
{
    const int nTab = event.target() == _lists[INCOMING] ? INCOMING : OUTGOING;
    _mail->setData(as<Data_private_message>(event.data()), nTab == INCOMING);
    if (const Ref<GUIMailsList>& other = _lists.at(1 - nTab))
        other->deselect();
}

void GUIScreenMails::onReply()
{
    MailDraft::getInstance()->answer(*_mail->mail());
    _tabs->select(WRITE, GUITabSheet::AtOnce);
}

void GUIScreenMails::onSent()
{
    // A player who has begun the next mail meanwhile stays with it. So does one who has come back to write it, or has
    // only just opened the tab: its form is not made yet.
    if (!std::exchange(_bHasLeftMail, false) && _tabs->nCurrentTabIndex() == WRITE && _newMail && _newMail->bIsEmpty())
        _tabs->select(OUTGOING, GUITabSheet::AtOnce);
}

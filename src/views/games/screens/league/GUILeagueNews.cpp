#include "views/games/screens/league/GUILeagueNews.h"

#include "core/datas/DataVect.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/gateway/LeagueGateway.h"
#include "game/gateway/LeagueId.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"
#include "game/stores/Drafts.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/text/Letters.h"
#include "runtime/window/Application.h"
#include "views/games/screens/league/GUICollapsableNewsContainer.h"

namespace {

constexpr double Margin = 12, Gap = 10;
// The least number of letters in a release.
constexpr int MIN_CHARACTERS = 3;
constexpr bool AtTop = true;

} // namespace

void GUILeagueNews::build()
{
    const double xLast = _width - Margin - Style::BUTTON_WIDTH(), xBefore = xLast - 6 - Style::BUTTON_WIDTH();
    const double y = _height - Margin - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK;
    _btnWrite =
        makeButton(getContent(), {xLast, y}, u"label_edit_caps"_s, {this, &GUILeagueNews::onWrite}, u"writeRelease"_s);
    _btnSubmit = makeButton<GUIOrderButton<>>(getContent(), {xBefore, y}, u"label_save_caps"_s,
                                              {this, &GUILeagueNews::onSave}, u"saveRelease"_s);
    _btnCancel = makeButton<GUIOrderButton<>>(getContent(), {xLast, y}, u"label_discard_caps"_s,
                                              {this, &GUILeagueNews::onDiscard}, u"discardRelease"_s);
    _btnCancel->bRedColored(true);

    _contNews = make<GUI_KQ_Content>(getContent());
    _contNews->styleGUIContent()->rounding = Rounding(0, 0, 0, 0);
    _contNews->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    _contNews->setSize(_width, _btnWrite->y() - 16);
    _scrollPane = make<GUIBlittedScrollPane>(_contNews->getContainer());
    _scrollPane->styleGUIBlittedScrollPane()->nMarginBottom = Margin;
    _scrollPane->setSize(_width, _contNews->height());

    _txtDescription = makeText(getContent(), {Margin, _btnWrite->y(), _width / 2}, noteText().lineSpacing(4));
    updateButtons();
    _newsCall.panel(_contNews);
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &GUILeagueNews::keepDraft});
    _newAnswer.listen(LeagueGateway::PRESS_RELEASES, {this, [this] {
                                                          if (_bIsRead)
                                                              getData(_league);
                                                      }});
}

void GUILeagueNews::updateButtons()
{
    const bool bFree = !_saveCall.isRunning() && !_bIsSaved;
    showIf(_btnWrite, _bCanWrite && !_edited);
    _txtDescription->bIsVisible(!_edited);
    showIf(_btnSubmit, bool(_edited));
    showIf(_btnCancel, bool(_edited));
    if (_edited)
        _edited->showInputs(bFree);
    enableIf(_btnWrite, _bIsRead);
    enableIf(_btnSubmit, bFree);
    enableIf(_btnCancel, bFree);
}

void GUILeagueNews::keepDraft()
{
    if (_edited && !_bIsSaved)
        return Drafts::write(_sDraft, Value::record({{u"press_release_id"_s, _edited->release()->press_release_id},
                                                     {u"last_number"_s, _nLastOlderId},
                                                     {u"header"_s, _edited->sHeader()},
                                                     {u"body"_s, _edited->sBody()}}));
    // Until the first answer has come, an older draft still waits for resumeDraft().
    if (_bCanWrite && _bIsRead)
        Drafts::write(_sDraft, {});
}

void GUILeagueNews::onDestroy()
{
    keepDraft();
    GUIElement::onDestroy();
}

// Reading

void GUILeagueNews::getData(const LeagueId& league)
{
    _league = league;
    // The server publishes each release in the club's own league, so the player cannot write in others.
    _bCanWrite = league == LeagueId::own();
    _txtDescription->setLocaText(_bCanWrite ? u"text_blog"_s : u"text_blog_uneditable"_s);
    _sDraft = Drafts::keyFor(*DataStorage::dataClub(), u"press_release"_s);
    // With a draft the list is read past the request cache: the player may have sent the draft and left before the
    // answer came, and only a new list tells whether it was published.
    const bool bHasDraft = _bCanWrite && !Drafts::read(_sDraft).isNone();
    const auto request = [=] {
        const Ref<RPCRequest> read = LeagueGateway::pressReleases(league);
        return bHasDraft ? readAnew(read) : read;
    };
    _newsCall.start(request, {this, &GUILeagueNews::onNews}, {}, u"getPressReleases"_s);
    updateButtons();
}

void GUILeagueNews::onNews(const Ref<DataVect>& rows)
{
    // Ends the writing once the release is saved. A new one may be published though the client could not find that out:
    // the player must not publish it twice.
    if (std::exchange(_bIsSaved, false) || isPublished(*rows))
        std::exchange(_edited, nullptr)->endEdit();
    showReleases(rows->getElements<Data_v_press_release>());
    const bool bIsFirst = !std::exchange(_bIsRead, true);
    layOut();
    updateButtons();
    if (_bCanWrite && bIsFirst)
        resumeDraft(*rows);
}

bool GUILeagueNews::isPublished(const DataVect& rows) const
{
    return _edited && _edited->release()->press_release_id == 0 && !_saveCall.isRunning() &&
           LeagueGateway::findRelease(rows, _edited->sHeader(), _edited->sBody(), _nLastOlderId) != 0;
}

static bool isUnchanged(const Data_v_press_release& before, const Data_v_press_release& now)
{
    return before.header == now.header && before.body == now.body && before.stamp_edited == now.stamp_edited;
}

void GUILeagueNews::showReleases(const QList<Ref<Data_v_press_release>>& releases)
{
    const QList<Ref<GUICollapsableNewsContainer>> before = std::exchange(_boxes, {});
    for (const Ref<Data_v_press_release>& release : releases) {
        const auto found = std::ranges::find(before, release->press_release_id,
                                             [](const auto& box) { return box->release()->press_release_id; });
        const Ref<GUICollapsableNewsContainer> old = found == before.end() ? nullptr : *found;
        if (old && (old == _edited || old == _toDelete || isUnchanged(*old->release(), *release)))
            _boxes.append(old);
        else
            addBox(release, !AtTop)->open(old && old->bIsOpen());
    }
    // The release that the player is writing stays, though a new one is in no answer yet.
    if (_edited && !_boxes.contains(_edited))
        _boxes.prepend(_edited);
    for (const Ref<GUICollapsableNewsContainer>& box : before)
        if (!_boxes.contains(box))
            box->destroy();
}

qint64 GUILeagueNews::lastOlderId(const Data_v_press_release& release) const
{
    // A published release keeps its id. A new one will get an id above all others.
    if (const qint64 nId = release.press_release_id; nId != 0)
        return nId - 1;
    qint64 nLast = 0;
    for (const Ref<GUICollapsableNewsContainer>& box : _boxes)
        nLast = std::max(nLast, box->release()->press_release_id);
    return nLast;
}

void GUILeagueNews::resumeDraft(const DataVect& rows)
{
    const Value draft = Drafts::read(_sDraft);
    if (draft.isNone())
        return;
    const QString sHeader = draft[u"header"_s].toText(), sBody = draft[u"body"_s].toText();
    const qint64 nLastOlderId = draft[u"last_number"_s].toUInt();
    const bool bIsPublished = LeagueGateway::findRelease(rows, sHeader, sBody, nLastOlderId) != 0;
    if (bIsPublished)
        return;
    const qint64 nId = draft[u"press_release_id"_s].toUInt();
    const auto isDrafted = [&](const Ref<GUICollapsableNewsContainer>& box) {
        return box->release()->press_release_id == nId;
    };
    const bool bIsNew = nId == 0;
    if (bIsNew)
        onWrite();
    else if (const auto found = std::ranges::find_if(_boxes, isDrafted); found != _boxes.end())
        edit(*found);
    // If a published release was deleted since, there is no box to write in.
    if (!_edited)
        return;
    _edited->setTexts(sHeader, sBody);
    _nLastOlderId = nLastOlderId;
}

Ref<GUICollapsableNewsContainer> GUILeagueNews::addBox(const Ref<Data_v_press_release>& release, bool bAtTop)
{
    const bool bIsOwn = release->press_release_id == 0 || _league.isOwnClub(release->club_id);
    Ref<GUICollapsableNewsContainer> box =
        make<GUICollapsableNewsContainer>(_scrollPane->getContainer(), release, bIsOwn);
    box->setSize(_scrollPane->getContainerWidth() - 2 * Gap);
    box->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueNews::onBoxToggled});
    box->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUILeagueNews::onEdit});
    box->addEventListener(ElementEvent::DESTROY_EVENT, {this, &GUILeagueNews::onDelete});
    _boxes.insert(bAtTop ? 0 : _boxes.size(), box);
    return box;
}

void GUILeagueNews::removeBox(GUICollapsableNewsContainer* box)
{
    // The list may be the last that holds the box, and destroy() still needs it.
    const Ref<GUICollapsableNewsContainer> held = box;
    _boxes.removeOne(held);
    box->destroy();
    layOut();
}

void GUILeagueNews::layOut()
{
    double y = Gap;
    for (const Ref<GUICollapsableNewsContainer>& box : _boxes) {
        box->allowTools(!_edited);
        box->move(Gap, y, Rounded);
        y += box->height() + Gap;
    }
    _scrollPane->update();
    if (_boxes.isEmpty())
        _newsCall.showEmpty();
    else
        _newsCall.showContent();
}

// Closes the other releases, since only one is open at a time.
void GUILeagueNews::onBoxToggled(const ElementEvent& event)
{
    for (const Ref<GUICollapsableNewsContainer>& box : _boxes)
        if (box != event.element())
            box->open(false);
    layOut();
}

// Writing

void GUILeagueNews::onWrite()
{
    const Ref<Data_v_press_release> release = newRecord<Data_v_press_release>();
    const Ref<Data_club>& club = DataStorage::dataClub();
    release->type = u"press_release"_s;
    release->club_id = club->club_id;
    release->v_club_name = club->name;
    release->stamp = RemoteServiceTime::getInstance()->getTime();
    edit(addBox(release, AtTop));
    _scrollPane->scrollVertically(0);
}

void GUILeagueNews::onEdit(const ElementEvent& event)
{
    if (!_edited && event.element() != _toDelete)
        edit(as<GUICollapsableNewsContainer>(event.element()));
}

void GUILeagueNews::edit(const Ref<GUICollapsableNewsContainer>& box)
{
    _nLastOlderId = lastOlderId(*box->release());
    _edited = box;
    _edited->startEdit();
    layOut();
    updateButtons();
}

void GUILeagueNews::onSave()
{
    // Doesn't send an unchanged release: all readers would see it marked as edited.
    const Data_v_press_release& release = *_edited->release();
    if (release.press_release_id != 0 && release.header == _edited->sHeader() && release.body == _edited->sBody())
        return onDiscard();
    if (Letters::count(_edited->sBody()) < MIN_CHARACTERS)
        return _btnSubmit->showToolTip(
            GLocale::getLang(u"label_text"_s) + u": "_s +
            GLocale::getLang(u"label_notenoughchars"_s, Value::record({{u"min"_s, MIN_CHARACTERS}})));
    const qint64 nId = _edited->release()->press_release_id;
    const QString sHeader = _edited->sHeader(), sBody = _edited->sBody();
    _saveCall.start(nId == 0 ? LeagueGateway::publish(sHeader, sBody, _nLastOlderId)
                             : LeagueGateway::changeRelease(nId, sHeader, sBody),
                    {this, &GUILeagueNews::onSaved}, {this, &GUILeagueNews::onNotSaved}, u"saveMessage"_s);
    updateButtons();
    layOut();
}

void GUILeagueNews::onSaved(const Ref<DataVect>& rows)
{
    // An answer can also say no. As after a refusal, onNotSaved() is called, and a popup tells the reason. Without rows
    // the answer was lost, but the release is saved.
    if (const Data* answer = rows->getElementAt(0); answer && !answer->oData()[u"value"_s].toBool())
        return OnRefusal(this, &GUILeagueNews::onNotSaved)(rows);
    _bIsSaved = true;
    getData(_league);
}

// Lets the player change the typed text, and try again.
void GUILeagueNews::onNotSaved()
{
    updateButtons();
    layOut();
}

void GUILeagueNews::onDiscard()
{
    const Ref<GUICollapsableNewsContainer> box = std::exchange(_edited, nullptr);
    if (box->release()->press_release_id == 0) {
        removeBox(box);
    } else {
        box->endEdit();
        layOut();
    }
    updateButtons();
}

// Deleting

void GUILeagueNews::onDelete(const ElementEvent& event)
{
    if (_toDelete)
        return;
    _toDelete = as<GUICollapsableNewsContainer>(event.element());
    const Ref<GUIPopUpDecision> question = PopupManager::showDecisionPopup(GLocale::getLang(u"text_delete_release"_s),
                                                                           GLocale::getLang(u"label_delete_caps"_s));
    endWith(this, question);
    question->addEventListener(DecisionEvent::EVENT, {this, &GUILeagueNews::onDecision});
}

void GUILeagueNews::onDecision(const DecisionEvent& event)
{
    if (!event.bYes()) {
        _toDelete = nullptr;
        return;
    }
    _deleteCall.start(LeagueGateway::deleteRelease(_toDelete->release()->press_release_id),
                      {this, &GUILeagueNews::onDeleted}, {this, &GUILeagueNews::onNotDeleted}, u"deleteMessage"_s);
}

void GUILeagueNews::onDeleted(const Ref<DataVect>& rows)
{
    const Ref<GUICollapsableNewsContainer> box = std::exchange(_toDelete, nullptr);
    const auto* result = rows->getElement<Data_result>();
    // Without a result the answer was lost, but the release is gone.
    if (!result || result->value.toBool())
        removeBox(box);
    else
        PopupManager::showRefusal(*rows);
}

void GUILeagueNews::onNotDeleted() { _toDelete = nullptr; }

#include "frame/news/container/SimpleEventContainer.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "elements/cards/CardBook.h"
#include "elements/clubSettings/GUIWindowClubSettings.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/header/settings/GUISettingsWindow.h"
#include "frame/news/UserEventHelper.h"
#include "game/gateway/NewsGateway.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataNews.h"
#include "game/records/DataReward.h"
#include "game/rules/Navigation.h"
#include "game/rules/ShopFront.h"
#include "game/stores/ConstantDataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"

SimpleEventContainer::SimpleEventContainer(Sprite* spParent, const Ref<Data_club_user_event>& event, bool bInBubble)
    : GUIElement(spParent),
      _event(event),
      _bInBubble(bInBubble)
{}

const Data_user_event& SimpleEventContainer::kind() const { return *_event->data_user_event; }
const QString& SimpleEventContainer::sName() const { return kind().name; }
Value SimpleEventContainer::eventValue(const QString& sKey) const { return _event->locas[sKey]; }
const QList<Ref<Data_reward>>& SimpleEventContainer::rewards() const { return _event->v_rewards; }
bool SimpleEventContainer::bHasJump() const { return bIsInBubble() && !kind().go_to.isEmpty(); }
bool SimpleEventContainer::bDontShow() const { return _cbDontShow && _cbDontShow->bIsSelected(); }

// From top to bottom

void SimpleEventContainer::constructed()
{
    GUIElement::constructed();
    // Keeps the width that a derived class has set in init().
    setSize(std::isnan(_width) ? nStandardWidth() : _width);
}

void SimpleEventContainer::build()
{
    _height = 0;
    buildHeader();
    buildContent();
    if (bHasCollect() && bCollectsInContent()) {
        buildCollectButton();
        addRow({_btnCollect});
    }
    if (kind().trivial)
        buildDontShowBox();
    buildButtons();
}

void SimpleEventContainer::buildHeader() { addHeader(WithEmployee); }

void SimpleEventContainer::addHeader(bool bWithEmployee)
{
    constexpr double Width = 74, Height = 80;
    Ref<GUIEmployeePortrait> employee;
    if (bWithEmployee && _event->v_employee_portrait) {
        employee = make<GUIEmployeePortrait>(this);
        StyleGUIEmployeePortrait& style = *employee->styleEmployeePortrait();
        style.bHasBackground = style.bHasOutline = true;
        style.bIsCloseUp = false;
        employee->setSize(Width, Height);
        employee->setData(*_event->v_employee_portrait);
    }
    addText(getEventText(), employee);
}

QString SimpleEventContainer::getEventText() const { return UserEventHelper::text(*_event); }

void SimpleEventContainer::addText(const QString& sText, GUIElement* picture)
{
    constexpr double Above = 12;
    const double x = picture ? picture->width() + 2 * Margin : (nStandardWidth() - nTextWidth()) / 2;
    const LabelLook look = greyText().wrapped().lineSpacing(3);
    _textHeader = makeText<GUITextHtml>(this, {x, 0, picture ? nStandardWidth() - x - Margin : nTextWidth()},
                                        bCentersLines() ? look.center() : look);
    _textHeader->setText(sText);
    const double yTop = below(Above), nText = _textHeader->textHeight();
    if (!picture) {
        // Lines that begin at the left stand in the middle as one block.
        _textHeader->move(bCentersLines() ? x : (nStandardWidth() - _textHeader->textWidth()) / 2, yTop, Rounded);
        return endAt(yTop + nText);
    }
    picture->move(Margin, yTop);
    _textHeader->move(Unset, yTop + std::max(0.0, (picture->height() - nText) / 2), Rounded);
    endAt(yTop + std::max(picture->height(), nText));
}

void SimpleEventContainer::buildDontShowBox()
{
    constexpr double Size = GUI_KQ_CheckBox::STANDARD_SIZE;
    _cbDontShow = make<GUI_KQ_CheckBox>(this);
    _cbDontShow->styleGUICheckBox()->styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    _cbDontShow->setSize(Size, Size);
    _cbDontShow->move(Margin, below());
    _cbDontShow->setLocaLabel(u"text_dont_show"_s);
    _cbDontShow->fitLabel(_width - 2 * Margin);
    endAt(_cbDontShow->y() + Size);
}

void SimpleEventContainer::buildButtons()
{
    const Ref<GUI_KQ_Button> jump =
        bHasJump() ? makeButton(this, {}, u"label_"_s + kind().go_to_label, {this, &SimpleEventContainer::onJump})
                   : nullptr;
    const bool bCollectsHere = bHasCollect() && !bCollectsInContent();
    if (bCollectsHere)
        buildCollectButton();
    if (jump && bCollectsHere)
        placeButtons(jump, _btnCollect);
    else if (jump || bCollectsHere)
        addRow({jump ? jump : _btnCollect});
}

void SimpleEventContainer::buildCollectButton()
{
    _btnCollect = makeButton(this, {}, u"label_collect_caps"_s, {this, &SimpleEventContainer::collect});
}

double SimpleEventContainer::xText() const { return _textHeader->x(); }

void SimpleEventContainer::addLine(double nMargin)
{
    const double y = below();
    Pen(ShapePool::getShape(this)).drawEmbossLine(nMargin, y, _width - nMargin, y, !Pen::Vertical);
    endAt(y);
}

void SimpleEventContainer::addRow(const std::vector<GUIElement*>& parts)
{
    double nWidth = -Margin, nHeight = 0;
    for (const GUIElement* part : parts) {
        nWidth += part->width() + Margin;
        nHeight = std::max(nHeight, part->height());
    }
    double x = (_width - nWidth) / 2;
    for (GUIElement* part : parts) {
        part->move(x, below() + (nHeight - part->height()) / 2, Rounded);
        x += part->width() + Margin;
    }
    endAt(below() + nHeight);
}

// What the player does

void SimpleEventContainer::collect()
{
    _btnCollect->disable();
    const bool bIsLogged = !bIsInBubble();
    _collecting.start(NewsGateway::collect(*_event, bIsLogged), {this, &SimpleEventContainer::onCollected},
                      {this, &SimpleEventContainer::onRefused});
}

void SimpleEventContainer::onCollected()
{
    // The bubble closes by itself, when the next news no longer have the event. The log can show it again, and then
    // there is nothing left to collect.
    _event->v_rewards.clear();
}

void SimpleEventContainer::onRefused() { _btnCollect->enable(); }

void SimpleEventContainer::onJump()
{
    const QStringList parts = kind().go_to.split(u'_');
    const QString sPlace = parts.value(1);
    // The card book, the window for the club's name and logo, the settings and the shop are no screens, so no jump link
    // leads there.
    if (parts.first() == u"carddeck") {
        const auto* card =
            as<Data_card>(ConstantDataStorage::dataVectCards()->getElementById(Data_card::DATA_ID, _event->param));
        // News of a pack name no card.
        if (card)
            CardBook::current().openPageFromCard(*card);
        else
            CardBook::current().openPageFromCategory(KQ_Enum_CardDeckContext::BOOSTER);
        makeRoom();
    } else if (parts.first() == u"home") {
        // Other places at home can't be opened from here, and their button does nothing.
        if (sPlace == u"editclub")
            make<GUIWindowClubSettings>();
    } else if (parts.first() == u"settings") {
        // The newsletter is set on the last page of the tab for the account.
        constexpr int FirstPage = 0, AccountOthersPage = 5;
        const bool bIsNewsletter = sPlace == u"newsletter";
        const int nTab = bIsNewsletter ? GUISettingsWindow::TAB_ACCOUNT : GUISettingsWindow::TAB_GAME;
        const int nPage = bIsNewsletter ? AccountOthersPage : FirstPage;
        if (ComponentMessenger* bus = Navigation::current().hudMessenger())
            bus->dispatchMessage({GUISettingsWindow::OPEN, Value::list({nTab, nPage})});
        closeBubble();
    } else if (parts.first() == u"shops") {
        ShopFront::current().show(sPlace, getShopLinkData());
        closeBubble();
    } else {
        // Who is there already gets no way back to there. Outside the club's view a screen may show something else by
        // now, such as another league.
        const bool bIsThere =
            parts.first() == u"club" && ViewManager::getInstance()->currentView_Screen() == kind().go_to;
        if (!bIsThere)
            UserEventJumpLink::create(kind().go_to, _event->param)->jump();
        makeRoom();
    }
}

// Closes the bubble, which would cover what the player has come to. It stays only for a reward that is still to be
// collected.
void SimpleEventContainer::makeRoom()
{
    if (!bHasCollect())
        closeBubble();
}

void SimpleEventContainer::closeBubble()
{
    // Says that the event is not done with, so that it can stay among the news.
    _bIsDone = false;
    dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this));
}

void SimpleEventContainer::endEvent()
{
    _bIsDone = true;
    dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this));
}

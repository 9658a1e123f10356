#include "elements/cardMask/GUICardMaskWindow.h"

#include "core/events/ElementEvent.h"
#include "core/style/Style.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cards/CardBook.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "game/records/DataCard.h"

// The free height of the view above the mask and below it.
static constexpr int Above = 29, Below = 10;

void GUICardMaskWindow::init()
{
    GUI_KQ_Window::init();
    _width = WIDTH;
    _height = Style::VIEW_HEIGHT() - Above - Below;
}

void GUICardMaskWindow::build()
{
    constexpr int Right = 6;
    GUI_KQ_Window::build();
    buildHeader();
    buildContent();
    // The mask stays hidden until finishOpening().
    hide();
    move(Style::VIEW_POS_X() + Style::VIEW_WIDTH() - WIDTH - Right, Style::VIEW_POS_Y() + Above);
}

void GUICardMaskWindow::buildRegister(double x, double y, double w, double h)
{
    constexpr int TabSize = 50;
    _registerContainer = make<GUIRegisterContainer>(getContainer());
    StyleGUITabSheetBehavior& style = *_registerContainer->styleGUITabSheetBehavior();
    style.nWidthTabSheetButtonSection = style.nHeightTabSheetButtonSection = TabSize;
    // Builds all tabs at once, since updateMaskByClickedCard() looks through their slots.
    _registerContainer->styleGUIRegisterContainer()->bCreateContentOnEnter = false;
    _registerContainer->setSize(w, h);
    _registerContainer->move(x, y);
    _registerContainer->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICardMaskWindow::onTabChanged});
}

void GUICardMaskWindow::addTab(const QString& sIcon, const RegisterCardClass& classTab)
{
    _registerContainer->addRegisterCard(sIcon, classTab);
    as<GUICardMaskRegisterCard>(_registerContainer->card(_registerContainer->getNumTabs() - 1))
        ->compMessenger(_compMessenger);
}

GUICardMaskRegisterCard* GUICardMaskWindow::currentTab() const
{
    return _registerContainer ? as<GUICardMaskRegisterCard>(_registerContainer->card(nCurrentTab())) : nullptr;
}

void GUICardMaskWindow::openCardMask(const Value& oTarget, const Ref<Data_card>& clickedCard)
{
    _clickedCard = clickedCard;
    prepareCardMask(oTarget, bool(clickedCard));
}

void GUICardMaskWindow::finishOpening()
{
    show();
    const Ref<Data_card> card = std::exchange(_clickedCard, nullptr);
    if (!card)
        return;
    const Ref<GUICardMaskCardSlot> slot = updateMaskByClickedCard(*card);
    if (slot && slot->bIsOpen())
        return GUIDragManagerCard::getInstance()->pushToCardMask(card, slot);
    // The card stays in the book, and the player reads so.
    currentTab()->cardSlot()->tellRefusal();
}

GUICardMaskCardSlot* GUICardMaskWindow::updateMaskByClickedCard(const Data_card& card)
{
    selectObjectWithBiggestEffect(card);
    for (int i = 0; i < _registerContainer->getNumTabs(); ++i) {
        const Ref<GUICardMaskRegisterCard> tab = as<GUICardMaskRegisterCard>(_registerContainer->card(i));
        if (tab && tab->isForKindOf(card)) {
            // Must come first: the tab takes over the target now, and by that it judges the card.
            selectTab(i);
            return tab->hasValidCardSlot(card) ? tab->cardSlot().get() : nullptr;
        }
    }
    selectTab(0);
    return nullptr;
}

void GUICardMaskWindow::setTarget(const Value& oData)
{
    const Value target = oData.isNone() ? noTarget() : oData;
    for (int i = 0; i < _registerContainer->getNumTabs(); ++i)
        setTabData(i, target);
    // The selected tab takes over its new target when it is selected again.
    selectTab(std::max(nCurrentTab(), 0));
}

void GUICardMaskWindow::updateTarget(const Value& oData)
{
    for (int i = 0; i < _registerContainer->getNumTabs(); ++i)
        setTabData(i, oData);
    if (GUICardMaskRegisterCard* tab = currentTab())
        tab->setData(oData);
}

// Turns the card book to the card for which the mask was opened, or else to one for the tab.
void GUICardMaskWindow::onTabChanged()
{
    Ref<Data_card> card = GUICardMaskManager::getInstance()->currentCardData();
    if (!card)
        card = currentTab()->getCardData();
    if (card)
        CardBook::current().openPageFromCard(*card);
    else
        CardBook::current().openPageFromCategory(getDefaultCardDeckIdentifier());
}

void GUICardMaskWindow::onDestroy()
{
    // Puts a card that was not played back into the book.
    if (GUICardMaskRegisterCard* tab = currentTab())
        tab->leave();
    GUI_KQ_Window::onDestroy();
}

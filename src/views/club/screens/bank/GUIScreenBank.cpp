#include "views/club/screens/bank/GUIScreenBank.h"

#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Content.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/club/screens/bank/GUIBankDeals.h"
#include "views/club/screens/bank/GUIBankOffer.h"

void GUIScreenBank::build()
{
    constexpr double LeftWidth = 372, Gap = 12, TabsY = 8;
    GUI_KQ_Screen::build();
    _bank = make<BankController>();
    const auto left = make<GUI_KQ_Container>(getContent());
    left->setSize(LeftWidth, _height);
    left->setLocaTitle(u"label_bank_caps"_s);
    _right = make<GUI_KQ_Container>(getContent());
    _right->setSize(_width - LeftWidth - Gap, _height);
    _right->move(LeftWidth + Gap, 0);

    // The lists lie on a panel of their own, which casts a shadow while the player has filters on.
    constexpr double Corner = 4, ListX = 15, ListY = 30, ListHeight = 470;
    const auto ground = make<GUI_KQ_Content>(_right->getContainer());
    ground->styleGUI_KQ_Content()->colorGradDescrBG = {{0xF9F9F9}, {1}, {0}};
    ground->styleGUI_KQ_Content()->bDrawOutline = false;
    ground->styleGUIContent()->rounding = Rounding(0, 0, Corner, Corner);
    ground->setSize(_right->getContainerWidth() - 2 * Gap, _right->getContainerHeight() - 20);
    ground->move(Gap, 8);
    if (Settings::FILTER_ON())
        ground->filters({DropShadowFilter{
            .distance = 5, .angle = 90, .color = 0x000000, .alpha = 0.5, .blurX = 10, .blurY = 10, .quality = 2}});

    _tabs = make<GUI_KQ_TabSheet>(left->getContainer());
    _tabs->styleGUITabSheetBehavior()->numTabs = int(_deals.size());
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = 35;
    _tabs->setSize(left->getContainerWidth() - Gap, left->getContainerHeight() - 2 * TabsY);
    _tabs->move(Gap / 2, TabsY);
    for (const auto kind : {BankController::Investment, BankController::Loan}) {
        _tabs->addTab(GLocale::getLang(kind == BankController::Loan ? u"label_loans_caps"_s : u"label_deposit_caps"_s));
        const auto offer = make<GUIBankOffer>(_tabs->getTabContent(kind), _bank, kind);
        offer->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight());
        const auto deals = make<GUIBankDeals>(ground->getContainer(), _bank, kind);
        deals->setSize(ground->width() - 2 * ListX, ListHeight);
        deals->move(ListX, ListY);
        _deals.at(kind) = deals;
    }
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenBank::onTab});
    _tabs->select(BankController::Investment, GUITabSheet::AtOnce);
    // The panel at the right shows that the bank's data are loading, or could not be read.
    _bank->reading().panel(_right);
}

void GUIScreenBank::arrive(const Value& /*args*/) { _bank->load(); }

void GUIScreenBank::onTab()
{
    const int nTab = _tabs->nCurrentTabIndex();
    for (int i = 0; i < int(_deals.size()); ++i)
        _deals.at(i)->bIsVisible(i == nTab);
    _right->setLocaTitle(nTab == BankController::Loan ? u"label_your_credits_caps"_s : u"label_your_deposits_caps"_s);
}

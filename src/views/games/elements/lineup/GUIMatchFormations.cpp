#include "views/games/elements/lineup/GUIMatchFormations.h"

#include "container/GUI_KQ_TabSheet.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/ui/text/GUIText.h"
#include "views/games/elements/lineup/GUIMatchFormationTab.h"

void GUIMatchFormations::build()
{
    constexpr int TabButtons = 25;
    constexpr double Top = 6;
    _tabSheet = make<GUI_KQ_TabSheet>(getContent());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = int(_tabs.size());
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabButtons;
    _tabSheet->setSize(_width, _height);
    for (int nTab = 0; nTab < int(_tabs.size()); ++nTab) {
        _tabSheet->addTab({});
        const auto tab = _tabs[nTab] = make<GUIMatchFormationTab>(_tabSheet->getTabContent(nTab));
        tab->setSize(_tabSheet->getContainerWidth() - 2, _height - TabButtons - 2 * Top);
        tab->move(1, Top);
    }
    _tabSheet->select(0, true);
}

void GUIMatchFormations::setFormation(const MatchSide& home, const MatchSide& away,
                                      const QList<Ref<Data_keyevent>>& aKeyEvents)
{
    const std::array<const MatchSide*, 2> sides = {&home, &away};
    for (int nTab = 0; nTab < int(sides.size()); ++nTab) {
        const Data_match& match = *sides[nTab]->match;
        const Ref<GUIText>& label = as<GUITabSheetButton>(_tabSheet->getTabButton(nTab))->txtLabel();
        label->setText(nTab == 0 ? match.club_1_name : match.club_2_name);
        label->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
        _tabs[nTab]->setData(*sides[nTab], aKeyEvents);
    }
    _tabSheet->select(away.bIsUser ? 1 : 0, true);
}

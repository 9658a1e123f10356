/*
 * Fills a cover flow with one card for each arena theme in the store and opens it at the theme the
 * stadium has now. build() sets the style and size first, since addThemes() already makes the flow
 * draw itself. The cards do the rest on their own, so this window listens to nothing.
 */
#include "views/club/screens/arena/themes/GUIArenaThemes.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/GUICoverFlow.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "views/club/screens/arena/themes/GUICoverFlowElementTheme.h"

void GUIArenaThemes::init()
{
    GUISimpleWindow::init();
    styleGUISimpleWindow()->bDrawInnerContainer = false;
}

void GUIArenaThemes::build()
{
    constexpr double Top = 24, Bottom = 4;
    GUISimpleWindow::build();
    _coverFlow = make<GUICoverFlow>(getContent());
    StyleGUICoverFlow& style = *_coverFlow->styleGUICoverFlow();
    style.bShowSlideshowControl = true;
    style.nClickAreaWidth = style.nMargin = 160;
    style.nMarginTop = 20;
    style.nMarginBottom = 35;
    style.nMarginBorder = 30;
    style.nScaleFactor = 0.9;
    // Top and Bottom leave a strip free above and below: with a height of 500 the flow runs from
    // 24 to 496.
    _coverFlow->setSize(_width, _height - Top - Bottom);
    _coverFlow->move(0, Top);
    addThemes();
}

void GUIArenaThemes::addThemes()
{
    const auto themes = DataStorage::dataVectArenaThemes()->getElements<Data_arena_theme>();
    // With no themes there is no item that selectItemAt() could select.
    if (themes.isEmpty())
        return;
    // Stays 0 if no theme is the present one, and the flow then opens at the first card.
    int nCurrent = 0;
    for (int i = 0; i < themes.size(); ++i) {
        if (GUICoverFlowElementTheme::bIsCurrent(*themes[i]))
            nCurrent = i;
        // Only the last item makes the cover flow draw itself.
        _coverFlow->addItem(make<ItemDataView>(classOf<GUICoverFlowElementTheme>(), themes[i]), i == themes.size() - 1);
    }
    // From now on the cards move to their places.
    _coverFlow->bInitial(false);
    // The opening selection is not a choice of the player, so it is not told as a change. If the
    // fourth of five themes is the present one, this selects index 3.
    _coverFlow->selectItemAt(nCurrent, !AGUIItemControl::TellChange);
}

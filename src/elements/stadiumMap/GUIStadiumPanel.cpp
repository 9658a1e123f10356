/*
 * Frames a stadium map and keeps it hidden until its landscape is settled. build() creates the
 * map, so it must have run before setData(), which starts the wait and hands over first the
 * records, then the club. The map's COMPLETE_EVENT leads to onMap(), which ends the wait.
 */
#include "elements/stadiumMap/GUIStadiumPanel.h"

#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "elements/stadiumMap/GUIStadiumEnvironmentMask.h"
#include "elements/stadiumMap/GUITileMap.h"

GUIStadiumPanel::GUIStadiumPanel(Sprite* spParent, bool bIsUser) : GUIInfoContainer(spParent), _bIsUser(bIsUser) {}

void GUIStadiumPanel::build()
{
    constexpr double Margin = 6, Top = 20;
    styleGUIContainer()->bHasTitleBar = false;
    styleGUIInfoContainer()->bDropShadow = Settings::FILTER_ON();
    GUIInfoContainer::build();
    const double w = getContainerWidth() - 2 * Margin, h = getContainerHeight() - Top - Margin;
    _tileMap = make<GUITileMap>(getContainer());
    _tileMap->bIsUser(_bIsUser);
    // Pins show what is worked on or in poor condition.
    _tileMap->bDrawIndicator(true);
    _tileMap->move(Margin, Top);
    _tileMap->setSize(w, h);
    _tileMap->hide();
    _tileMap->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIStadiumPanel::onMap});

    const auto frame = make<GUIStadiumEnvironmentMask>(getContainer());
    frame->bIsUser(_bIsUser);
    frame->move(Margin, Top);
    frame->setSize(w, h);
    // Only the anchor is masked. The control bar and the selection of arena parts lie beside it in
    // the map's content, so they are not cut off.
    _tileMap->spMapAnchor()->mask(frame);
    if (Settings::FILTER_ON()) {
        Node* const map = _bIsUser ? static_cast<Node*>(_tileMap->spMapAnchor()) : _tileMap.get();
        map->filters({GlowFilter{
            .color = 0, .alpha = 0.9, .blurX = 18, .blurY = 18, .strength = 1, .quality = 2, .inner = true}});
    }
}

void GUIStadiumPanel::setData(const Ref<const DataVect>& buildings, const Ref<const DataVect>& upgrades,
                              const Ref<Data_club>& club)
{
    startWaiting();
    _tileMap->setData(buildings, upgrades);
    _tileMap->setTheme(club);
}

// Also runs if the landscape can't be had, and again when news of the club loads another one.
void GUIStadiumPanel::onMap()
{
    stopWaiting();
    _tileMap->show();
}

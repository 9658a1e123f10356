#pragma once

#include "core/ui/context/GUIContextContainer.h"
#include "elements/league/GUICountryTile.h"

class GUICountryWheel;

// A bubble with a wheel of countries, each of which stands for a league. The owner opens it with open().
// ElementEvent::CHANGE_EVENT tells that the player wants the league in the middle of the wheel. exchange() returns it,
// and puts the league that he had chosen before into its place:
//
//     league = _contextCountry->exchange(league);
class GUIContextCountrySelector : public GUIContextContainer {
public:
    using League = GUICountryTile::League;

    // Makes the bubble. It has no parent of its own, and so lies in the layer of all bubbles.
    explicit GUIContextCountrySelector(GUIElement* element) : GUIContextContainer(element, nullptr, BuildLater) {}

    void setData(const QList<League>& leagues);
    League exchange(const League& league);
    const QList<League>& leagues() const { return _leagues; }

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    void showLeagues(int nSelected);
    void onOk();

    QList<League> _leagues;
    Ref<GUICountryWheel> _wheel;
};

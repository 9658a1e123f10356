#pragma once

#include "look/panels/GUISlideShowContainer.h"

class Data_club;
class Data_player;
class GUIIconTextElement;

// The club's strongest footballers, three to a slide. For the player's own club (bIsUser) a first slide leads to its
// shirts.
class GUIProfileBestPlayers : public GUISlideShowContainer {
public:
    GUIProfileBestPlayers(Sprite* spParent, bool bIsUser) : GUISlideShowContainer(spParent), _bIsUser(bIsUser) {}

    // Shows the footballers in their order, the strongest first. Those who don't fill a last slide are not shown.
    void setData(const QList<Ref<Data_player>>& players, const Data_club& club);

protected:
    void init() override;
    void build() override;

private:
    const bool _bIsUser;
    Ref<GUIIconTextElement> _bestElevenElement;
    // The footballers and their strengths, as they are written on the slides.
    QStringList _shown;
};

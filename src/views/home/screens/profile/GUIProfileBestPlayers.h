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

    // Shows these footballers, the strongest first. Slides are always full: who is left over is not shown.
    void setData(const QList<Ref<Data_player>>& players, const Data_club& club);

protected:
    void init() override;
    void build() override;

private:
    const bool _bIsUser;
    // The strength of the best eleven, in the title bar.
    Ref<GUIIconTextElement> _bestElevenElement;
    // The footballers and their strengths, as they are written on the slides.
    QStringList _shown;
};

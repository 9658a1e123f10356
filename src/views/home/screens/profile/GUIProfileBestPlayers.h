#pragma once

#include "look/panels/GUISlideShowContainer.h"

class Data_club;
class Data_player;
class GUIIconTextElement;

// The club's strongest footballers, three to a slide. Before those of the own club lies the way to its shirts.
class GUIProfileBestPlayers : public GUISlideShowContainer {
public:
    GUIProfileBestPlayers(Sprite* spParent, bool bIsUser) : GUISlideShowContainer(spParent), _bIsUser(bIsUser) {}

    // Shows the footballers, the strongest first. Those who fill no slide are left out.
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

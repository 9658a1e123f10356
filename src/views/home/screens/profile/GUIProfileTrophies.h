#pragma once

#include "core/datas/ShownRecords.h"
#include "look/panels/GUISlideShowContainer.h"

class Data_trophy_item;
class GameNotificationEventTrophyItem;
class GUIProfileTrophiesSlide;

// The trophy shelf of a club. The own club's shelf (bIsUser) also gets the trophies that are won while it is shown.
class GUIProfileTrophies : public GUISlideShowContainer {
public:
    GUIProfileTrophies(Sprite* spParent, bool bIsUser) : GUISlideShowContainer(spParent), _bIsUser(bIsUser) {}

    // Fills the shelf. Without trophies it is an empty one.
    void setData(const QList<Ref<Data_trophy_item>>& rows);
    // Shows a trophy anew, or adds it if it does not stand on the shelf yet.
    void updateTrophy(const Ref<Data_trophy_item>& row);
    void startSlideshow() { slideShow()->start(); }

protected:
    void init() override;
    void build() override;

private:
    // Adds the boards that the trophies need, and at least one.
    void addBoards();
    Ref<GUIProfileTrophiesSlide> makeBoard(KQSprite* spParent, int nBoard) const;
    void onTrophy(const GameNotificationEventTrophyItem& event);

    const bool _bIsUser;
    bool _bIsFilled = false;
    ShownRecords _shown;
    QList<Ref<Data_trophy_item>> _trophies;
    // The trophies that were won before the shelf was filled.
    QList<Ref<Data_trophy_item>> _early;
};

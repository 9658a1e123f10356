#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class GUIImage;

// Elements for news that bring nothing to collect.

// News written by those who run the game, perhaps with a picture above or below the text. In a bubble a long text
// scrolls.
class SystemNewsEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override;
};

// Asks whether the player likes the game.
class AppRatingEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildButtons() override;

private:
    void send(const ResponseCallback& onResult);
    void onYes();
    void onNo();
    void rate();
    void complain();

    Ref<GUI_KQ_Button> _btnYes;
    Ref<GUI_KQ_Button> _btnNo;
    PendingWrite _telling;
};

// Tells of another game of the same makers.
class KqVomoTeaserEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;

private:
    void onStore();
};

// Reports a day of training.
class TrainingReportEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
    void onJump() override;
};

// Tells of premium days that were bought.
class StuffBoughtContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override;
};

// Tells the player that he may lead several clubs from now on.
class TopManagerEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;

private:
    void onPicture();

    Ref<GUIImage> _picture;
};

// Tells that another manager wants to be the player's friend.
class FriendRequestEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;
    void onJump() override;

private:
    void onAccept();
    void onDeny();
    void onIgnore() { endEvent(); }
    void answer(Order (*order)(qint64 nRequest, qint64 nManager));
    void onAnswered() { endEvent(); }
    void onRefused();
    void enableButtons(bool bEnable);

    std::vector<Ref<GUI_KQ_Button>> _buttons;
    PendingWrite _answering;
};

#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class GUIImage;

// News that bring nothing to collect. Each element stands in a bubble or, once the event has passed, in the log.
// onJump() is called for the button that leads to where the event happened.

// Shows news written by those who run the game, perhaps with a picture above or below the text. In a bubble a long text
// scrolls.
class SystemNewsEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override;
};

// Asks whether the player likes the game. After a yes the phone's store opens, and the question stays. After a no a
// form for his reasons opens, and the question is gone.
class AppRatingEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildButtons() override;

private:
    // Tells the gateway that the player has answered, and calls onTold when it has taken note.
    void tellAnswered(const ResponseCallback& onTold);
    void onYes();
    void onNo();
    void openStore();
    void openFeedback();

    Ref<GUI_KQ_Button> _btnYes;
    Ref<GUI_KQ_Button> _btnNo;
    PendingWrite _tellingCall;
};

// Tells of another game of the same makers. Two badges lead to it in the phone's store.
class KqVomoTeaserEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override { addHeader(!WithEmployee); }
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
};

// Tells of premium days that were bought.
class StuffBoughtContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override;
};

// Tells the player that he may lead several clubs from now on. The picture shows the two buttons for that.
class TopManagerEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildContent() override;

private:
    // Writes the labels of the buttons into the picture, which has none of its own and so serves all languages.
    void labelButtons();

    Ref<GUIImage> _picture;
};

// Tells that another manager wants to be the player's friend. Each of its buttons ends the event.
class FriendRequestEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    void buildHeader() override { addHeader(!WithEmployee); }
    void buildContent() override;
    void onJump() override;

private:
    void onAccept();
    void onDeny();
    // Leaves the request without an answer.
    void onLater() { endEvent(); }
    void answer(Order (*order)(qint64 nRequest, qint64 nManager));
    void onAnswered() { endEvent(); }
    void onRefused();
    void enableButtons(bool bEnable);

    std::vector<Ref<GUI_KQ_Button>> _buttons;
    PendingWrite _answering;
};

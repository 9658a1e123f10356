#pragma once

#include "elements/registration/GUIWindowRegistration.h"

class Data_club_quest;

// The window in which the player gives his manager a name, as a quest asks him to. It is the window of the registration
// with that one field. Once the manager has his name, the quest counts as read.
class GUIWindowQuestManagerName : public GUIWindowRegistration {
public:
    // The registration does not build this window, since constructed() gives it a size of its own.
    explicit GUIWindowQuestManagerName(const Ref<Data_club_quest>& quest) : _quest(quest)
    {
        bInstantBuild = false;
        sCheckLoading = u"check_manager_name"_s;
    }

protected:
    void constructed() override;
    void build() override;
    void buildManagerContent() override;
    void buildFooter() override;
    void disableElements() override;
    void onManagerNameChanged() override;

    void onRegistrationButtonClicked() override;
    void onRegistered() override;

private:
    // Makes the mentor's bubble as high as its text, and puts the rest below it.
    void layOut();
    void sayTask();
    void onEnter();

    const Ref<Data_club_quest> _quest;
};

#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_quest;
class GUIImage;

// The part below a task's text: a picture with words in it, a trophy, or a button for what the player does to his
// account. ElementEvent::CLOSE_EVENT tells that the button was tapped. It takes a width, and has a height from then on:
// 0 when there is nothing to show.
class GUIQuestTaskPicture : public GUIElement {
public:
    GUIQuestTaskPicture(Sprite* spParent, const Ref<Data_club_quest>& quest, int nTask, bool bIsInLog)
        : GUIElement(spParent),
          _quest(quest),
          _nTask(nTask),
          _bIsInLog(bIsInLog)
    {}

protected:
    void build() override;

private:
    void buildPicture(const QString& sPath, double nRatio);
    void buildButton();
    void onPicture();
    void write(Sprite* place, const QString& sItem) const;
    void onButton();

    const Ref<Data_club_quest> _quest;
    const int _nTask;
    const bool _bIsInLog;
    Ref<GUIImage> _picture;
};

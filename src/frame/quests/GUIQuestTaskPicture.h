#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club_quest;
class GUIImage;

// The part below a task's text: a picture with words in it, a trophy, or a button that opens a window, such as the one
// for the player's e-mail address. ElementEvent::CLOSE_EVENT tells that the button or, outside the log, the picture was
// tapped. Only the width is set.
// The height follows from the content, and is 0 for a task that has none.
class GUIQuestTaskPicture : public GUIElement {
public:
    // Makes the part for the quest's log or for its bubble. In the log one button has another label.
    GUIQuestTaskPicture(Sprite* spParent, const Ref<Data_club_quest>& quest, int nTask, bool bIsInLog)
        : GUIElement(spParent),
          _quest(quest),
          _nTask(nTask),
          _bIsInLog(bIsInLog)
    {}

    // Sets the seconds in which the picture fades in, while the player has animations on.
    void fadeTime(double nSeconds) { _nFadeTime = nSeconds; }

protected:
    void build() override;

private:
    void buildPicture(const QString& sPath, double nRatio);
    void buildButton();
    void onPicture();
    // Writes an item of UtilsTutorial::getLabel() into its place in the picture.
    void write(Sprite* place, int nItem, const QString& sItem) const;
    void onButton();
    void close();

    const Ref<Data_club_quest> _quest;
    const int _nTask;
    const bool _bIsInLog;
    double _nFadeTime = 0.5;
    Ref<GUIImage> _picture;
};

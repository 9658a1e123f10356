#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"

#include <array>

class GUIBlittedScrollPane;
class GUIButton;
class GUIInputField;
class GUIRadioButtonBox;
class GUIText;
class GameNotificationEventException;

// An overlay for the developers, in their own world only. It tells how fast the game runs and how much memory it needs,
// and has buttons for what they want to try. A tap into the upper left corner of the stage opens and closes it. Its
// captions are not translated.
class GUISystemInfoDev : public GUIElement {
public:
    explicit GUISystemInfoDev(Sprite* spParent) : GUIElement(spParent, BuildAtOnce) {}

    // Whether the gateway says that this is a world of the developers.
    static bool bIsWanted();

protected:
    void init() override;
    void build() override;
    void onDestroy() override;

private:
    void buildSwitches();
    void buildCheat();
    void buildChecks();
    void buildOutput();
    Ref<GUIButton> addButton(const QString& sLabel, const Callback<>& action);
    Ref<GUIInputField> addInput(const QString& sHint);
    void nextRow();

    void toggle();
    void onFrame();
    void measure();
    void showInfo();
    void output(const QString& sText);
    void clearOutput();
    void onException(const GameNotificationEventException& event);
    void enableCheat(bool bEnable);
    void onCheat();
    void onCheated();
    void onNotCheated();
    void checkScreen();
    void checkCardMask();
    void destroyScreen();
    void logTicker(bool bLog);

    Ref<KQSprite> _spCorner;
    Ref<GUIText> _txtInfo;
    Ref<GUIRadioButtonBox> _leaks;
    Ref<GUIInputField> _cardId;
    std::array<Ref<GUIInputField>, 3> _cheat;
    Ref<GUIButton> _btnCheat;
    PendingWrite _cheating;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUIText> _txtOutput;
    // The place of the next button.
    double _x = 0;
    double _y = 0;
    // When measure() was called last, in milliseconds, and how many frames there have been since then.
    double _nLastMeasured = 0;
    int _nFrames = 0;
    QString _sFrameRate;
    QString _sMemory;
    // The server's time when the overlay was opened.
    double _nOpenedAt = 0;
};

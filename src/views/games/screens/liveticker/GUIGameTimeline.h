#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class Data_v_avatar;
class ElementMouseEvent;
class GUIAvatar;
class GUIImage;
class GUIText;
class Shape;
struct KQ_Struct_MatchTimeState;

// The time of a match as a line from left to right, with a mark for each key event: above the line for the home side,
// below it for the away side. A tap on a mark sends a MinuteEvent.
class GUIGameTimeline : public GUIElement {
public:
    static constexpr double HEIGHT = 56;

    // Tells that the player wants to read about a minute. Its type is MARK_EVENT.
    class MinuteEvent;
    static constexpr Literal MARK_EVENT = u"timelineMark";

    using GUIElement::GUIElement;

    // Adds a mark. Side 0 is home, 1 is away, here and below.
    void addSnippetIcon(const QString& sEventType, int nMinute, int nSide);
    // Shows how many goals a side has in the shoot-out.
    void setPenaltyScores(int nSide, int nGoals);
    // Makes room for extra time, once.
    void drawOverTimeField();
    // Makes room for the goals of the shoot-out, once.
    void drawPenaltyField();
    // Draws the line in green as far as the match has come.
    void updateProgressIndicator(const KQ_Struct_MatchTimeState& time);
    void setAvatarData(const Ref<Data_v_avatar>& home, const Ref<Data_v_avatar>& away);

    // Sets the kick-off, which is shown in place of the marks before the match; 0 for an unknown one.
    void setInfoLabelDate(qint64 nKickoff);
    void setInfoLabelVisibility(bool bVisible);

    // Empties the timeline, since another match comes.
    void onMatchDataReset();

protected:
    void build() override;

private:
    struct Mark {
        int nMinute;
        int nSide;
        Ref<GUIImage> icon;
    };
    double xOf(double nMinute) const;
    double xLineEnd() const;
    void drawLine();
    void drawProgress();
    void layOut();
    void placeMark(const Mark& mark, int nIndex) const;
    void onMark(const ElementMouseEvent& event);

    Ref<Shape> _shLine;
    Ref<Shape> _shProgress;
    std::array<Ref<GUIAvatar>, 2> _avatars;
    std::array<Ref<GUIText>, 2> _txtPenalties;
    Ref<GUIText> _txtInfo;
    std::vector<Mark> _marks;
    // How far the line is green.
    double _nMinutesPlayed = 0;
    bool _bOvertime = false;
    bool _bPenalties = false;
};

class GUIGameTimeline::MinuteEvent : public Event {
public:
    explicit MinuteEvent(int nMinute) : Event(MARK_EVENT), nMinute(nMinute) {}
    const int nMinute;
};

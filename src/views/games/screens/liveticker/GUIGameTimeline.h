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

// A match from left to right, with a mark for everything that happened: above the line for the home side, below it for
// the other one. MARK_EVENT tells of a tap on a mark, with its minute in the element's place.
class GUIGameTimeline : public GUIElement {
public:
    static constexpr double HEIGHT = 56;

    // Tells that the player wants to read about a minute.
    class MinuteEvent;
    static constexpr Literal MARK_EVENT = u"timelineMark";

    using GUIElement::GUIElement;

    void addSnippetIcon(const QString& sEventType, int nMinute, int nSide);
    void setPenaltyScores(int nSide, int nGoals);
    void drawOverTimeField();
    void drawPenaltyField();
    void updateProgressIndicator(const KQ_Struct_MatchTimeState& time);
    void setAvatarData(const Ref<Data_v_avatar>& home, const Ref<Data_v_avatar>& away);

    // Shows the kick-off in place of the marks, for a match that is still to come.
    void setInfoLabelDate(qint64 nKickoff);
    void setInfoLabelVisibility(bool bVisible);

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
    double nLineEnd() const;
    void drawLine();
    void layOut();
    void placeMark(const Mark& mark, int nPlace) const;
    void onMark(const ElementMouseEvent& event);

    Ref<Shape> _shLine;
    Ref<Shape> _shProgress;
    std::array<Ref<GUIAvatar>, 2> _avatars;
    std::array<Ref<GUIText>, 2> _txtPenalties;
    Ref<GUIText> _txtInfo;
    std::vector<Mark> _marks;
    double _nPlaytime = 0;
    bool _bOvertime = false;
    bool _bPenalties = false;
};

class GUIGameTimeline::MinuteEvent : public Event {
public:
    explicit MinuteEvent(int nMinute) : Event(MARK_EVENT), nMinute(nMinute) {}
    const int nMinute;
};

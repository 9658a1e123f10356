#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"

class Data_club_user_event;
class Data_reward;
class Data_user_event;
class ElementMouseEvent;
class GUITextHtml;
class GUI_KQ_Button;
class GUI_KQ_CheckBox;

// Shows a news event: its text and perhaps the employee who brings it, a box to see no more of its kind, a button that
// leads to where it happened, and one that collects its reward. It stands in a bubble or, once the event has passed, in
// the log. For other parts derive from it, and fill buildContent() from top to bottom:
//
//     const auto tile = make<GUITile>(this);
//     tile->move(Margin, below());
//     endAt(tile->y() + TileHeight);
//
// The element is as high as its content. By ElementEvent::UPDATE_EVENT it tells that its height has changed, and by
// CLOSE_EVENT that it wants its bubble to close.
class SimpleEventContainer : public GUIElement {
public:
    // Makes the element for a bubble, or else for the log.
    SimpleEventContainer(Sprite* spParent, const Ref<Data_club_user_event>& event, bool bInBubble);

    // Whether the player has dealt with the event.
    bool bIsDone() const { return _bIsDone; }
    // Whether the player has ticked that he wants to see no other events of this kind.
    bool bDontShow() const;

protected:
    // The gaps between parts, and left and right of them.
    static constexpr double Gap = 16, Margin = 10;
    // The size of the texts that stand below that of the event.
    static constexpr int TextSize = 13;

    void constructed() override;
    void build() override;

    // Returns how wide the event's text is. Without a picture it stands in the middle.
    virtual double nTextWidth() const { return nStandardWidth() - 104; }
    // Whether each line of that text stands in the middle, too.
    virtual bool bCentersLines() const { return false; }
    // Returns the usual width of the element, for the bubble or for the log.
    double nStandardWidth() const { return bIsInBubble() ? 338 : 366; }

    // Build the parts of the element, in this order.
    virtual void buildHeader();
    // Adds the event's text, perhaps with the employee who brings it.
    static constexpr bool WithEmployee = true;
    void addHeader(bool bWithEmployee);
    virtual void buildContent() {}
    virtual void buildButtons();

    // Return where the next part begins, and set where the last one ends.
    double below(double nGap = Gap) const { return _height + nGap; }
    void endAt(double y) { _height = y; }

    virtual QString getEventText() const;
    // Adds a text, perhaps with a picture at its left, which must have its size already.
    void addText(const QString& sText, GUIElement* picture = nullptr);

    // Returns where the event's text begins.
    double xText() const;
    // Adds an embossed line, which leaves this margin at both ends.
    void addLine(double nMargin);
    // Adds the elements side by side in the middle.
    void addRow(const std::vector<GUIElement*>& parts);

    // Whether there is a button that leads to where the event happened.
    virtual bool bHasJump() const;
    // Whether there is a button that collects the event's reward. Most events have it only in the bubble.
    virtual bool bHasCollect() const { return false; }
    // Whether that button belongs to the content, and so stands above the box and the other button.
    virtual bool bCollectsInContent() const { return false; }
    // Puts the two buttons into their places, if the event has both.
    virtual void placeButtons(GUIElement* jump, GUIElement* collect) { addRow({jump, collect}); }
    const Ref<GUI_KQ_Button>& btnCollect() const { return _btnCollect; }
    void collect();
    virtual void onJump();
    // Returns what the shop shall select when the button leads there; undefined for nothing.
    virtual Value getShopLinkData() const { return {}; }
    // Closes the bubble. Some kinds of events stay among the news then, and can be opened again.
    void closeBubble();
    // Closes the bubble and ends the event, whatever its kind.
    void endEvent();

    const Data_club_user_event& event() const { return *_event; }
    const Data_user_event& kind() const;
    // Returns the name of the event's kind.
    const QString& sName() const;
    // Returns one of the event's values, by its key.
    Value eventValue(const QString& sKey) const;
    const QList<Ref<Data_reward>>& rewards() const;
    // Whether the element stands in a bubble, and not in the log.
    bool bIsInBubble() const { return _bInBubble; }

private:
    void makeRoom();
    void buildCollectButton();
    void buildDontShowBox();
    void onCollected();
    void onRefused();

    const Ref<Data_club_user_event> _event;
    const bool _bInBubble;
    bool _bIsDone = false;
    Ref<GUITextHtml> _textHeader;
    Ref<GUI_KQ_CheckBox> _cbDontShow;
    Ref<GUI_KQ_Button> _btnCollect;
    PendingWrite _collecting;
};

#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingRead.h"
#include "core/ui/elements/GUIElement.h"

// The read by which a panel or a list gets its content, in one member of its class. A circle turns while it loads, a
// text says when there is nothing, and after a refusal there is a button that reads again, as does the screen when the
// player comes back to it. What he saw before stays:
//
//     PanelRead _read{this};
//     _read.start([=] { return league.request(); }, {this, &GUILeagueList::onClubs});
//
// onClubs() calls _read.empty() when there is nobody to show.
class PanelRead {
public:
    using Request = std::function<Ref<RPCRequest>()>;
    using Again = std::function<void()>;

    explicit PanelRead(GUIElement* panel = nullptr) : _panel(panel) {}
    PanelRead(const PanelRead&) = delete;
    PanelRead& operator=(const PanelRead&) = delete;
    // Names the panel, where it is made later than this object: in the build() of its owner.
    void panel(GUIElement* panel);

    // Starts a read, and drops the one before it. The request is made anew each time that the player tries again.
    // onFailure hears of a refusal too, for what else has waited.
    void start(const Request& request, const ResponseCallback& onResult, const ResponseCallback& onFailure = {},
               const QString& sLoading = {});
    void drop() { _call.drop(); }
    bool isRunning() const { return _call.isRunning(); }

    // The four functions below show the states of something that another object reads: it is on its way, it is there,
    // it holds nothing, or it did not come.
    void waits();
    void ends();
    void empty(const QString& sLocaId = u"text_info_nodata"_s);
    void fails(const Again& again, const DataVect* reason = nullptr);

private:
    // Reads what was refused, if anything was.
    void tryAgain();
    void showNote(const QString& sText);
    void closeNote();
    Sprite* ground() const;

    Weak<GUIElement> _panel;
    // The listeners of this read: they end with it, though the panel may live on.
    const Ref<Object> _listener = make<Object>();
    ScreenBus _bus;
    PendingRead _call;
    Ref<GUIElement> _note;
    Again _again;
    bool _bHearsOfArrival = false;
    // Whether the panel shows something, which a note must then leave to be seen.
    bool _bHasContent = false;
};

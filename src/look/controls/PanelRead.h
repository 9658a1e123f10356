#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingRead.h"
#include "core/ui/elements/GUIElement.h"

// Reads what a panel or a list shows, and tells the player there how it goes. While it loads, a circle turns. If there
// is nothing to show, a text says so. After a refusal there is a button that reads again; coming back to the screen
// does the same. What the player saw before stays. The panel's class has it as a member:
//
//     PanelRead _read{this};
//     _read.start([=] { return LeagueGateway::clubs(league); }, {this, &GUILeagueListMaster::onAnswer});
//
// onAnswer(const Ref<DataVect>& rows) calls _read.showEmpty() when there is nobody to show.
class PanelRead {
public:
    using Request = std::function<Ref<RPCRequest>()>;
    using Again = std::function<void()>;

    explicit PanelRead(GUIElement* panel = nullptr) : _panel(panel) {}
    PanelRead(const PanelRead&) = delete;
    PanelRead& operator=(const PanelRead&) = delete;
    // Sets the panel, for an owner who makes it in his build(), and so later than this object.
    void panel(GUIElement* panel);

    // Starts a read, and drops the one before it. The request is made anew each time that the player tries again. The
    // panel tells of a refusal by itself: onFailure is for what else the owner has to do then.
    void start(const Request& request, const ResponseCallback& onResult, const ResponseCallback& onFailure = {},
               const QString& sLoading = {});
    void drop() { _call.drop(); }
    bool isRunning() const { return _call.isRunning(); }
    // Whether the panel shows that it loads. That may be more than this read: see showLoading().
    bool isLoading() const { return _bIsLoading; }
    // Whether the last read has failed. Then the panel shows an older answer, or none, until the player tries again.
    bool hasFailed() const { return bool(_again); }

    // These functions show on the panel how a read goes: it is on its way, its answer is there, the answer holds
    // nothing, or the read has failed. start() calls them by itself, except for showEmpty(). Where another object
    // reads what the panel shows, the owner calls them.
    void showLoading();
    void showContent();
    void showEmpty(const QString& sLocaId = u"text_info_nodata"_s);
    void showFailure(const Again& again, const DataVect* reason = nullptr);

private:
    // Reads again what has failed, if anything has.
    void tryAgain();
    // Shows a text with the button that tries again.
    void showNote(const QString& sText);
    void closeNote();
    Sprite* noteParent() const;

    Weak<GUIElement> _panel;
    // The object that carries the listeners of this read: they end with it, though the panel may live on.
    const Ref<Object> _listener = make<Object>();
    ScreenBus _bus;
    PendingRead _call;
    Ref<GUIElement> _note;
    Again _again;
    bool _bIsLoading = false;
    bool _bHearsOfArrival = false;
    // Whether the panel shows something. Then a note lies at its lower edge, and not in the middle.
    bool _bHasContent = false;
};

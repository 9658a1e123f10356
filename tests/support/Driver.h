#pragma once

#include "runtime/display/Node.h"
#include "runtime/time/Clock.h"
#include "runtime/window/Frames.h"
#include "support/PhoneKeyboard.h"

#include <QWidget>

#include <functional>
#include <variant>

// Plays the client as a finger would, on a stage without a window and under a clock that moves only when it is wound:
//
//     Driver driver(startGame);
//     driver.tap(u"Squad"_s);
//     driver.drag(u"Miller"_s, u"Bench"_s);
//     EXPECT_TRUE(driver.sees(u"The line-up was saved."_s));
//     driver.shot(u"squad"_s);
//
// An error that the client reports meanwhile fails the test, unless expectErrors() lets it pass.
class Driver {
public:
    // The place for the finger: a text to be read on the stage or a node's name, a node, or a point in pixels.
    using Spot = std::variant<QString, Node*, QPointF>;

    explicit Driver(const std::function<void()>& start = {}, const QSize& screen = {1280, 720});
    ~Driver();

    // Returns the node with that text or name, or else one whose text contains it; of several the front one. A test that
    // finds nothing for half a minute of the wound clock ends.
    Ref<Node> find(const QString& textOrName);
    bool sees(const QString& textOrName) const;
    QPointF placeOf(const Spot& spot);
    // Returns all elements of a class that are shown, also in one another, from back to front:
    // parts<GUIButton>(window).
    template <class T>
    std::vector<Ref<T>> parts(Node* within = nullptr) const
    {
        std::vector<Ref<T>> found;
        for (const Ref<Node>& node : shownNodes(within)) {
            if (T* const part = as<T>(node))
                found.emplace_back(part);
        }
        return found;
    }

    void tap(const Spot& spot);
    // Taps at once. The client ignores that if something has just come up there, for which tap() waits.
    void tapAtOnce(const QPointF& place);
    void hold(const Spot& spot, double seconds);
    // Moves the finger from one place to the other, slowly enough to be no swipe.
    void drag(const Spot& from, const Spot& to);
    // Swipes by steps, each a sixth of the screen's height. To the right and down they are positive.
    void swipe(const Spot& from, int stepX, int stepY = 0);
    // Types into the native field that has the focus, with the keyboard of a phone, or else as keys of the stage; a line
    // feed is the return key, and "\b" deletes the last letter.
    void type(const QString& text);

    // Changes the size of the screen, as when the player turns his phone or pulls at the window.
    void resize(const QSize& screen);

    void wait(double seconds);
    // Winds the clock until the condition holds. Returns whether it came true in that time.
    bool waitFor(const std::function<bool()>& condition, double seconds = 30);

    // Writes what the player sees to "name.png" in the folder that the variable KQ_SHOTS names.
    void shot(const QString& name);
    QImage picture();

    // Returns how many calls the server answers only once the clock has moved on, as over a slow connection. For all
    // other answers the clock waits.
    std::function<int()> slowAnswers = [] { return 0; };

    // Lets errors with these words in them pass.
    void expectErrors(const QString& words) { _expectedErrors = words; }

    ManualClock clock;

private:
    void awaitAnswers();
    static std::vector<Ref<Node>> shownNodes(Node* within);
    QPointF seenPlaceOf(const Spot& spot);
    void touch(const QPointF& from, const QPointF& to, double seconds, double rest = 0);

    // The widget that carries the native fields, which lie over the stage.
    QWidget _host;
    PhoneKeyboard _keyboard;
    Ref<Frames> _frames;
    QPointF _lastTouch;
    QString _expectedErrors;
};

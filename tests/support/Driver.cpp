#include "support/Driver.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/NativeTextField.h"
#include "support/Record.h"
#include "support/WaitUntil.h"

#include <QApplication>
#include <QDir>
#include <QNetworkReply>
#include <QPainter>

#include <gtest/gtest.h>

namespace {

constexpr double TapSeconds = 0.06;
// How far a finger may miss a small target, in pixels: 3 mm of a six-inch phone.
constexpr double Reach = 33;

using Match = std::function<bool(const Node&)>;

bool isInView(const Node& node) { return node.bounds(nullptr).intersects(QRectF({}, Stage::getInstance()->size())); }

// Looks for a node from front to back, among those that are shown.
Node* frontmost(Node* node, const Match& matches)
{
    if (!node->visible() || node->alpha() == 0)
        return nullptr;
    if (const auto* sprite = as<Sprite>(node)) {
        for (int i = sprite->numChildren() - 1; i >= 0; --i) {
            if (Node* found = frontmost(sprite->childAt(i), matches))
                return found;
        }
    }
    return matches(*node) && isInView(*node) ? node : nullptr;
}

Node* lookFor(const QString& textOrName)
{
    const Match ways[] = {
        [&](const Node& node) { return node.shownText() == textOrName; },
        [&](const Node& node) { return node.name() == textOrName; },
        [&](const Node& node) { return node.shownText().contains(textOrName); },
    };
    for (const Match& matches : ways) {
        if (Node* found = frontmost(Stage::getInstance(), matches))
            return found;
    }
    return nullptr;
}

QString allTexts()
{
    QStringList texts;
    // Visits all shown nodes from front to back, since none of them matches.
    frontmost(Stage::getInstance(), [&](const Node& node) {
        if (!node.shownText().isEmpty() && isInView(node))
            texts.prepend(node.shownText());
        return false;
    });
    return texts.join(u" | "_s);
}

} // namespace

Driver::Driver(const std::function<void()>& start, const QSize& screen) : _frames(make<Frames>())
{
    const ErrorHandler fail = [this](const QString& message, const QString& callChain) {
        if (_expectedErrors.isEmpty() || !message.contains(_expectedErrors))
            ADD_FAILURE() << qPrintable(message) << '\n' << qPrintable(callChain);
    };
    setErrorHandler(fail);
    // A missing column, picture or text fails the test as well.
    setLackHandler(fail);
    NativeTextField::setHost(&_host);
    _host.resize(screen);
    _host.show();
    if (start)
        start();
    resize(screen);
}

Driver::~Driver()
{
    _frames = nullptr;
    endSingles();
    setErrorHandler({});
    setLackHandler({});
}

Ref<Node> Driver::find(const QString& textOrName)
{
    if (!waitFor([&] { return sees(textOrName); }))
        throw Error(u"\""_s + textOrName + u"\" is not to be seen, only: "_s + allTexts());
    return lookFor(textOrName);
}

bool Driver::sees(const QString& textOrName) const { return lookFor(textOrName); }

QPointF Driver::placeOf(const Spot& spot)
{
    if (const auto* place = std::get_if<QPointF>(&spot))
        return *place;
    const auto* text = std::get_if<QString>(&spot);
    const Ref<Node> node = text ? find(*text) : Ref<Node>(std::get<Node*>(spot));
    return (node->bounds(nullptr) & QRectF({}, Stage::getInstance()->size())).center();
}

std::vector<Ref<Node>> Driver::shownNodes(Node* within)
{
    std::vector<Ref<Node>> nodes;
    const std::function<void(Node*)> add = [&](Node* node) {
        if (!node->visible() || node->alpha() == 0)
            return;
        nodes.emplace_back(node);
        if (const auto* const sprite = as<Sprite>(node)) {
            for (int i = 0; i < sprite->numChildren(); ++i)
                add(sprite->childAt(i));
        }
    };
    add(within ? within : Stage::getInstance());
    return nodes;
}

void Driver::resize(const QSize& screen)
{
    _host.resize(screen);
    Stage::getInstance()->fullScreenSize(screen);
    Stage::getInstance()->resize(screen);
    _frames->draw();
}

void Driver::tap(const Spot& spot) { hold(spot, TapSeconds); }

void Driver::tapAtOnce(const QPointF& place) { touch(place, place, TapSeconds); }

// Returns where to touch. If something has just come up there, waits for as long as the player reads it, since the
// client ignores quicker taps. Only a second tap in the same place comes at once, unless the test names a text for it.
QPointF Driver::seenPlaceOf(const Spot& spot)
{
    constexpr double Reading = 0.45, Near = 20;
    const QPointF place = placeOf(spot), way = place - _lastTouch;
    const bool isNamed = std::holds_alternative<QString>(spot), isSecondTap = std::hypot(way.x(), way.y()) <= Near;
    if ((isSecondTap && !isNamed) || Pointer::getInstance()->reaches(place))
        return place;
    wait(Reading);
    return placeOf(spot);
}

void Driver::hold(const Spot& spot, double seconds)
{
    const QPointF place = seenPlaceOf(spot);
    touch(place, place, seconds);
}

void Driver::drag(const Spot& from, const Spot& to)
{
    const QPointF start = seenPlaceOf(from);
    // A finger that rests before it lets go neither swipes nor flicks.
    touch(start, placeOf(to), 0.5, 0.3);
}

void Driver::swipe(const Spot& from, int stepX, int stepY)
{
    const QPointF start = placeOf(from);
    touch(start, start + QPointF(stepX, stepY) * Stage::getInstance()->size().height() / 6, 0.1);
}

void Driver::touch(const QPointF& from, const QPointF& to, double seconds, double rest)
{
    constexpr int Steps = 5;
    // "make compare" plays the tests with two versions, and compares what they have written down.
    record::write(u"finger at %1,%2"_s.arg(std::lround(from.x())).arg(std::lround(from.y())) +
                  (from == to ? QString() : u" to %1,%2"_s.arg(std::lround(to.x())).arg(std::lround(to.y()))));
    _lastTouch = from;
    Pointer* pointer = Pointer::getInstance();
    pointer->press(from, Qt::NoModifier, Reach);
    for (int step = 1; step <= Steps; ++step) {
        wait(seconds / Steps);
        if (to != from)
            pointer->move(from + (to - from) * step / Steps);
    }
    wait(rest);
    pointer->release(to);
    pointer->leave();
    wait(TapSeconds);
}

void Driver::type(const QString& text)
{
    record::write(u"types "_s + text);
    for (const QChar character : text) {
        const bool isReturn = character == u'\n';
        const int key = isReturn               ? int(Qt::Key_Return)
                        : character == u'\t'   ? int(Qt::Key_Tab)
                        : character == u'\b'   ? int(Qt::Key_Backspace)
                        : character == u'\x1b' ? int(Qt::Key_Escape)
                                               : character.toUpper().unicode();
        const QString typed = isReturn ? u"\r"_s : QString(character);
        QWidget* field = _host.focusWidget();
        if (field && field != &_host) {
            _keyboard.type(field, key, typed);
        } else {
            sendKey({KeyEvent::KEY_DOWN, key, typed, Qt::NoModifier});
            sendKey({KeyEvent::KEY_UP, key, typed, Qt::NoModifier});
        }
    }
    wait(TapSeconds);
}

// Waits until the client has every answer that is not held back on purpose. That takes real time, while the wound clock
// stands still.
void Driver::awaitAnswers()
{
    constexpr int Minute = 60'000;
    const auto expected = [] {
        QList<QNetworkReply*> replies = qApp->findChildren<QNetworkReply*>();
        replies.removeIf([](const QNetworkReply* reply) { return reply->isFinished(); });
        return replies;
    };
    QCoreApplication::processEvents();
    if (!waitUntil([&] { return slowAnswers() == expected().size(); }, Minute)) {
        QStringList calls;
        for (const QNetworkReply* reply : expected())
            calls.append(reply->url().toString());
        throw Error(u"For a minute the client has waited for %1 answers, while the host owes %2: %3"_s.arg(calls.size())
                        .arg(slowAnswers())
                        .arg(calls.join(u' ')));
    }
    QCoreApplication::processEvents();
}

void Driver::wait(double seconds)
{
    waitFor([] { return false; }, seconds);
}

bool Driver::waitFor(const std::function<bool()>& condition, double seconds)
{
    const double end = clock.elapsedTime() + seconds * 1000;
    while (true) {
        awaitAnswers();
        const bool isTrue = condition();
        const double left = end - clock.elapsedTime();
        if (isTrue || left <= 0) {
            record::look();
            return isTrue;
        }
        clock.advance(std::min(left, 1000 / 30.0));
    }
}

QImage Driver::picture()
{
    _frames->draw();
    QImage picture = Stage::getInstance()->picture();
    QPainter painter(&picture);
    _host.render(&painter, {}, {}, QWidget::DrawChildren);
    return picture;
}

void Driver::shot(const QString& name)
{
    // "##" is left where a variable has got no value, or a code has no text.
    EXPECT_FALSE(sees(u"##"_s)) << qPrintable(name);
    const QDir folder(qEnvironmentVariable("KQ_SHOTS"));
    folder.mkpath(u"."_s);
    const QString file = folder.filePath(name + u".png"_s);
    EXPECT_TRUE(picture().save(file)) << "No picture could be written to " << qPrintable(file);
}

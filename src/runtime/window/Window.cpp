#include "runtime/window/Window.h"

#include "runtime/base/Error.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/NativeTextField.h"
#include "runtime/window/Application.h"
#include "runtime/window/Device.h"

#include <QApplication>
#include <QInputMethod>
#include <QMouseEvent>
#include <QPainter>
#include <QScreen>
#include <QTouchEvent>
#include <QWindow>

namespace {

#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
constexpr bool OnPhone = true;
#else
constexpr bool OnPhone = false;
#endif

// Whether the key is Back, which is Escape on a desktop.
bool isBack(const QKeyEvent& event) { return event.key() == Qt::Key_Back || event.key() == Qt::Key_Escape; }

// The angle that Qt gives for one notch of a wheel.
constexpr double WheelNotch = 120;

QRect scaled(const QRect& rect, double factor)
{
    return QRectF(QPointF(rect.topLeft()) * factor, QSizeF(rect.size()) * factor).toAlignedRect();
}

// Returns how far from a target a finger may come down, in pixels. Some screens do not know how large they are.
double reachOfFinger()
{
    constexpr double Millimetres = 3, Inch = 25.4, LargestShare = 1.0 / 16;
    return std::min(Millimetres / Inch * dotsPerInch(), Stage::getInstance()->size().height() * LargestShare);
}

// Returns by how many degrees the device is turned from how it is usually held.
int turnOf(const QScreen& screen, Qt::ScreenOrientation orientation)
{
    return screen.angleBetween(screen.nativeOrientation(), orientation);
}

} // namespace

Window::Window(const QSize& desktopSize)
    : _frames(make<Frames>([this](const QRegion& changed) { showChanged(changed); })),
      _ratio(devicePixelRatio()),
      _turned(turnOf(*screen(), screen()->orientation()))
{
    setAttribute(Qt::WA_OpaquePaintEvent);
    setAttribute(Qt::WA_AcceptTouchEvents);
    setMouseTracking(true);
    setFocusPolicy(Qt::StrongFocus);
    NativeTextField::setHost(this);
    connect(qApp, &QGuiApplication::applicationStateChanged, this, &Window::onStateChanged);
    connect(screen(), &QScreen::orientationChanged, this, &Window::onTurned);
    if (OnPhone)
        showFullScreen();
    else {
        resize(desktopSize);
        show();
    }
}

bool Window::event(QEvent* event)
{
    bool isHandled = false;
    guard([&] {
        switch (event->type()) {
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
        case QEvent::TouchCancel:
            isHandled = touch(static_cast<const QTouchEvent&>(*event));
            event->setAccepted(isHandled);
            break;
        default:
            isHandled = QWidget::event(event);
        }
        // Nobody tells of a resize when only the pixels in the window become more or fewer, as on another screen.
        if (devicePixelRatio() != _ratio)
            fitStage();
        const Qt::CursorShape shape = Pointer::getInstance()->cursorShape();
        if (cursor().shape() != shape)
            setCursor(shape);
    });
    return isHandled;
}

void Window::paintEvent(QPaintEvent* event)
{
    const QImage& picture = Stage::getInstance()->picture();
    const double ratio = devicePixelRatio();
    QPainter painter(this);
    painter.scale(1 / ratio, 1 / ratio);
    for (const QRect& rect : event->region()) {
        const QRect pixels = scaled(rect, ratio);
        painter.drawImage(pixels.topLeft(), picture, pixels);
    }
}

void Window::showChanged(const QRegion& pixels)
{
    for (const QRect& rect : pixels)
        update(scaled(rect, 1 / devicePixelRatio()));
}

void Window::resizeEvent(QResizeEvent*) { fitStage(); }

void Window::fitStage()
{
    _ratio = devicePixelRatio();
    Stage* stage = Stage::getInstance();
    const QSize pixels = size() * _ratio;
    // The game takes an upright window that fills the screen for a phone about to turn, and is laid out for that. A
    // desktop's never turns, so it must not count as one that fills the screen.
    stage->fullScreenSize(OnPhone ? screen()->size() * _ratio : QSize());
    stage->resize(pixels);
    _frames->draw();
}

void Window::mousePressEvent(QMouseEvent* event)
{
    if (event->button() == Qt::LeftButton)
        Pointer::getInstance()->press(toStage(event->position()), event->modifiers());
}

void Window::mouseMoveEvent(QMouseEvent* event)
{
    Pointer::getInstance()->move(toStage(event->position()), event->modifiers());
}

void Window::mouseReleaseEvent(QMouseEvent* event)
{
    if (event->button() == Qt::LeftButton)
        Pointer::getInstance()->release(toStage(event->position()), event->modifiers());
}

void Window::leaveEvent(QEvent*) { Pointer::getInstance()->leave(); }

void Window::wheelEvent(QWheelEvent* event)
{
    _wheelRest += event->angleDelta().y() / WheelNotch * QApplication::wheelScrollLines();
    const int steps = int(_wheelRest);
    _wheelRest -= steps;
    if (steps != 0)
        Pointer::getInstance()->wheel(toStage(event->position()), steps, event->modifiers());
}

void Window::keyPressEvent(QKeyEvent* event)
{
    // Accepts the Back key, which would otherwise end the client.
    if (isBack(*event))
        return event->accept();
    if (!isTyping())
        sendKey({KeyEvent::KEY_DOWN, event->key(), event->text(), event->modifiers()});
    // Leaves the key to the system, which has uses for keys as well.
    event->ignore();
}

void Window::keyReleaseEvent(QKeyEvent* event)
{
    if (isBack(*event)) {
        event->accept();
        if (!event->isAutoRepeat())
            Application::getInstance()->dispatchEvent(Event(Application::BACK));
        return;
    }
    if (!isTyping() && !event->isAutoRepeat())
        sendKey({KeyEvent::KEY_UP, event->key(), event->text(), event->modifiers()});
    event->ignore();
}

bool Window::isTyping() const { return focusWidget() && focusWidget() != this; }

void Window::cancelTouch()
{
    Pointer* const pointer = Pointer::getInstance();
    pointer->cancel();
    // Unlike a mouse, a finger that is gone lies on nothing.
    if (std::exchange(_finger, -1) != -1)
        pointer->leave();
}

bool Window::touch(const QTouchEvent& event)
{
    // Refuses a touch on a native field, so that it reaches the field as a mouse.
    if (event.type() == QEvent::TouchBegin && childAt(mapFromGlobal(event.points().first().globalPosition()).toPoint()))
        return false;
    Pointer* pointer = Pointer::getInstance();
    if (event.type() == QEvent::TouchCancel) {
        cancelTouch();
        return true;
    }
    for (const QEventPoint& point : event.points()) {
        if (_finger == -1 && point.state() == QEventPoint::Pressed) {
            _finger = point.id();
            pointer->press(toStage(point.position()), event.modifiers(), reachOfFinger());
        } else if (point.id() != _finger) {
            continue;
        } else if (point.state() == QEventPoint::Updated) {
            pointer->move(toStage(point.position()), event.modifiers());
        } else if (point.state() == QEventPoint::Released) {
            _finger = -1;
            pointer->release(toStage(point.position()), event.modifiers());
            // Unlike a mouse, a lifted finger lies on nothing.
            pointer->leave();
        }
    }
    return true;
}

void Window::onStateChanged(Qt::ApplicationState state)
{
    if (state != Qt::ApplicationActive) {
        cancelTouch();
        // Asks the phone's keyboard for the word that is not finished yet, which it holds back.
        QGuiApplication::inputMethod()->commit();
    }
    Application::getInstance()->state(state);
    // Goes on with the frame rate that belongs to the new state.
    _frames->draw();
}

void Window::onTurned(Qt::ScreenOrientation orientation)
{
    const int turned = turnOf(*screen(), orientation);
    // The game hears of the turn first, and refuses it if it is into portrait.
    if (turned == _turned || !Application::getInstance()->dispatchEvent(OrientationEvent(_turned, turned)))
        return;
    _turned = turned;
    // Tells the system which way up the picture is now, for what it shows over it.
    windowHandle()->reportContentOrientationChange(orientation);
}

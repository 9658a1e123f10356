#pragma once

#include "runtime/window/Frames.h"

#include <QWidget>

class QTouchEvent;

// The window in which the game is seen and played: shows the stage's picture and tells the stage what fingers, mouse
// and keys do. A phone's whole screen, or a window on a desktop. Only a NativeTextField lies over the stage as a
// widget, and keeps its input.
class Window : public QWidget {
public:
    // Opens the window: with this size, in units of the desktop, or on a phone over the whole screen.
    explicit Window(const QSize& desktopSize);

protected:
    bool event(QEvent* event) override;
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void leaveEvent(QEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void keyReleaseEvent(QKeyEvent* event) override;

private:
    // Handles a touch. Returns false if it is for a native field, and not for the stage.
    bool touch(const QTouchEvent& event);
    // Whether the player types in a native field. Keys that it does not use arrive here as well, and are not for the
    // stage.
    bool isTyping() const;
    // Turns a place from the widget's own units, which are larger on fine screens, into pixels of the stage.
    QPointF toStage(const QPointF& place) const { return place * devicePixelRatio(); }
    // Gives the stage as many pixels as the window has.
    void fitStage();
    void onStateChanged(Qt::ApplicationState state);
    void onTurned(Qt::ScreenOrientation orientation);
    // Shows what has changed in the stage, in its pixels.
    void showChanged(const QRegion& pixels);
    // Ends a touch that the system takes away.
    void cancelTouch();

    // Draws the stage frame by frame, and calls showChanged().
    Ref<Frames> _frames;
    // The finger that plays; others are ignored. -1 for none.
    int _finger = -1;
    // How far the wheel has turned towards the next step: fine wheels tell of less than one.
    double _wheelRest = 0;
    // The pixels to each of the widget's own units for which the stage was fitted.
    double _ratio;
    // The degrees by which the device is turned from how it is usually held. A turn that the game has refused does not
    // count.
    int _turned;
};

#pragma once

#include <QWidget>

// The widget that covers the stage and carries what the device draws itself: text fields and dialogs.
class NativeHost : public QWidget {
public:
    NativeHost();
    ~NativeHost() override;

    // None while the stage is shown nowhere.
    static NativeHost* current();

    // From pixels of the stage to the widget's own units, which differ on fine screens.
    QRectF fromStage(const QRectF& area) const;
    QPointF toStage(const QPointF& place) const { return place * devicePixelRatio(); }
};

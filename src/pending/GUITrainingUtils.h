#pragma once

// What others ask of the training day.
class GUITrainingUtils {
public:
    // The hour, on the device's clock, at which a session begins; sessions count from 0.
    static int getTrainingSessionStartTime(int nSession);
};

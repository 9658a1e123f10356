#pragma once

// Runs the real client on the event loop of a phone. Its player logs in, plans three days of training and goes home.
int runPhoneClient(int argc, char** argv);

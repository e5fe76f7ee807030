#include "ui/UIManager.h"

// Holds the taps back while a shop waits for an answer. It shows nothing of its own, and goods here are granted at the tap.
class NetLoading : public PopWindow {};
REGISTER_WINDOW(NetLoading)

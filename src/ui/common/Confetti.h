#pragma once

class UiObject;

// Paper snippets that burst from the middle of something worth a feast, and rain down.
void ThrowConfetti(const UiObject* from, int count = 44);

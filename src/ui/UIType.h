#pragma once

// Kinds of windows; each lies in a band of its own above the ones before.
enum class UIType { Base = 0, Normal = 1, Pop = 2, Tip = 3, Top = 4, Bg = 5, Click = 6 };

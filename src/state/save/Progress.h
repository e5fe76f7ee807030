#pragma once

class LocalUser;

// Whether a copy of a save has anything lasting that the other lacks. Of two copies each may be further.
bool IsFurther(const LocalUser& copy, const LocalUser& than);

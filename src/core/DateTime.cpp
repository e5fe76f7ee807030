/*
 * Converts between ticks, Unix seconds, local calendar parts and text. Ticks count in UTC from
 * year 1, so each way through the C library shifts by UnixStart. Local time goes through
 * localtime_r and mktime, which apply the player's time zone. The smallest and largest values
 * stand for themselves and skip the zone, so that they survive being written and read.
 */
#include "core/DateTime.h"
#include "core/Clock.h"
#include <cmath>
#include <cstdio>
#include <ctime>

static constexpr int64_t UnixStart = 62'135'596'800; // seconds from year 1 to 1970
static constexpr int64_t MaxTicks = 3'155'378'975'999'999'999;

DateTime DateTime::max() { return {MaxTicks}; }
DateTime DateTime::now() { return Clock::now(); }

static int64_t saturate(double ticks) {
    // Written as a negation so that NaN gives 0 too.
    if (!(ticks > 0)) return 0;
    return ticks >= double(MaxTicks) ? MaxTicks : int64_t(ticks);
}

DateTime DateTime::fromUnix(double seconds) {
    // Rounding down keeps the fraction positive before 1970 as well: -0.5 becomes -1 and 0.5.
    double whole = std::floor(seconds);
    if (std::abs(whole) > 1e12) return seconds > 0 ? max() : min();
    return {(int64_t(whole) + UnixStart) * PerSecond + int64_t(std::llround((seconds - whole) * 1e6)) * 10};
}

double DateTime::unix() const { return double(ticks - UnixStart * PerSecond) / PerSecond; }

DateTime DateTime::addSeconds(double seconds) const {
    if (std::isnan(seconds)) return *this;
    double change = seconds * PerSecond;
    // Checked before llround, whose result must fit into 64 bits; infinity ends here too.
    if (std::abs(change) > 9e18) return change > 0 ? max() : min();
    int64_t sum;
    // The sum can overflow even when the change fits; the sign of the change tells which end was
    // passed.
    if (__builtin_add_overflow(ticks, int64_t(std::llround(change)), &sum)) return change > 0 ? max() : min();
    return {sum < 0 ? 0 : sum > MaxTicks ? MaxTicks : sum};
}

static time_t unixSeconds(DateTime t) { return t.ticks / DateTime::PerSecond - UnixStart; }

static tm localParts(DateTime t) {
    time_t s = unixSeconds(t);
    tm parts{};
    localtime_r(&s, &parts);
    return parts;
}

LocalTime localTime(DateTime time) {
    // "Never" must not be shifted by a time zone, so it gives the default parts.
    if (time.isMin()) return {};
    tm p = localParts(time);
    return {p.tm_year + 1900, p.tm_mon + 1, p.tm_mday, p.tm_hour, p.tm_min, p.tm_sec, p.tm_wday};
}

DateTime DateTime::local(int year, int month, int day, int hour, int minute, int second) {
    tm p{};
    p.tm_year = year - 1900, p.tm_mon = month - 1, p.tm_mday = day;
    // -1 lets mktime find out whether summer time applies on that day.
    p.tm_hour = hour, p.tm_min = minute, p.tm_sec = second, p.tm_isdst = -1;
    return {saturate((double(mktime(&p)) + UnixStart) * PerSecond)};
}

DateTime DateTime::addDays(int days) const {
    if (isMin()) return *this;
    LocalTime t = localTime(*this);
    // The day may run past the month, as mktime carries it over: January 31 plus 1 becomes January
    // 32, which is February 1.
    DateTime moved = local(t.year, t.month, t.day + days, t.hour, t.minute, t.second);
    // The calendar parts hold whole seconds only, so the fraction is put back here.
    moved.ticks += ticks % PerSecond;
    return moved;
}

std::string DateTime::toText() const {
    if (isMin()) return "0001-01-01T00:00:00";
    if (ticks >= MaxTicks) return "9999-12-31T23:59:59.9999999";
    tm p = localParts(*this);
    char text[64];
    int n = snprintf(text, sizeof text, "%04d-%02d-%02dT%02d:%02d:%02d", p.tm_year + 1900, p.tm_mon + 1, p.tm_mday, p.tm_hour,
                     p.tm_min, p.tm_sec);
    // Half a second is 5,000,000 ticks, written ".5000000" and cut to ".5". The cutting stops in
    // time because the fraction isn't zero.
    if (int fraction = int(ticks % PerSecond)) {
        n += snprintf(text + n, sizeof text - n, ".%07d", fraction);
        while (text[n - 1] == '0') n--;
    }
    // The sign is kept apart so that both parts print as positive: -210 minutes become "-03:30".
    int offset = int(p.tm_gmtoff / 60), distance = std::abs(offset);
    snprintf(text + n, sizeof text - n, "%c%02d:%02d", offset < 0 ? '-' : '+', distance / 60, distance % 60);
    return text;
}

// On false, `out` is left as it was.
bool DateTime::parse(const std::string& text, DateTime& out) {
    int y, mo, d, h = 0, mi = 0, s = 0, used = 0;
    char separator;
    if (sscanf(text.c_str(), "%d-%d-%d%n", &y, &mo, &d, &used) != 3 &&
        sscanf(text.c_str(), "%d/%d/%d%n", &y, &mo, &d, &used) != 3)
        return false;
    if (y < 1 || y > 9999 || mo < 1 || mo > 12 || d < 1 || d > 31) return false;
    const char* rest = text.c_str() + used;
    if (*rest) {
        if (sscanf(rest, "%c%d:%d%n", &separator, &h, &mi, &used) != 3) return false;
        rest += used;
        if (sscanf(rest, ":%d%n", &s, &used) == 1) rest += used;
        if (h < 0 || h > 24 || mi < 0 || mi > 59 || s < 0 || s > 60) return false;
    }
    int64_t fraction = 0;
    if (*rest == '.') {
        // Each digit is worth a tenth of the one before: ".25" gives 2,000,000 + 500,000 ticks.
        // After seven digits the unit is 0, so further ones are read but add nothing.
        int64_t unit = PerSecond / 10;
        for (rest++; *rest >= '0' && *rest <= '9'; rest++, unit /= 10) fraction += (*rest - '0') * unit;
    }
    if (y == 9999) return out = max(), true;
    int oh = 0, om = 0;
    char sign = 0;
    tm p{};
    p.tm_year = y - 1900, p.tm_mon = mo - 1, p.tm_mday = d, p.tm_hour = h, p.tm_min = mi, p.tm_sec = s;
    int64_t seconds;
    if (*rest == 'Z') {
        seconds = timegm(&p);
    } else if (sscanf(rest, "%c%2d:%2d", &sign, &oh, &om) == 3 && (sign == '+' || sign == '-') && oh < 24) {
        // A clock with a positive offset is ahead of UTC, so the offset is taken off: 12:00+02:00
        // is 10:00 UTC.
        seconds = timegm(&p) - (sign == '-' ? -1 : 1) * (oh * 3600 + om * 60);
    } else if (y <= 1) {
        return out = min(), true;
    } else {
        p.tm_isdst = -1;
        seconds = mktime(&p);
    }
    int64_t ticks = (seconds + UnixStart) * PerSecond + fraction;
    out = {ticks < 0 ? 0 : ticks};
    return true;
}

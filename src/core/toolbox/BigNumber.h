#pragma once
#include <compare>
#include <string>

// An amount beyond what a double holds: Value() times ten to the power of Length(). Never below 0.
class BigNumber {
public:
    BigNumber(double value = 0, int length = 0);
    explicit BigNumber(const std::string& text); // "1.5e400" or "1500"; 0 when it is no number

    double Value() const { return mantissa; } // from 1 to below 10, or 0
    int Length() const { return power; }
    std::string Tiny() const; // "1.5K", "15ey"

    // What is more than ten powers smaller changes nothing.
    BigNumber operator+(const BigNumber& other) const;
    BigNumber operator-(const BigNumber& other) const;
    BigNumber operator*(double factor) const;
    BigNumber operator/(double divisor) const; // by 0: 0
    std::partial_ordering operator<=>(const BigNumber& other) const;
    bool operator==(const BigNumber&) const = default;

private:
    double ShareOf(const BigNumber& smaller) const; // its value at this one's length

    double mantissa = 0;
    int power = 0;
};

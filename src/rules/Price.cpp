/*
 * Compares the cash held of the price's type with the amount; having exactly enough will do.
 */
#include "rules/Price.h"
#include "state/goods/CompCash.h"
#include "state/save/LocalData.h"

bool Price::Affordable() const { return LocalData::GetComp<CompCash>().GetCash(type) >= amount; }

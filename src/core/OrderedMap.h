/*
 * Holds pairs in a vector and finds a key by walking it from the front, so lookups slow down as it
 * grows. New keys go to the end, and erasing keeps the others in order.
 */
#pragma once
#include <cstddef>
#include <utility>
#include <vector>

// A small map that keeps insertion order, as saved maps must.
template <class K, class V> class OrderedMap {
public:
    std::vector<std::pair<K, V>> items;

    V* find(const K& key) {
        for (auto& item : items)
            if (item.first == key) return &item.second;
        return nullptr;
    }
    const V* find(const K& key) const { return const_cast<OrderedMap*>(this)->find(key); }
    bool contains(const K& key) const { return find(key); }
    V get(const K& key, V missing = {}) const {
        auto found = find(key);
        return found ? *found : missing;
    }
    V& operator[](const K& key) {
        // A known key keeps its place; adding a new one can move the items and invalidate pointers
        // that find gave.
        if (auto found = find(key)) return *found;
        return items.emplace_back(key, V{}).second;
    }
    bool erase(const K& key) {
        return std::erase_if(items, [&](auto& item) { return item.first == key; }) > 0;
    }
    void clear() { items.clear(); }
    size_t size() const { return items.size(); }
    bool empty() const { return items.empty(); }
    auto begin() { return items.begin(); }
    auto end() { return items.end(); }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }
};

#pragma once
#include "core/DateTime.h"
#include "core/LocalText.h"
#include "core/OrderedMap.h"
#include <cstddef>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

// Plain structs that are saved, sent or read from config tables name their fields once:
//
//     struct SkinInfo {
//         int id = 0;
//         std::vector<int> parts;
//         FIELDS(SkinInfo, id, parts)
//     };
//
// and toJson(skin) / fromJson(text, skin) work. A record kept by reference, or that may be
// absent, is a Ref<T>; null members are left out of the text.
template <class T> using Ref = std::shared_ptr<T>;

struct Type;
struct Field {
    const char* name;
    size_t offset;
    const Type* type;
};
struct EnumName {
    const char* name;
    int value;
};

enum class Kind { Bool, Int, Long, Float, Double, String, Time, LocalText, Enum, List, Map, Record, Ref };

struct Type {
    Kind kind;
    const char* name = "";
    size_t size = 0;
    std::vector<Field> fields;                           // Record
    const EnumName* names = nullptr;                     // Enum, ends with a null name
    const Type* key = nullptr;                           // Map
    const Type* item = nullptr;                          // List, Map, Ref
    size_t (*count)(const void*) = nullptr;              // List, Map
    void* (*at)(const void*, size_t) = nullptr;          // List, Map: the value; Ref: the target or null
    const void* (*keyAt)(const void*, size_t) = nullptr; // Map
    void* (*add)(void*, const void* key) = nullptr;      // List, Map: new last value; Ref: new target
    void (*drop)(void*) = nullptr;                       // List, Map: takes the last value away
    void (*clear)(void*) = nullptr;

    const Field* field(const std::string& name) const; // exact, then ignoring case
};

// Names of an enumeration, needed where a saved map has it as key. In the header
//     const EnumName* enumNames(Colour);
// and in a source file
//     ENUM_NAMES(Colour, {"Red", 1}, {"Blue", 2})
inline const EnumName* enumNames(...) { return nullptr; }
#define ENUM_NAMES(E, ...)                                                                                                       \
    const EnumName* enumNames(E) {                                                                                               \
        static const EnumName list[] = {__VA_ARGS__, {nullptr, 0}};                                                              \
        return list;                                                                                                             \
    }

// The name of a member, or its number when it has none.
template <class E> std::string nameOf(E value) {
    for (auto name = enumNames(value); name && name->name; name++)
        if (name->value == int(value)) return name->name;
    return std::to_string(int(value));
}

template <class T> const Type& typeOf();

namespace record_detail {
template <class T> struct IsList : std::false_type {};
template <class T> struct IsList<std::vector<T>> : std::true_type {};
template <class T> struct IsMap : std::false_type {};
template <class K, class V> struct IsMap<OrderedMap<K, V>> : std::true_type {};
template <class T> struct IsRef : std::false_type {};
template <class T> struct IsRef<std::shared_ptr<T>> : std::true_type {};
template <class T> struct IsOptional : std::false_type {};
template <class T> struct IsOptional<std::optional<T>> : std::true_type {};

template <class T> Type make() {
    Type t{Kind::Int, "", sizeof(T)};
    if constexpr (std::is_same_v<T, bool>) t.kind = Kind::Bool;
    else if constexpr (std::is_same_v<T, int>) t.kind = Kind::Int;
    else if constexpr (std::is_same_v<T, int64_t>) t.kind = Kind::Long;
    else if constexpr (std::is_same_v<T, float>) t.kind = Kind::Float;
    else if constexpr (std::is_same_v<T, double>) t.kind = Kind::Double;
    else if constexpr (std::is_same_v<T, std::string>) t.kind = Kind::String;
    else if constexpr (std::is_same_v<T, DateTime>) t.kind = Kind::Time;
    else if constexpr (std::is_same_v<T, LocalText>) t.kind = Kind::LocalText;
    else if constexpr (std::is_enum_v<T>) {
        static_assert(sizeof(T) == sizeof(int));
        t.kind = Kind::Enum;
        t.names = enumNames(T{});
    } else if constexpr (IsList<T>::value) {
        using V = typename T::value_type;
        t.kind = Kind::List;
        t.item = &typeOf<V>();
        t.count = [](const void* p) { return static_cast<const T*>(p)->size(); };
        t.clear = [](void* p) { static_cast<T*>(p)->clear(); };
        if constexpr (!std::is_same_v<V, bool>) {
            t.at = [](const void* p, size_t i) -> void* { return const_cast<V*>(&(*static_cast<const T*>(p))[i]); };
            t.add = [](void* p, const void*) -> void* { return &static_cast<T*>(p)->emplace_back(); };
            t.drop = [](void* p) { static_cast<T*>(p)->pop_back(); };
        } // vector<bool> has no addresses: the reader and writer treat it on its own
    } else if constexpr (IsMap<T>::value) {
        using K = std::remove_cvref_t<decltype(std::declval<T>().items[0].first)>;
        using V = std::remove_cvref_t<decltype(std::declval<T>().items[0].second)>;
        t.kind = Kind::Map;
        t.key = &typeOf<K>();
        t.item = &typeOf<V>();
        t.count = [](const void* p) { return static_cast<const T*>(p)->size(); };
        t.at = [](const void* p, size_t i) -> void* { return const_cast<V*>(&static_cast<const T*>(p)->items[i].second); };
        t.keyAt = [](const void* p, size_t i) -> const void* { return &static_cast<const T*>(p)->items[i].first; };
        t.add = [](void* p, const void* key) -> void* { return &(*static_cast<T*>(p))[*static_cast<const K*>(key)]; };
        t.drop = [](void* p) { static_cast<T*>(p)->items.pop_back(); };
        t.clear = [](void* p) { static_cast<T*>(p)->clear(); };
    } else if constexpr (IsRef<T>::value) {
        t.kind = Kind::Ref;
        t.item = &typeOf<typename T::element_type>();
        t.at = [](const void* p, size_t) -> void* { return static_cast<const T*>(p)->get(); };
        t.add = [](void* p, const void*) -> void* {
            *static_cast<T*>(p) = std::make_shared<typename T::element_type>();
            return static_cast<T*>(p)->get();
        };
        t.clear = [](void* p) { static_cast<T*>(p)->reset(); };
    } else if constexpr (IsOptional<T>::value) {
        t.kind = Kind::Ref;
        t.item = &typeOf<typename T::value_type>();
        t.at = [](const void* p, size_t) -> void* {
            auto& value = *static_cast<T*>(const_cast<void*>(p));
            return value ? &*value : nullptr;
        };
        t.add = [](void* p, const void*) -> void* { return &static_cast<T*>(p)->emplace(); };
        t.clear = [](void* p) { static_cast<T*>(p)->reset(); };
    } else static_assert(sizeof(T) == 0, "no FIELDS and no known type");
    return t;
}
} // namespace record_detail

template <class T> [[gnu::noinline]] const Type& typeOf() {
    if constexpr (requires { T::describe(); }) return T::describe();
    else {
        static const Type type = record_detail::make<T>();
        return type;
    }
}

// A record that travels without its type being known on the way, like a reply on the event bus.
struct AnyRecord {
    Ref<const void> record;
    const Type* type;

    template <class T> static AnyRecord Of(T value) { return {std::make_shared<const T>(std::move(value)), &typeOf<T>()}; }
    template <class T> Ref<const T> As() const { // null when it is another one
        return type == &typeOf<T>() ? std::static_pointer_cast<const T>(record) : nullptr;
    }
};

// How FIELDS walks its names.
#define RECORD_EXPAND(...) RECORD_EXPAND4(RECORD_EXPAND4(__VA_ARGS__))
#define RECORD_EXPAND4(...) RECORD_EXPAND3(RECORD_EXPAND3(RECORD_EXPAND3(RECORD_EXPAND3(__VA_ARGS__))))
#define RECORD_EXPAND3(...) RECORD_EXPAND2(RECORD_EXPAND2(RECORD_EXPAND2(RECORD_EXPAND2(__VA_ARGS__))))
#define RECORD_EXPAND2(...) RECORD_EXPAND1(RECORD_EXPAND1(RECORD_EXPAND1(RECORD_EXPAND1(__VA_ARGS__))))
#define RECORD_EXPAND1(...) __VA_ARGS__
#define RECORD_PARENS ()
#define RECORD_EACH(...) __VA_OPT__(RECORD_EXPAND(RECORD_STEP(__VA_ARGS__)))
#define RECORD_STEP(f, ...) RECORD_FIELD(f) __VA_OPT__(RECORD_AGAIN RECORD_PARENS(__VA_ARGS__))
#define RECORD_AGAIN() RECORD_STEP
#define RECORD_FIELD(f) {#f, offsetof(Me, f), &typeOf<decltype(Me::f)>()},

// A template, so that only those who read or write a record pay for its description.
#define FIELDS(T, ...)                                                                                                           \
    template <class Me = T> [[gnu::noinline, gnu::cold]] static const ::Type& describe() {                                       \
        static const ::Type type{::Kind::Record, #T, sizeof(Me), {RECORD_EACH(__VA_ARGS__)}};                                    \
        return type;                                                                                                             \
    }
// Own fields first, then those of the base record.
#define FIELDS_OF(T, Base, ...)                                                                                                  \
    template <class Me = T> [[gnu::noinline, gnu::cold]] static const ::Type& describe() {                                       \
        static const ::Type type = withBase({::Kind::Record, #T, sizeof(Me), {RECORD_EACH(__VA_ARGS__)}}, Base::describe());     \
        return type;                                                                                                             \
    }
Type withBase(Type own, const Type& base);

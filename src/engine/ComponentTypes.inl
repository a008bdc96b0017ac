// Included by ComponentTypes.h.

namespace fields {

// What an operation's argument is kept as until the call.
template<class A> using Kept =
    std::conditional_t<std::is_same_v<std::remove_cvref_t<A>, std::string_view>, std::string, std::remove_cvref_t<A>>;

template<class F> void Set(Component& component, const ComponentField& field, const F& value)
{
    if (field.find) *static_cast<F*>(field.find(component, field.member)) = value;
    else field.set(component, field.member, &value);
}

// Reads the value now and copies it later. Records are read onto what the component has, so that keys left out keep theirs.
template<class F> ComponentField::Apply Prepare(const ComponentField& field, const Value& from, const FieldContext& context)
{
    F value{};
    if (!FieldType<F>::Read(from, value, context)) return {};
    bool names = context.AskedForObjects();
    if constexpr (Record<F>)
        if (field.find)
            return [&field, from](Component& component, const FieldContext& made) {
                FieldType<F>::Read(from, *static_cast<F*>(field.find(component, field.member)), made);
            };
    if (names)
        return [&field, from](Component& component, const FieldContext& made) {
            F value{};
            if (FieldType<F>::Read(from, value, made)) Set(component, field, value);
        };
    return [&field, value = std::move(value)](Component& component, const FieldContext&) { Set(component, field, value); };
}

template<class T> T* Found(Object& object, std::string_view name, const FieldContext& context)
{
    if constexpr (std::is_same_v<T, Object>) return &object;
    else {
        T* found = object.template Get<T>();
        if (!found && !name.ends_with("/*")) context.LacksComponent(name);
        return found;
    }
}

}

template<class T> bool FieldType<Ref<T>>::Read(const Value& from, Ref<T>& to, const FieldContext& context)
{
    std::string_view name = fields::One(from).TextView();
    std::vector<Object*> found;
    if (!context.FindObjects(name, found)) return false;
    to = found.empty() ? nullptr : fields::Found<T>(*found[0], name, context);
    return true;
}

template<class T> bool FieldType<std::vector<Ref<T>>>::Read(const Value& from, std::vector<Ref<T>>& to, const FieldContext& context)
{
    std::vector<Ref<T>> all;
    fields::ForEachItem(from, false, context, [&](const Value& item) {
        std::string_view name = item.TextView();
        std::vector<Object*> found;
        context.FindObjects(name, found);
        for (Object* object : found)
            if (T* each = fields::Found<T>(*object, name, context)) all.push_back(each);
    });
    to = std::move(all);
    return true;
}

template<class T> template<class Owner, class F>
ComponentTypes::Entry<T>& ComponentTypes::Entry<T>::Field(std::string_view name, F Owner::* member)
{
    auto find = [](Component& component, AnyMember member) -> void* { return &(static_cast<T&>(component).*member.As<F Owner::*>()); };
    AddField(*m_Type, {std::string(name), member, find, nullptr, fields::Prepare<F>});
    return *this;
}

template<class T> template<class Owner, class F>
ComponentTypes::Entry<T>& ComponentTypes::Entry<T>::Field(std::string_view name, void (Owner::*setter)(F))
{
    using Plain = fields::Kept<F>;
    auto set = [](Component& component, AnyMember member, const void* value) {
        (static_cast<T&>(component).*member.As<void (Owner::*)(F)>())(*static_cast<const Plain*>(value));
    };
    AddField(*m_Type, {std::string(name), setter, nullptr, set, fields::Prepare<Plain>});
    return *this;
}

template<class T> template<class Owner, class R>
ComponentTypes::Entry<T>& ComponentTypes::Entry<T>::Call(std::string_view name, R (Owner::*operation)())
{
    AddCall(*m_Type, name, {operation, [](Component& component, AnyMember member, std::string_view) {
        (static_cast<T&>(component).*member.As<R (Owner::*)()>())();
    }});
    return *this;
}

template<class T> template<class Owner, class R, class A>
ComponentTypes::Entry<T>& ComponentTypes::Entry<T>::Call(std::string_view name, R (Owner::*operation)(A))
{
    AddCall(*m_Type, name, {operation, [](Component& component, AnyMember member, std::string_view argument) {
        fields::Kept<A> value{};
        if (argument.empty() || FieldType<fields::Kept<A>>::Read(argument, value, FieldContext()))
            (static_cast<T&>(component).*member.As<R (Owner::*)(A)>())(value);
    }});
    return *this;
}

template<class T, class Base> ComponentTypes::Entry<T> ComponentTypes::Add(std::string_view name, std::function<void(T&)> settings)
{
    static_assert(std::is_base_of_v<Base, T>);
    ComponentType& type = New(name, ClassNumber<T>, ClassNumber<Base>);
    type.Describe<T>();
    if (settings) type.settings = [settings = std::move(settings)](Component& component) { settings(static_cast<T&>(component)); };
    return Entry<T>(type);
}

template<class T, class Base> ComponentTypes::Entry<T> ComponentTypes::Add(std::string_view name)
{
    static_assert(std::is_base_of_v<Base, T>);
    ComponentType& type = New(name, ClassNumber<T>, ClassNumber<Base>);
    type.Describe<T>();
    return Entry<T>(type);
}

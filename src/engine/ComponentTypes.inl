// Included by ComponentTypes.h.

namespace fields {

// What an operation's argument is kept as until the call.
template<class A> using Kept =
    std::conditional_t<std::is_same_v<std::remove_cvref_t<A>, std::string_view>, std::string, std::remove_cvref_t<A>>;

// Reads the value now and copies it later. Records are read onto what the component has, so that keys left out keep theirs.
template<class F, class Set> ComponentField::Apply Prepare(const Value& from, const FieldContext& context, Set set)
{
    F value{};
    if (!FieldType<F>::Read(from, value, context)) return {};
    if (context.AskedForObjects())
        return [from, set](Component& component, const FieldContext& made) {
            F value{};
            if (FieldType<F>::Read(from, value, made)) set(component, value);
        };
    return [value = std::move(value), set](Component& component, const FieldContext&) { set(component, value); };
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
    m_Type->fields.push_back({std::string(name), [member](const Value& from, const FieldContext& context) -> ComponentField::Apply {
        if constexpr (fields::Record<F>) {
            F tried{};
            if (!FieldType<F>::Read(from, tried, context)) return {};
            context.AskedForObjects();
            return [member, from](Component& component, const FieldContext& made) {
                FieldType<F>::Read(from, static_cast<T&>(component).*member, made);
            };
        } else {
            return fields::Prepare<F>(
                from, context, [member](Component& component, const F& value) { static_cast<T&>(component).*member = value; });
        }
    }});
    return *this;
}

template<class T> template<class Owner, class F>
ComponentTypes::Entry<T>& ComponentTypes::Entry<T>::Field(std::string_view name, void (Owner::*setter)(F))
{
    using Plain = fields::Kept<F>;
    m_Type->fields.push_back({std::string(name), [setter](const Value& from, const FieldContext& context) {
        return fields::Prepare<Plain>(
            from, context, [setter](Component& component, const Plain& value) { (static_cast<T&>(component).*setter)(value); });
    }});
    return *this;
}

template<class T> template<class Owner, class R>
ComponentTypes::Entry<T>& ComponentTypes::Entry<T>::Call(std::string_view name, R (Owner::*operation)())
{
    m_Type->calls[std::string(name)] = [operation](Component& component, std::string_view) { (static_cast<T&>(component).*operation)(); };
    return *this;
}

template<class T> template<class Owner, class R, class A>
ComponentTypes::Entry<T>& ComponentTypes::Entry<T>::Call(std::string_view name, R (Owner::*operation)(A))
{
    m_Type->calls[std::string(name)] = [operation](Component& component, std::string_view argument) {
        fields::Kept<A> value{};
        if (argument.empty() || FieldType<fields::Kept<A>>::Read(argument, value, FieldContext()))
            (static_cast<T&>(component).*operation)(value);
    };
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

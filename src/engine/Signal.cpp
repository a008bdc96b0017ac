#include "engine/Signal.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include "engine/Object.h"

void LogFailureOf(const Component& component) { LogFailure(component.Label()); }

bool NamedCalls::Read(const Value& from, NamedCalls& to, const FieldContext& context)
{
    if (!from.IsText()) return false;
    NamedCalls read;
    std::string text = from.Text();
    for (std::string_view rest = text; !rest.empty();) {
        auto end = rest.find(';');
        std::string_view piece = Trimmed(rest.substr(0, end));
        rest = end == rest.npos ? std::string_view{} : rest.substr(end + 1);
        if (piece.empty()) continue;
        Call call;
        if (auto open = piece.find('('); open != piece.npos) {
            if (piece.back() != ')') {
                context.Report("a call without its closing bracket: " + std::string(piece));
                continue;
            }
            call.argument = Trimmed(piece.substr(open + 1, piece.size() - open - 2));
            call.hasArgument = true;
            piece = Trimmed(piece.substr(0, open));
        }
        auto dot = piece.find('.');
        if (dot == piece.npos) {
            context.Report("a call is named Component.Operation, not " + std::string(piece));
            continue;
        }
        call.component = piece.substr(0, dot);
        call.name = piece.substr(dot + 1);
        const ComponentType* type = TheApp().types.Find(call.component);
        if (!type) {
            context.Report("no component is called " + call.component);
            continue;
        }
        if (!type->FindCall(call.name)) {
            context.Report(call.component + " has no operation " + call.name);
            continue;
        }
        read.m_Calls.push_back(std::move(call));
    }
    to = std::move(read);
    return true;
}

void NamedCalls::Run(Component& source, std::string_view told) const { Run(source.object(), told); }

void NamedCalls::Run(Object& first, std::string_view told) const
{
    Ref<Object> alive = first;
    for (const Call& call : std::vector(m_Calls)) {
        Component* target = nullptr;
        for (Object* o = alive.Get(); o && !target; o = o->Parent())
            for (Component* c : o->Components())
                if (c->Type().Is(call.component)) {
                    target = c;
                    break;
                }
        if (!target) continue;
        if (const auto* operation = target->Type().FindCall(call.name))
            RunGuarded(*target, [&] { (*operation)(*target, call.hasArgument ? call.argument : told); });
    }
}

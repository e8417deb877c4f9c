using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Turns what a content file says into the types of the members that it is meant for. A mistake is an error line that says where; the rest is read all the same.</summary>
sealed class ValueReader(string where)
{
    public void Fill(object thing, JObject values)
    {
        foreach ((string name, JToken? value) in values)
            Try(name, value!, () =>
            {
                Member member = Member.Of(thing.GetType(), name) ?? throw new FormatException($"{thing.GetType().Name} has no such public field or settable property.");
                member.Set(thing, Read(value!, member.Type));
            });
    }

    public void Try(string name, JToken at, Action what)
    {
        try { what(); }
        catch (Exception e) { EngineLog.Error($"{where}, line {((IJsonLineInfo)at).LineNumber}: {name}: {(e as TargetInvocationException)?.InnerException?.Message ?? e.Message}"); }
    }

    public object? Read(JToken json, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return json.ToObject(type);
    }
}

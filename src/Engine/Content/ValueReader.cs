using System.Collections;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// Reads values from a content file and converts them to the types of the members they set. Logs each mistake with its line number and continues. `objects`
/// contains the objects a level file can refer to by ID.
/// </summary>
sealed class ValueReader(string file, string? context = null, IReadOnlyDictionary<string, SceneObject>? objects = null)
{
    /// <summary>Sets public fields and properties by name.</summary>
    public T Fill<T>(T target, JObject values) where T : class
    {
        Type type = target.GetType();
        Fill(values, name => (target, Member.Require(type, name)));
        return target;
    }

    public void Fill(JObject values, Func<string, (object Target, Member Member)> find)
    {
        foreach ((string name, JToken? value) in values)
            LogExceptions(value!, () =>
            {
                (object owner, Member member) = find(name);
                member.Set(owner, Read(value!, member.Type));
            });
    }

    public void ReportError(JToken token, params IEnumerable<string?> messageParts) =>
        EngineLog.Error($"{file}, line {((IJsonLineInfo)token).LineNumber}: {string.Join(": ", messageParts.Prepend(context).OfType<string>())}");

    public object? Read(JToken json, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (json.Type == JTokenType.Null)
            return null;
        if (type.IsInstanceOfType(json))
            return json;
        if (JsonFormats.All.TryGetValue(type, out Func<JToken, object>? convert))
            return convert(json);
        if (type == typeof(SceneEvent))
            return ReadEvent(json);
        if (type.IsEnum)
            return json.Type == JTokenType.String && Enum.TryParse(type, (string?)json, ignoreCase: true, out object? value)
                ? value
                : throw new FormatException($"'{json}' isn't a valid {type.Name}.");
        if (type.IsPrimitive || type == typeof(string))
            return ReadPrimitive(json, type);
        if (json is JArray list && GetItemType(type) is { } item)
            return ReadList(list, type, item);
        if (json.Type == JTokenType.String && (typeof(Destroyable).IsAssignableFrom(type) || Assets.IsAssetType(type)))
            return ReadReference((string)json!, type);
        if (json is JObject values && !HasOwnConverter(type))
            return ReadRecord(values, type);
        return json.ToObject(type);
    }

    /// <summary>Returns whether the type defines its own conversion from JSON.</summary>
    static bool HasOwnConverter(Type type) => type.IsDefined(typeof(JsonConverterAttribute)) || type.IsDefined(typeof(JsonContainerAttribute));

    /// <summary>Calls `action` and logs any exception, so that the rest of the file can still be read.</summary>
    void LogExceptions(JToken token, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            ReportError(token, token.Ancestors().OfType<JProperty>().First().Name, ((e as TargetInvocationException)?.InnerException ?? e).Message);
        }
    }

    static object ReadPrimitive(JToken json, Type type)
    {
        (JTokenType expectedType, string name) = Type.GetTypeCode(type) switch
        {
            TypeCode.String or TypeCode.Char => (JTokenType.String, "a string"),
            TypeCode.Boolean => (JTokenType.Boolean, "true or false"),
            TypeCode.Single or TypeCode.Double => (json.Type == JTokenType.Integer ? JTokenType.Integer : JTokenType.Float, "a number"),
            _ => (JTokenType.Integer, "an integer"),
        };
        return json.Type == expectedType
            ? Convert.ChangeType(((JValue)json).Value!, type, CultureInfo.InvariantCulture)
            : throw new FormatException($"{json.ToString(Formatting.None)} isn't {name}.");
    }

    object ReadList(JArray json, Type type, Type item)
    {
        var items = new ArrayList();
        foreach (JToken element in json)
            LogExceptions(element, () => items.Add(Read(element, item)));
        Array array = items.ToArray(item);
        return type.IsInstanceOfType(array) ? array : Activator.CreateInstance(type, array)!;
    }

    static Type? GetItemType(Type type) =>
        type.GetElementType() ?? type.GetInterfaces().Prepend(type)
            .FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IEnumerable<>))?.GetGenericArguments()[0];

    object ReadRecord(JObject json, Type type)
    {
        object record = Activator.CreateInstance(type, nonPublic: true)!;
        if (record is not IDictionary dictionary)
            return Fill(record, json);
        Type[] types = type.GetGenericArguments();
        foreach ((string key, JToken? value) in json)
            LogExceptions(value!, () => dictionary.Add(Read(new JValue(key), types[0])!, Read(value!, types[1])));
        return dictionary;
    }

    /// <summary>Finds an asset by path. In a level file, "#id" or "#id/child" refers to an object, or to its component of the expected type.</summary>
    object? ReadReference(string text, Type type)
    {
        if (text.StartsWith('#'))
        {
            SceneObject target = Find(text);
            return type == typeof(SceneObject)
                ? target
                : target.Components.Find(type.IsInstanceOfType) ?? throw new FormatException($"'{text}' has no {type.Name}.");
        }
        return Assets.Find(type, text, out object? asset) ? asset : throw new FormatException($"There is no {type.Name} '{text}'.");
    }

    SceneObject Find(string reference)
    {
        string[] parts = reference[1..].Split('/', 2);
        if (objects is null)
            throw new FormatException($"'{reference}': only level files can refer to objects.");
        SceneObject? target = objects.GetValueOrDefault(parts[0]);
        return (parts.Length == 1 ? target : target?.FindChild(parts[1])) ?? throw new FormatException($"There is no object '{reference}'.");
    }

    SceneEvent ReadEvent(JToken json)
    {
        var calls = new SceneEvent();
        foreach (JToken element in json as JArray ?? throw new FormatException("An event must be a list of calls."))
            LogExceptions(element, () => AddCall(calls, element is JObject call ? Fill(new ConstantCall(), call) : new() { Call = (string?)element }));
        return calls;
    }

    /// <summary>A call as written in a file: "#door/Mover.Open", or { "call": "#door/Lamp.SetLevel", "with": 0.5 }.</summary>
    sealed class ConstantCall { public string? Call; public JToken? With; }

    void AddCall(SceneEvent sceneEvent, ConstantCall definition)
    {
        if (definition.Call?.Split('/', 2) is not [['#', ..] target, var key])
            throw new FormatException($"'{definition.Call}' must look like #id/Component.Method.");
        (Component owner, string name) = Member.FindComponent(Find(target), key);
        sceneEvent.Add(owner, SceneCallAttribute.Bind(owner, name, definition.With, this)
            ?? throw new FormatException($"{owner.GetType().Name} has no [SceneCall] method '{name}' {(definition.With is null ? "without arguments" : "with one argument")}."));
    }
}

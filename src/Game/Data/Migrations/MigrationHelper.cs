using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Takes values out of the save of the game's first releases.</summary>
public static class MigrationHelper
{
    public static bool NeedsMigrationFromOld_v14_0(JObject oldData) => oldData["LastLaunchGameVersion"] is JObject;

    /// <summary>Only if the old value is of the type.</summary>
    public static void Take(this JObject data, string key, JTokenType type, JObject old, string oldKey)
    {
        if (old[oldKey] is { } value && value.Type == type)
            data[key] = value.DeepClone();
    }

    /// <summary>The old save counted ticks of local time; 0 stood for never.</summary>
    public static void TakeTicks(this JObject data, string key, JToken? ticks)
    {
        if (long.TryParse($"{ticks}", out long count) && count > 0 && count <= DateTime.MaxValue.Ticks)
            data[key] = new DateTime(count, DateTimeKind.Local).ToUniversalTime();
    }

    /// <summary>Copies of the objects in an old list, to be changed; null without such a list.</summary>
    public static IEnumerable<JObject>? TakeObjects(this JToken old, string oldKey) =>
        (old[oldKey] as JArray)?.OfType<JObject>().Select(item => (JObject)item.DeepClone());

    public static bool IsNumber(this JObject item, string key) => item[key] is { Type: JTokenType.Integer };

    /// <summary>The old save holds numbers where names stand now. False, and no change, if there is no number or none with a name.</summary>
    public static bool NameValue<T>(this JObject item, string key) where T : struct, Enum
    {
        if (!item.IsNumber(key) || !Enum.TryParse($"{item[key]}", out T value) || !Enum.IsDefined(value))
            return false;
        item[key] = $"{value}";
        return true;
    }
}

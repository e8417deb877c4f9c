using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Reads values from the save of the game's first releases.</summary>
public static class MigrationHelper
{
    public static bool NeedsMigrationFromOld_v14_0(JObject oldData) => oldData["LastLaunchGameVersion"] is JObject;

    /// <summary>Copies a value if it has the right type.</summary>
    public static void Take(this JObject data, string key, JTokenType type, JObject old, string oldKey)
    {
        if (old[oldKey] is { } value && value.Type == type)
            data[key] = value.DeepClone();
    }

    /// <summary>Copies a date. The old save has ticks in local time, and 0 stands for never.</summary>
    public static void TakeTicks(this JObject data, string key, JToken? ticks)
    {
        if (long.TryParse($"{ticks}", out long count) && count > 0 && count <= DateTime.MaxValue.Ticks)
            data[key] = new DateTime(count, DateTimeKind.Local).ToUniversalTime();
    }

    /// <summary>Returns copies of all objects in a list, or null if there is no such list.</summary>
    public static IEnumerable<JObject>? TakeObjects(this JToken old, string oldKey) =>
        (old[oldKey] as JArray)?.OfType<JObject>().Select(item => (JObject)item.DeepClone());

    public static bool IsNumber(this JObject item, string key) => item[key] is { Type: JTokenType.Integer };

    /// <summary>Replaces the number of an enum value with its name. Returns false if there is no such number.</summary>
    public static bool ReplaceNumberWithName<T>(this JObject item, string key) where T : struct, Enum
    {
        if (!item.IsNumber(key) || !Enum.TryParse($"{item[key]}", out T value) || !Enum.IsDefined(value))
            return false;
        item[key] = $"{value}";
        return true;
    }
}

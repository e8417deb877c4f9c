using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Helps to import saves from the game's earliest releases.</summary>
public static class MigrationHelper
{
    public static bool NeedsMigrationFromOld_v14_0(JObject oldData) => oldData["LastLaunchGameVersion"] is JObject;

    /// <summary>Copies a value from the old save if it has the expected type.</summary>
    public static void Take(this JObject data, string key, JTokenType type, JObject oldData, string oldKey)
    {
        if (oldData[oldKey] is { } value && value.Type == type)
            data[key] = value.DeepClone();
    }

    /// <summary>Converts a date from the old save, where dates are stored as ticks in local time and 0 means never.</summary>
    public static void TakeTicks(this JObject data, string key, JToken? ticks)
    {
        if (long.TryParse($"{ticks}", out long count) && count > 0 && count <= DateTime.MaxValue.Ticks)
            data[key] = new DateTime(count, DateTimeKind.Local).ToUniversalTime();
    }

    /// <summary>Returns copies of all objects in a list, or null if there is no such list.</summary>
    public static IEnumerable<JObject>? TakeObjects(this JToken oldData, string oldKey) =>
        (oldData[oldKey] as JArray)?.OfType<JObject>().Select(item => (JObject)item.DeepClone());

    public static bool IsNumber(this JObject item, string key) => item[key] is { Type: JTokenType.Integer };

    /// <summary>Replaces an enum value's number with its name. Returns false if the enum has no such value.</summary>
    public static bool ReplaceNumberWithName<T>(this JObject item, string key) where T : struct, Enum
    {
        if (!item.IsNumber(key) || !Enum.TryParse($"{item[key]}", out T value) || !Enum.IsDefined(value))
            return false;
        item[key] = $"{value}";
        return true;
    }
}

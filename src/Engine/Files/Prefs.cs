using System.Globalization;
using Newtonsoft.Json;

namespace Engine;

/// <summary>
/// Stores small values apart from the player's saves, so that they survive when saves are reset or deleted. They are written by <see cref="Save"/> and when the
/// program closes.
/// </summary>
public static class Prefs
{
    const string FileName = "prefs.json";

    static Dictionary<string, string>? _values;
    static bool _changed;

    static Dictionary<string, string> Values => _values ??= Load();

    public static int Int(string key, int fallback = 0) => int.TryParse(Text(key), CultureInfo.InvariantCulture, out int value) ? value : fallback;
    public static string Text(string key, string fallback = "") => Values.GetValueOrDefault(key, fallback);

    /// <summary>Returns a value. If there is none yet, creates and saves it.</summary>
    public static string Text(string key, Func<string> create)
    {
        if (Text(key) == "")
        {
            Set(key, create());
            Save();
        }
        return Text(key);
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        Values[key] = value;
        _changed = true;
    }

    public static void Delete(string key) => _changed |= Values.Remove(key);

    /// <summary>Deletes all values except the window position and the given keys.</summary>
    public static void DeleteAll(params IEnumerable<string> except)
    {
        _values = Values.Where(value => except.Contains(value.Key) || value.Key.StartsWith(WindowPlacement.PrefsPrefix, StringComparison.Ordinal)).ToDictionary();
        _changed = true;
    }

    public static void Save()
    {
        if (!_changed)
            return;
        _changed = false;
        Write(JsonConvert.SerializeObject(Values, Formatting.Indented)).Forget();
    }

    [AtStart]
    static void Begin()
    {
        (_values, _changed) = (null, false);
        Loop.AddCallback(FrameStep.Quit, Save);
    }

    static async Task Write(string text)
    {
        try
        {
            await Files.Write(FileName, text, keepOld: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{FileName} can't be written: {e.Message}");
            _changed = true;   // try again at the next save, because there may be free space by then
        }
    }

    static Dictionary<string, string> Load() => Load(FileName) ?? Load(FileName + ".old") ?? [];

    static Dictionary<string, string>? Load(string name)
    {
        Files.Flush();
        string path = Path.Combine(Files.Data, name);
        if (!System.IO.File.Exists(path))
            return null;
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(System.IO.File.ReadAllText(path));
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{path} can't be read: {e.Message}");
            return null;
        }
    }
}

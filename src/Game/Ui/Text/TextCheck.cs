namespace Mirevale.Ui.Text;

/// <summary>Holds all languages side by side, for the content check.</summary>
static class TextCheck
{
    /// <summary>Signs that no text contains: where they come out, a place was filled.</summary>
    static readonly string[] Fillings = [.. Enumerable.Range(0xE000, 10).Select(sign => $"{(char)sign}")];

    static Locale[] Languages
    {
        get => field ??= [.. LocalizationRegistry.Read().LanguageCodes.Select(Locale.Read)];
        set;
    }

    public static bool IsText(string key) => Array.Exists(Languages, language => language.values.ContainsKey(key));

    /// <summary>What is in one language must be in all, and be filled alike.</summary>
    public static IEnumerable<string> Mistakes() =>
        Marked.All<TextFamilyAttribute>().SelectMany(family => family.Call<Func<IEnumerable<string>>>()().Select(name => family.Text + name))
            .Union(Languages.SelectMany(language => language.values.Keys))
            .SelectMany(MistakesIn)
            .Concat(Enum.GetNames<TextIcon>().Skip(1).Where(icon => !Assets.Has<Sprite>(MFormat.IconPath + icon)).Select(icon => $"The icon '{icon}' has no picture."));

    static IEnumerable<string> MistakesIn(string key)
    {
        ILookup<bool, Locale> languages = Languages.ToLookup(language => language.values.ContainsKey(key));
        foreach (Locale language in languages[false])
            yield return $"'{language.LanguageCode}' has no text '{key}'.";
        string[] places = [.. languages[true].Select(language => PlacesIn(language.values[key])).Distinct()];
        if (places.Length > 1)
            yield return $"The text '{key}' is not filled alike in all languages: {string.Join(" or ", places)}.";
    }

    static string PlacesIn(string text)
    {
        string filled = string.Format(text, Fillings);
        return $"[{string.Join(' ', Fillings.Index().Where(f => filled.Contains(f.Item)).Select(f => f.Index))}]";
    }

    [AtStart]
    static void Forget() => Languages = null!;
}

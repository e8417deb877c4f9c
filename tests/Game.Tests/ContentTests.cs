using System.Reflection;
using System.Text.RegularExpressions;
using Mirevale.Ui.Text;

namespace Mirevale.Tests;

public partial class ContentTests
{
    [Fact]
    public void Everything_packaged_is_there_and_can_be_built()
    {
        Loop.Begin();
        string mistakes = string.Join('\n', Assets.Check());
        if (mistakes.Length > 0) Assert.Fail(mistakes);
    }

    [Fact]
    public void Every_key_in_the_code_has_a_text()
    {
        Loop.Begin();
        IEnumerable<string> properties = Find(Properties, "Maps").Select(static name => $"Property.Name.{name}");
        Assert.Equal([], Find(Keys, "").Union(properties).Where(key => !LocalizationValidator.IsText(key)));
    }

    /// <summary>Of a key that is put together somewhere, at least the beginning stands there.</summary>
    [Fact]
    public void Every_text_is_asked_for()
    {
        Loop.Begin();
        string words = string.Concat(Directory.EnumerateFiles(Path.Combine(Assets.Root, "../src"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Assets.Root, "*.json", SearchOption.AllDirectories).Where(static file => !file.Contains("Texts"))).Select(File.ReadAllText));
        string[] beginnings = [.. Beginnings.Matches(words).Select(static found => found.Groups[1].Value).Distinct()];
        Assert.Equal([], LocalizationValidator.Keys.Except(LocalizationValidator.GeneratedKeys).Where(key => !words.Contains($"\"{key}\"") && !Array.Exists(beginnings, start => key.StartsWith(start, StringComparison.Ordinal))));
    }

    /// <summary>A figure raises events for its roles.</summary>
    [Fact]
    public void Figures_know_neither_levels_nor_screens() => Assert.Equal([], Find(Strangers, "Stick"));

    /// <summary>Nobody calls what is named like a listener's method, but has other parameters or lacks the interface.</summary>
    [Fact]
    public void Every_listener_hears() => Assert.Equal([],
        from hook in new[] { typeof(IContactListener), typeof(ITriggerListener) }.SelectMany(static listener => listener.GetMethods())
        from type in typeof(Game).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Component))
        from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        where method.Name == hook.Name && !(type.IsAssignableTo(hook.DeclaringType) && $"{method}" == $"{hook}")
        select $"{type.Name}.{method.Name}");

    static IEnumerable<string> Find(Regex wanted, string folder) =>
        Directory.EnumerateFiles(Path.Combine(Assets.Root, "../src/Game", folder), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => wanted.Matches(File.ReadAllText(file))).Select(static found => found.Groups[1].Value);

    [GeneratedRegex(@"\b(?:Localize|Localization\.Get|Make\.(?:\w*(?<!Icon)Button|Title|Heading|Line|\w*Body|Small|Section|Nothing|Tag|TextField|Setting))\(\s*""([^""]+)""\s*[,)]")]
    private static partial Regex Keys { get; }

    /// <summary>What players can set about the things of their maps.</summary>
    [GeneratedRegex(@"\bnew Property\w+(?:<[^>]*>)?\(""(\w+)""")]
    private static partial Regex Properties { get; }

    [GeneratedRegex(@"""(\w[\w.]*[._])[""{]")]
    private static partial Regex Beginnings { get; }

    [GeneratedRegex(@"\bMirevale\.((?:Hud|Menus|Gameplay)\b[\w.]*)")]
    private static partial Regex Strangers { get; }
}

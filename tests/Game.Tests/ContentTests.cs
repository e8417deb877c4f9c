using System.Reflection;
using System.Text.RegularExpressions;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Text;

namespace Mirevale.Tests;

public partial class ContentTests
{
    [Fact]
    public void All_content_is_valid()
    {
        Loop.Begin();
        string errors = string.Join('\n', Assets.Validate());
        if (errors.Length > 0) Assert.Fail(errors);
    }

    [Fact]
    public void Every_localization_key_in_the_code_has_a_text()
    {
        Loop.Begin();
        string[] properties = [.. Find(Properties, "Maps").Select(static name => $"Property.Name.{name}")];
        Assert.NotEmpty(properties);
        Assert.Equal([], Find(Keys, "").Union(properties).Where(key => !LocalizationValidator.HasKey(key)));
    }

    /// <summary>Keys composed at runtime count as used if the code contains their beginning.</summary>
    [Fact]
    public void Every_text_is_used()
    {
        Loop.Begin();
        string sources = string.Concat(Directory.EnumerateFiles(Path.Combine(Assets.Root, "../src"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(Assets.Root, "*.json", SearchOption.AllDirectories).Where(static file => !file.Contains("Texts"))).Select(File.ReadAllText));
        string[] prefixes = [.. KeyPrefixes.Matches(sources).Select(static match => match.Groups[1].Value).Distinct()];
        Assert.Equal([], LocalizationValidator.Keys.Except(LocalizationValidator.GeneratedKeys).Where(key => !sources.Contains($"\"{key}\"") && !Array.Exists(prefixes, prefix => key.StartsWith(prefix, StringComparison.Ordinal))));
    }

    /// <summary>Figures raise events instead, which levels and screens listen to.</summary>
    [Fact]
    public void Figures_do_not_refer_to_levels_or_screens() => Assert.Equal([], Find(ForbiddenNamespaces, "Stick"));

    /// <summary>Methods with the wrong parameters, or on a class without the interface, would never be called.</summary>
    [Fact]
    public void Listener_methods_match_their_interface() => Assert.Equal([],
        from hook in new[] { typeof(IContactListener), typeof(ITriggerListener) }.SelectMany(static listener => listener.GetMethods())
        from type in typeof(Game).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Component))
        from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        where method.Name == hook.Name && !(type.IsAssignableTo(hook.DeclaringType) && $"{method}" == $"{hook}")
        select $"{type.Name}.{method.Name}");

    static IEnumerable<string> Find(Regex pattern, string folder) =>
        Directory.EnumerateFiles(Path.Combine(Assets.Root, "../src/Game", folder), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => pattern.Matches(File.ReadAllText(file))).Select(static match => match.Groups[1].Value);

    /// <summary>Matches the keys passed to <see cref="MFormat.Localize"/> and similar methods. Only a few methods of <see cref="UiKit"/> take the name of a picture or a sign instead.</summary>
    [GeneratedRegex($@"\b(?:{nameof(MFormat.Localize)}|{nameof(Game.Localization)}\.{nameof(ILocalization.Get)}|{nameof(UiKit)}\.(?!\w*(?:Icon|Image|Picture|RadialFill|Stepper))\w+)\(\s*""([^""]+)""\s*[,)]")]
    private static partial Regex Keys { get; }

    /// <summary>Matches the names of properties players can edit in their maps.</summary>
    [GeneratedRegex(@"\bnew Property\w+(?:<[^>]*>)?\(""(\w+)""")]
    private static partial Regex Properties { get; }

    [GeneratedRegex(@"""(\w[\w.]*[._])[""{]")]
    private static partial Regex KeyPrefixes { get; }

    [GeneratedRegex(@"\bMirevale\.((?:Hud|Menus|Gameplay)\b[\w.]*)")]
    private static partial Regex ForbiddenNamespaces { get; }
}

using System.Reflection;
using System.Text.RegularExpressions;
using Mirevale.Server.Core;
using Mirevale.Server.Start;

namespace Mirevale.Tests;

/// <summary>The papers name only what there is, and their blocks of code stand in a source file, word for word.</summary>
public partial class PapersTests
{
    const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    static readonly string Root = Path.GetFullPath(Path.Combine(Assets.Root, ".."));

    /// <summary>Files and folders, from the root on.</summary>
    static readonly string[] Paths = [.. Directory.EnumerateFileSystemEntries(Root, "*", new EnumerationOptions { RecurseSubdirectories = true })
        .Select(static path => path[Root.Length..].Replace('\\', '/')).Where(static path => !Built.IsMatch(path))];

    static readonly HashSet<string?> Endings = [.. Paths.Where(static path => File.Exists(Root + path)).Select(Path.GetExtension).Where(static ending => ending != "")];

    /// <summary>What each class has. Two may share a name.</summary>
    static readonly ILookup<string, string> Members =
        (from assembly in new[] { typeof(Loop), typeof(Game), typeof(Log), typeof(HostCommands), typeof(PapersTests) }.Select(static type => type.Assembly)
         from type in assembly.GetTypes()
         from member in type.GetMembers(Any).Select(static member => member.Name).Append("")
         select (Type: type.Name.Split('`')[0], member)).ToLookup(static has => has.Type, static has => has.member);

    static readonly HashSet<string> Names = [.. Members.Select(static type => type.Key), .. Members.SelectMany(static members => members)];

    [Theory]
    [InlineData("README.md")]
    [InlineData("ARCHITECTURE.md")]
    public void All_that_a_paper_names_is_there(string paper)
    {
        string text = File.ReadAllText(Path.Combine(Root, paper));
        string sources = string.Concat(Paths.Where(static path => path.EndsWith(".cs")).Select(static path => Flat(File.ReadAllText(Root + path))));
        string[] unknown =
        [
            .. Block.Matches(text).SelectMany(static block => block.Groups[1].Value.Split("\n\n")).Where(part => !sources.Contains(Flat(part))),
            .. Link.Matches(text).Select(static link => link.Groups[1].Value).Where(static path => !path.StartsWith("https:") && !Paths.Contains("/" + path)),
            .. Quoted.Matches(Block.Replace(text, "")).Select(static quoted => quoted.Groups[1].Value).Where(static quoted => !IsThere(quoted)),
        ];
        if (unknown.Length > 0) Assert.Fail($"{paper} names what isn't there:\n{string.Join('\n', unknown)}");
    }

    [Fact]
    public void The_server_understands_all_that_it_tells_its_host() =>
        Assert.Equal([], HostLine.Matches(ServerOptions.Usage).Select(static line => line.Value).Where(static line => !IsThere(line)));

    static bool IsThere(string quoted) => Word.Matches(quoted).Select(static word => word.Value.Trim('"')).ToArray() switch
    {
        ["do", var command, .. var with] => MarkedMember.All<CommandAttribute>().Any(marked => marked.Text == command && ((MethodInfo)marked.Member).GetParameters().Length == with.Length),
        ["./play", .. var options] => CanStart(options),
        ["./serve", .. var words] => CanServe(words),
        [['-', '-', ..], ..] and var options => CanStart(options),
        _ => Code.Matches(quoted) is var parts && parts.All(part => part.Value.Contains('/') || Endings.Contains(Path.GetExtension(part.Value)) ? IsPath(part.Value) : IsPath(part.Value) || IsName(part.Value, isAlone: part.Length == quoted.Length)),
    };

    static bool CanStart(string[] words)
    {
        try
        {
            return StartOptions.Read(new(words)).Scene is not { } scene || IsPath($"{scene}.scene.json");
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>Wherever the folder stands.</summary>
    static bool CanServe(string[] words)
    {
        string nowhere = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}");
        return IsUnderstood([.. words, "--data", nowhere], nowhere) && IsUnderstood(["--data", nowhere, .. words], nowhere);
    }

    /// <summary>Whoever is understood hears that no server is there.</summary>
    static bool IsUnderstood(string[] asked, string nowhere)
    {
        try
        {
            return HostCommands.TryRun(asked) || ServerOptions.Parse(asked).Folder == nowhere;
        }
        catch (HostException e)
        {
            return e.Message.Contains(nowhere);
        }
    }

    /// <summary>Its end is enough, and it may lack its ending. Or the address of a template, or a folder of the player's, which the code names.</summary>
    static bool IsPath(string path) => path[0] switch
    {
        '~' => Names.Contains(Path.GetFileName(path)),
        '.' when path[1] != '/' => Array.Exists(Paths, has => has.EndsWith(path)),
        _ => Array.Exists(Paths, has => $"{has}.".Contains($"/{path.TrimStart('.', '/').TrimEnd('/')}.")) || Assets.Has<Template>(path),
    };

    /// <summary>Such as "SController.moves". What begins with a small letter, and has company, is a keyword or a variable.</summary>
    static bool IsName(string name, bool isAlone)
    {
        string[] words = name.Split('.');
        return words.Index().All(word => word.Index > 0 && Members.Contains(words[word.Index - 1])
            ? Members[words[word.Index - 1]].Contains(word.Item)
            : Names.Contains(word.Item) || word.Index == 0 && (!isAlone || words.Length > 1) && !char.IsUpper(word.Item[0]));
    }

    static string Flat(string code) => string.Join('\n', code.Split('\n').Select(static line => line.Trim())) + "\n";

    [GeneratedRegex("/(bin|obj|out)(/|$)")]
    private static partial Regex Built { get; }

    [GeneratedRegex("```csharp\n(.*?)\n```", RegexOptions.Singleline)]
    private static partial Regex Block { get; }

    [GeneratedRegex(@"\]\((.*?)\)")]
    private static partial Regex Link { get; }

    [GeneratedRegex("`(.+?)`")]
    private static partial Regex Quoted { get; }

    [GeneratedRegex(@"\./serve\S*( \S+)*")]
    private static partial Regex HostLine { get; }

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Word { get; }

    [GeneratedRegex(@"(~/)?[\w./-]*\w/?")]
    private static partial Regex Code { get; }
}

using System.Reflection;
using System.Text.RegularExpressions;
using Mirevale.Server.Core;
using Mirevale.Server.Start;

namespace Mirevale.Tests;

/// <summary>Checks that everything the documents mention exists, and that their code blocks match a source file word for word.</summary>
public partial class DocumentationTests
{
    const BindingFlags AllMembers = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    static readonly string Root = Path.GetFullPath(Path.Combine(Assets.Root, ".."));

    /// <summary>All files and folders, relative to the repository's root.</summary>
    static readonly string[] Paths = [.. Directory.EnumerateFileSystemEntries(Root, "*", new EnumerationOptions { RecurseSubdirectories = true })
        .Select(static path => path[Root.Length..].Replace('\\', '/')).Where(static path => !BuildOutput.IsMatch(path))];

    static readonly HashSet<string?> Extensions = [.. Paths.Where(static path => File.Exists(Root + path)).Select(Path.GetExtension).Where(static extension => extension != "")];

    /// <summary>The members of each class. Classes with the same name share an entry.</summary>
    static readonly ILookup<string, string> Members =
        (from assembly in new[] { typeof(Loop), typeof(Game), typeof(Log), typeof(HostCommands), typeof(DocumentationTests) }.Select(static type => type.Assembly)
         from type in assembly.GetTypes()
         from member in type.GetMembers(AllMembers).Select(static member => member.Name).Append("")
         select (Type: type.Name.Split('`')[0], member)).ToLookup(static existing => existing.Type, static existing => existing.member);

    static readonly HashSet<string> Names = [.. Members.Select(static type => type.Key), .. Members.SelectMany(static members => members)];

    [Theory]
    [InlineData("README.md")]
    [InlineData("ARCHITECTURE.md")]
    public void Everything_the_documents_mention_exists(string document)
    {
        string text = File.ReadAllText(Path.Combine(Root, document));
        string sources = string.Concat(Paths.Where(static path => path.EndsWith(".cs")).Select(static path => TrimLines(File.ReadAllText(Root + path))));
        string[] unknown =
        [
            .. CodeBlock.Matches(text).SelectMany(static block => block.Groups[1].Value.Split("\n\n")).Where(part => !sources.Contains(TrimLines(part))),
            .. Link.Matches(text).Select(static link => link.Groups[1].Value).Where(static path => !path.StartsWith("https:") && !Paths.Contains("/" + path)),
            .. InlineCode.Matches(CodeBlock.Replace(text, "")).Select(static quoted => quoted.Groups[1].Value).Where(static quoted => !Exists(quoted)),
        ];
        if (unknown.Length > 0) Assert.Fail($"{document} names what isn't there:\n{string.Join('\n', unknown)}");
    }

    [Fact]
    public void All_commands_in_the_servers_help_work() =>
        Assert.Equal([], ServeCommand.Matches(ServerOptions.Usage).Select(static line => line.Value).Where(static line => !Exists(line)));

    static bool Exists(string quoted) => Argument.Matches(quoted).Select(static word => word.Value.Trim('"')).ToArray() switch
    {
        ["do", var command, .. var arguments] => MarkedMember.All<CommandAttribute>().Any(marked => marked.FirstArgument == command && ((MethodInfo)marked.Member).GetParameters().Length == arguments.Length),
        ["./play", .. var options] => IsValidPlayCommand(options),
        ["./serve", .. var words] => IsValidServeCommand(words),
        [['-', '-', ..], ..] and var options => IsValidPlayCommand(options),
        _ => PathOrName.Matches(quoted) is var parts && parts.All(part => part.Value.Contains('/') || Extensions.Contains(Path.GetExtension(part.Value)) ? IsPath(part.Value) : IsPath(part.Value) || IsName(part.Value, isAlone: part.Length == quoted.Length)),
    };

    static bool IsValidPlayCommand(string[] words)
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

    /// <summary>Tries the folder option both before and after the command, because either must work.</summary>
    static bool IsValidServeCommand(string[] words)
    {
        string missingFolder = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}");
        return IsServerCommandValid([.. words, "--data", missingFolder], missingFolder) && IsServerCommandValid(["--data", missingFolder, .. words], missingFolder);
    }

    /// <summary>Returns whether the command is valid, even though there is no server in the folder.</summary>
    static bool IsServerCommandValid(string[] arguments, string missingFolder)
    {
        try
        {
            return HostCommands.TryRun(arguments) || ServerOptions.Parse(arguments).Folder == missingFolder;
        }
        catch (HostException e)
        {
            return e.Message.Contains(missingFolder);
        }
    }

    /// <summary>Accepts the end of any path, even without its extension, as well as template paths and the player's data folders mentioned in the code.</summary>
    static bool IsPath(string path) => path[0] switch
    {
        '~' => Names.Contains(Path.GetFileName(path)),
        '.' when path[1] != '/' => Array.Exists(Paths, existing => existing.EndsWith(path)),
        _ => Array.Exists(Paths, existing => $"{existing}.".Contains($"/{path.TrimStart('.', '/').TrimEnd('/')}.")) || Assets.Has<Template>(path),
    };

    /// <summary>Checks names like "SController.movement". Ignores lower-case words within longer code, because they may be keywords or variables.</summary>
    static bool IsName(string name, bool isAlone)
    {
        string[] words = name.Split('.');
        return words.Index().All(word => word.Index > 0 && Members.Contains(words[word.Index - 1])
            ? Members[words[word.Index - 1]].Contains(word.Item)
            : Names.Contains(word.Item) || word.Index == 0 && (!isAlone || words.Length > 1) && !char.IsUpper(word.Item[0]));
    }

    static string TrimLines(string code) => string.Join('\n', code.Split('\n').Select(static line => line.Trim())) + "\n";

    [GeneratedRegex("/(bin|obj|out)(/|$)")]
    private static partial Regex BuildOutput { get; }

    [GeneratedRegex("```csharp\n(.*?)\n```", RegexOptions.Singleline)]
    private static partial Regex CodeBlock { get; }

    [GeneratedRegex(@"\]\((.*?)\)")]
    private static partial Regex Link { get; }

    [GeneratedRegex("`(.+?)`")]
    private static partial Regex InlineCode { get; }

    [GeneratedRegex(@"\./serve\S*( \S+)*")]
    private static partial Regex ServeCommand { get; }

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Argument { get; }

    [GeneratedRegex(@"(~/)?[\w./-]*\w/?")]
    private static partial Regex PathOrName { get; }
}

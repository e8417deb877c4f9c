using System.Globalization;

namespace Mirevale.Server.House;

/// <summary>What the command line asks of a server for friends.</summary>
public sealed record ServerOptions
{
    public const string Usage = """
          --data <folder>  in place of the usual one
          --port <n>       in place of 5001
        and while it runs:
          role <name> <role>  Player, Moderator, SeniorModerator or Admin
          ban <name>          ends the player's sessions, and lets him begin none until he gets a role again
          reward <name> "50 Money" <text>   also Gems or Coins, into his inbox
          message <name> <title> <text>     to one player, or to all
          reports                           of maps and comments
          hide map <number>                 or comment; show takes it back
          feature <number>                  recommends a map to everybody
          videos                            that players have sent in
          videos pay <number> <coins>
        """;

    /// <summary>Beside the game's own.</summary>
    public string Folder { get; private init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Mirevale.Server");

    public int Port { get; private init; } = 5001;

    public static ServerOptions Parse(string[] args)
    {
        var options = new ServerOptions();
        for (var words = new Queue<string>(args); words.TryDequeue(out string? word);)
            options = (word, words.TryDequeue(out string? value) ? value : "") switch
            {
                ("--data", { Length: > 0 } folder) => options with { Folder = Path.GetFullPath(folder) },
                ("--port", var port) when ushort.TryParse(port, CultureInfo.InvariantCulture, out ushort number) && number > 0 => options with { Port = number },
                _ => throw new CannotServe($"'{word} {value}' can't be understood.\n{Usage}"),
            };
        return options;
    }
}

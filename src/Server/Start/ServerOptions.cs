using System.Globalization;
using Mirevale.Server.House;

namespace Mirevale.Server.Start;

/// <summary>The command-line options of a public server.</summary>
public sealed record ServerOptions
{
    public const string Usage = """
        Starts a server, and prints the line with which friends play on it.
          --data <folder>    in place of the usual one
          --port <n>         in place of 5001

        While it runs, from another terminal:
          ./serve role Anna Moderator      or Player, SeniorModerator, Admin. She signs in anew
          ./serve ban Bert                 sends him away within a minute, until he gets a role again
          ./serve reward Anna "50 Money" "Well fallen!"      a present for her inbox; also Gems or Coins
          ./serve message all "Party" "Tonight at eight."    a letter to everybody, or to one player
          ./serve reports                  what players have reported; moderators read it in their menu, too
          ./serve hide map 12              leaves it only to those who have it. "hide comment 5" works alike,
                                           "hide player 7" bans him, and "show" takes all of it back.
                                           Either way the reports on it are done with
          ./serve feature 12               recommends a map to everybody
          ./serve videos                   that players have sent in
          ./serve videos pay 3 50          pays 50 coins for the third

        Files in its folder:
          Settings.json         who mails the codes for signing in: until you enter somebody, they appear in
                                the server's window, and you pass them on. Counts from the server's next start
                                Behind a proxy also start it with ASPNETCORE_FORWARDEDHEADERS_ENABLED=true,
                                or all players together count as one, and most are turned away
          Live.json             lies over the game's settings, content/RemoteConfigs:
                                with { "Ads": { "Seconds": 0 } } nobody has to watch an ad.
                                Missions, Achievements and Store count a start later than the rest
          News.json, Pictures   take the place of the news that come with the server, src/Server/Files
        Players see such changes from their next start.
        """;

    /// <summary>Next to the game's own folder by default.</summary>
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
                _ => throw new HostException($"'{word} {value}".Trim() + "' can't be understood. What can: ./serve help"),
            };
        return options;
    }
}

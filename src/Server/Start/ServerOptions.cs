using System.Globalization;
using Mirevale.Server.Core;

namespace Mirevale.Server.Start;

/// <summary>The command-line options of a public server.</summary>
public sealed record ServerOptions
{
    public const string Usage = """
        Starts a server and prints the command friends use to play on it.
          --data <folder>    where to store everything, instead of the default folder
          --port <n>         the port, instead of 5001

        While the server is running, from another terminal:
          ./serve role Anna Moderator      or Player, SeniorModerator, Admin. She has to sign in again
          ./serve ban Bert                 signs him out within a minute, until he is given a role again
          ./serve reward Anna "50 Money" "Well fallen!"      a gift for her inbox; also Gems or Coins
          ./serve message all "Party" "Tonight at eight."    a message to everyone, or to one player
          ./serve reports                  what players have reported; moderators also see it in the game
          ./serve hide map 12              hides a map from everyone who doesn't own it. "hide comment 5" works
                                           the same way, "hide player 7" is a ban, and "show" undoes them all.
                                           Either command also closes the reports about it
          ./serve feature 12               recommends a map to everyone
          ./serve videos                   the videos players have submitted
          ./serve videos pay 3 50          pays 50 coins for video 3

        Files in the server's folder:
          Settings.json         the mail server for sign-in codes. Without one, codes appear in the server's
                                window and you pass them on. Changes apply after restarting the server.
                                Behind a proxy, also start it with ASPNETCORE_FORWARDEDHEADERS_ENABLED=true,
                                or all players together count as one and most are turned away
          Live.json             overrides the game's settings in content/RemoteConfigs:
                                with { "Ads": { "Seconds": 0 } } nobody has to watch an ad.
                                Changes to Missions, Achievements and Store take one more start
          News.json, Pictures   replace the default news in src/Server/Files
        Players see these changes the next time they start the game.
        """;

    /// <summary>The folder for all of the server's data. By default, it is next to the game's own folder.</summary>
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
                _ => throw new HostException($"'{word} {value}".Trim() + "' isn't a valid option. See ./serve help"),
            };
        return options;
    }
}

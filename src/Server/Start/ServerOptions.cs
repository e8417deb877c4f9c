using System.Globalization;
using Mirevale.Server.Core;

namespace Mirevale.Server.Start;

/// <summary>The command-line options of a public server.</summary>
public sealed record ServerOptions
{
    public const string Usage = """
        Starts a server and prints the command your friends need to play on it.
          --data <folder>    uses this folder instead of the default one. Add it to the commands below, too
          --port <n>         listens on this port instead of 5001
        Friends outside your network need another address: your router's public one if it forwards the port,
        or that of a proxy with HTTPS.
        If this computer's address changes, everyone has to enter the new one and sign in again. To prevent
        this, set your router to always give it the same address.
        The server stops when you close its terminal. On a rented computer, start it in tmux to keep it running
        after you log out.

        Commands for another terminal, even while the server is running:
          ./serve role Anna Moderator      gives Anna a role: Player, Moderator, SeniorModerator or Admin.
                                           She has to sign in again
          ./serve ban Bert                 bans Bert until you give him a role again. He is signed out within a minute
          ./serve reward Anna "50 Money" "Well fallen!"      sends Anna a gift of Money, Gems or Coins
          ./serve message all "Party" "Tonight at eight."    sends a message to everyone, or to a single player
          ./serve reports                  lists what players have reported. Moderators also see this in the game
          ./serve hide map 12              hides a map from everyone who doesn't own it. "hide comment 5" hides a
                                           comment, "hide player 7" bans a player, and "show" undoes any of these.
                                           All of them close the reports about it
          ./serve feature 12               recommends map 12 to everyone
          ./serve videos                   lists the videos players have submitted
          ./serve videos pay 3 50          pays 50 coins for video 3

        Files in the server's folder:
          Settings.json         the mail server for sign-in codes. Without one, codes appear in the server's
                                terminal, and you pass them on. Remove it for a while if a friend has lost
                                access to their e-mail. Restart the server to apply changes.
                                Behind a proxy, enter the proxy's address as PublicUrl, and start the server
                                with ASPNETCORE_FORWARDEDHEADERS_ENABLED=true. Otherwise, all players share one
                                request limit, and most are turned away
          Live.json             overrides the game's settings in content/RemoteConfigs. For example,
                                { "Ads": { "Seconds": 0 } } rewards players without showing them an ad.
                                Changes to Missions, Achievements and Store take effect one start later
          News.json, Pictures   replace the default news in src/Server/Files
          Key                   lets players sign in to their accounts. To back up or move the server, stop it
                                and copy the whole folder, including this file
        Players see changes to Live.json and the news the next time they start the game.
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

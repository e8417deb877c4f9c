using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Online;

/// <summary>Opens player profiles from anywhere in the game.</summary>
public class ClientMisc
{
    public static ClientMisc Inst;

    public ClientMisc() => Inst = this;

    /// <summary>Loads a player's profile and opens it. The task completes once the profile is open or has failed to load.</summary>
    public async Task OpenPlayerProfile(int playerId)
    {
        Client client = Network.ApiClient!;
        Response<PlayerDataResponse> response;
        using (OverlayUI.inst.ShowBusy("OverlayText.LoadingProfile"))
            response = await client.GetPlayerData(new() { PlayerId = playerId, IncludeMapsPublishedByPlayer = true, Args = GetPlayerDataArgs.All });
        if (response.Value?.Player is not { } player)
        {
            if (response.ResponseSuccess)
                UINotificationManager.inst.Create(MFormat.Localize("Player.Unknown"), Color.White, "Default");
            return;
        }
        PlayerModel local = client.PlayerManager.Current!;
        if (playerId == local.Id)
            MergeLocalChanges(player, local);
        ScreenManager.inst.HideAllCurrent<ProfileScreen>();   // the player may have opened this profile from another one
        var property = new PlayerProperty();
        property.SetPlayer(player);
        ScreenManager.inst.Create(new ProfileScreenData { IsLocal = playerId == local.Id, PlayerProperty = property, Maps = CreateMapGroup(player, response.Value.Maps, playerId == local.Id) });
    }

    static GroupModel CreateMapGroup(PlayerModel player, List<MapDto> maps, bool isLocal)
    {
        foreach (MapDto map in maps)
            map.Creator = player;
        string title = isLocal ? MFormat.Localize("YourPublishedMaps") : MFormat.Localize("PlayersMaps", RichText.Escape(player.Username ?? MFormat.Localize("Player.Guest")));
        return new(title, MFormat.Localize("NoMapsPublishedYet"), [.. maps.OrderByDescending(static map => map.WeightedRating)]) { Shape = GroupShape.Profile };
    }

    /// <summary>Copies the player's latest profile changes into the server's response, because the server may not have them yet. The coin balance is always the server's.</summary>
    static void MergeLocalChanges(PlayerModel response, PlayerModel local)
    {
        (response.Profile ??= new()).Apply(local.Profile);
        if (response.Progress?.Stats.Find(static stat => stat.Id == PlayerStats.Coins) is { } coins)
            (local.Progress ??= new()).Set(PlayerStats.Coins, coins.Value);
    }
}

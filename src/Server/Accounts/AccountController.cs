using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;
using Mirevale.Server.Inbox;
using Mirevale.Server.Maps;
using Mirevale.Server.Players;
using Mirevale.Server.Saves;

namespace Mirevale.Server.Accounts;

/// <summary>Who somebody is, and what others see of him.</summary>
[ApiController]
public class AccountController(Database database, SqliteConnection db, PlayerStore players, SaveStore saves, Greeter greeter, Catalogue catalogue, ServerFolder folder) : ControllerBase
{
    const int LongestProfile = 4096;

    /// <summary>From here on his next statistics only say where he begins: they may be those of another save.</summary>
    [HttpPost(ApiPaths.AccountLogin)]
    public async Task<AccountLoginResponse> LogIn(AccountLoginRequest request, CancellationToken end)
    {
        if (User.Player() > PlayerModel.GuestId)
            await database.Write(db, () =>
            {
                greeter.Greet(User.Player(), request.Language);
                return db.Execute("UPDATE players SET language = substr(@Language, 1, 10), reported = NULL WHERE id = @player", new { request.Language, player = User.Player() });
            }, end);
        return players.Own(User.Player(), GetPlayerDataArgs.All) is { } player
            ? new(AccountLoginResponse.Outcome.Success) { Player = player }
            : new(AccountLoginResponse.Outcome.UnknownError);
    }

    [Needs(PermissionType.Player_Common), Changes, HttpPost(ApiPaths.AccountDelete)]
    public DeleteAccountResponse Delete(DeleteAccountRequest request)
    {
        saves.Delete(User.Player());
        return new(players.Delete(User.Player()) ? DeleteAccountResponse.Outcome.Success : DeleteAccountResponse.Outcome.PlayerNotFound);
    }

    [HttpPost(ApiPaths.PlayerGet)]
    public PlayerDataResponse Get(PlayerDataRequest request)
    {
        GetPlayerDataArgs args = request.Args ?? GetPlayerDataArgs.None;
        int player = request.PlayerId ?? User.Player();
        return new()
        {
            Player = player == User.Player() ? players.Own(player, args) : players.Public(player, args),
            Maps = request.IncludeMapsPublishedByPlayer ? catalogue.By(player, Asker.Of(Request, folder.Settings)) : [],
        };
    }

    /// <summary>Only what is set changes.</summary>
    [Needs(PermissionType.Player_Common), Changes(CanRepeat = true), HttpPost(ApiPaths.ProfileUpdate)]
    public UpdateProfileResponse UpdateProfile(UpdateProfileRequest request)
    {
        if (players.Row(User.Player()) is not { } row)
            return new() { Error = GameError.PlayerIsNotFound };
        string profile = Wire.Write(ProfileModel.Combine(Wire.Read<ProfileModel>(row.Profile), request.Profile));
        if (profile.Length > LongestProfile)
            return new() { Error = GameError.UnknownError, Message = "The profile is too large." };
        db.Execute("UPDATE players SET profile = @profile WHERE id = @Id", new { row.Id, profile });
        return new();
    }
}

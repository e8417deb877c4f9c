using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Inbox;
using Mirevale.Server.Maps;
using Mirevale.Server.Players;
using Mirevale.Server.Saves;

namespace Mirevale.Server.Accounts;

/// <summary>Handles logins, profiles and account deletion.</summary>
[ApiController]
public class AccountController(Database database, SqliteConnection db, PlayerStore players, SaveStore saves, Greeter greeter, MapCatalogue catalogue, ServerFolder folder) : ControllerBase
{
    const int MaxProfileLength = 4096;

    /// <summary>Returns the player's data. The first stats report after a login only sets a baseline, because the player may be using a different save.</summary>
    [HttpPost(ApiPaths.AccountLogin)]
    public async Task<AccountLoginResponse> LogIn(AccountLoginRequest request, CancellationToken cancellationToken)
    {
        if (User.GetPlayerId() > PlayerModel.GuestId)
            await database.Write(db, () =>
            {
                greeter.Greet(User.GetPlayerId(), request.Language);
                return db.Execute("UPDATE players SET language = substr(@Language, 1, 10), reported = NULL WHERE id = @player", new { request.Language, player = User.GetPlayerId() });
            }, cancellationToken);
        return players.GetOwnModel(User.GetPlayerId(), GetPlayerDataArgs.All) is { } player
            ? new(AccountLoginResponse.Outcome.Success) { Player = player }
            : new(AccountLoginResponse.Outcome.UnknownError);
    }

    [RequirePermission(PermissionType.Player_Common), Transaction, HttpPost(ApiPaths.AccountDelete)]
    public DeleteAccountResponse DeleteAccount(DeleteAccountRequest request)
    {
        saves.Delete(User.GetPlayerId());
        return new(players.Delete(User.GetPlayerId()) ? DeleteAccountResponse.Outcome.Success : DeleteAccountResponse.Outcome.PlayerNotFound);
    }

    [HttpPost(ApiPaths.PlayerGet)]
    public PlayerDataResponse GetPlayerData(PlayerDataRequest request)
    {
        GetPlayerDataArgs args = request.Args ?? GetPlayerDataArgs.None;
        int player = request.PlayerId ?? User.GetPlayerId();
        return new()
        {
            Player = player == User.GetPlayerId() ? players.GetOwnModel(player, args) : players.GetPublicModel(player, args),
            Maps = request.IncludeMapsPublishedByPlayer ? catalogue.GetByCreator(player, Viewer.From(Request, folder.Settings)) : [],
        };
    }

    /// <summary>Updates only the fields set in the request.</summary>
    [RequirePermission(PermissionType.Player_Common), Transaction(IsIdempotent = true), HttpPost(ApiPaths.ProfileUpdate)]
    public UpdateProfileResponse UpdateProfile(UpdateProfileRequest request)
    {
        if (players.GetRow(User.GetPlayerId()) is not { } row)
            return new() { Error = GameError.PlayerIsNotFound };
        string profile = ApiJson.Serialize(ProfileModel.Combine(ApiJson.Deserialize<ProfileModel>(row.Profile), request.Profile));
        if (profile.Length > MaxProfileLength)
            return new() { Error = GameError.UnknownError, Message = "The profile is too large." };
        db.Execute("UPDATE players SET profile = @profile WHERE id = @Id", new { row.Id, profile });
        return new();
    }
}

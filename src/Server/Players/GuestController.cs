using Microsoft.AspNetCore.Authorization;
using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Players;

/// <summary>Guests look at everything and keep nothing here: all of them are the same player.</summary>
[ApiController]
public class GuestController(Tokens tokens) : ControllerBase
{
    [AllowAnonymous, HttpPost(ApiPaths.AuthGuest)]
    public AuthResponse_Guest LogIn(AuthRequest_Guest request) => tokens.Give(new AuthResponse_Guest(AuthResponse_Guest.Outcome.Success), PlayerModel.GuestId, RoleType.Guest);

    [HttpPost(ApiPaths.AccountLogin)]
    public AccountLoginResponse AccountLogin(AccountLoginRequest request) => new(AccountLoginResponse.Outcome.Success)
    {
        Player = new()
        {
            Id = PlayerModel.GuestId,
            Role = RoleType.Guest,
            Lang = request.Language,
            Progress = new(),
            Profile = new() { Icon = "default", BgIcon = "default" },
        },
    };
}

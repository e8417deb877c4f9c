using Mirevale.Online;

namespace Mirevale.Economy.Requirements;

/// <summary>Requires the player to have an account, even if they are currently signed out.</summary>
public class Requirement_LoggedIn : Requirement
{
    public override RequirementCheckResult Check() => Network.ApiClient?.PlayerManager.Current is { Id: not (PlayerModel.NoneId or PlayerModel.GuestId) }
        ? new() { Success = true }
        : new() { Message = MFormat.Localize("LoginToGetAccess") };
}

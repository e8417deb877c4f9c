using Mirevale.Online;

namespace Mirevale.Economy.Requirements;

/// <summary>Requires the player to be signed in to an account, not just as a guest.</summary>
public class Requirement_LoggedIn : Requirement
{
    public override RequirementCheckResult Check() => Network.ApiClient?.PlayerManager.Current is { Id: not (PlayerModel.NoneId or PlayerModel.GuestId) }
        ? new() { Success = true }
        : new() { Message = MFormat.Localize("LoginToGetAccess") };
}

using Mirevale.Online;

namespace Mirevale.Economy.Requirements;

/// <summary>The player has an account of his own.</summary>
public class Requirement_LoggedIn : Requirement
{
    public override RequirementCheckResult Check() => Network.ApiClient?.PlayerManager.Current is { Id: not (PlayerModel.NoneId or PlayerModel.GuestId) }
        ? new() { Success = true }
        : new() { Message = MFormat.Localize("LoginToGetAccess") };
}

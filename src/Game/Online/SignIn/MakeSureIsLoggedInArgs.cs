namespace Mirevale.Online.SignIn;

/// <param name="GetAccessToText">What the player needs an account for, in their language.</param>
/// <param name="NeedsFullAccount">Whether the player needs a full account instead of just being a guest.</param>
public record MakeSureIsLoggedInArgs(string GetAccessToText, bool NeedsFullAccount = true);

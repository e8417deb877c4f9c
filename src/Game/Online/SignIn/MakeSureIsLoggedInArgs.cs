namespace Mirevale.Online.SignIn;

/// <param name="GetAccessToText">What the player gets by signing in, in his words.</param>
/// <param name="NeedsFullAccount">A guest isn't enough.</param>
public record MakeSureIsLoggedInArgs(string GetAccessToText, bool NeedsFullAccount = true);

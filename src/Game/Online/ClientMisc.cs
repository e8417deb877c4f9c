namespace Mirevale.Online;

/// <summary>Opens the profiles of players, from wherever they are met.</summary>
[NotBuilt]
public class ClientMisc
{
    public static ClientMisc Inst;

    public ClientMisc() => Inst = this;

    public Task OpenPlayerProfile(int playerId) => Task.CompletedTask;
}

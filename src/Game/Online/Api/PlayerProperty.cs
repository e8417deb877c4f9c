namespace Mirevale.Online.Api;

/// <summary>Holds the player who is logged in.</summary>
public class PlayerProperty
{
    /// <summary>Gives the one before and the new one, which may be the same.</summary>
    public event Action<PlayerModel?, PlayerModel?>? OnPlayerChanged;

    public PlayerModel? Current { get; private set; }

    public void SetPlayer(PlayerModel? player)
    {
        PlayerModel? prev = Current;
        Current = player;
        OnPlayerChanged?.Invoke(prev, player);
    }
}

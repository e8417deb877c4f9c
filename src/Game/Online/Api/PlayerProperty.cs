namespace Mirevale.Online.Api;

/// <summary>Holds a player and raises an event when it changes.</summary>
public class PlayerProperty
{
    /// <summary>Raised with the previous and the new player, which may be the same.</summary>
    public event Action<PlayerModel?, PlayerModel?>? OnPlayerChanged;

    public PlayerModel? Current { get; private set; }

    public void SetPlayer(PlayerModel? player)
    {
        PlayerModel? prev = Current;
        Current = player;
        OnPlayerChanged?.Invoke(prev, player);
    }
}

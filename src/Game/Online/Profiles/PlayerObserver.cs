using Mirevale.Online.Api;

namespace Mirevale.Online.Profiles;

/// <summary>Draws a player immediately, and again whenever their name or profile changes.</summary>
sealed class PlayerObserver : IDisposable
{
    readonly PlayerProperty _source;
    readonly Action<PlayerModel> _draw;

    /// <summary>The profile being observed. Stored because the player may get a new profile before we unsubscribe.</summary>
    ProfileModel? _profile;

    public PlayerObserver(PlayerProperty source, Action<PlayerModel> draw)
    {
        (_source, _draw) = (source, draw);
        source.OnPlayerChanged += OnPlayerChanged;
        OnPlayerChanged(null, source.Current);
    }

    public void Dispose()
    {
        _source.OnPlayerChanged -= OnPlayerChanged;
        Unsubscribe(_source.Current);
    }

    void OnPlayerChanged(PlayerModel? prev, PlayerModel? next)
    {
        Unsubscribe(prev);
        if (next == null)
            return;
        next.OnUsernameChanged += OnUsernameChanged;
        _profile = next.Profile;
        _profile?.OnChanged += OnProfileChanged;
        _draw(next);
    }

    void Unsubscribe(PlayerModel? player)
    {
        player?.OnUsernameChanged -= OnUsernameChanged;
        _profile?.OnChanged -= OnProfileChanged;
    }

    void OnUsernameChanged(string name) => _draw(_source.Current!);

    void OnProfileChanged(ProfileModel profile) => _draw(_source.Current!);
}

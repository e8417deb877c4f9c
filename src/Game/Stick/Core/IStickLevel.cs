using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Core;

/// <summary>The information figures need about the current level.</summary>
public interface IStickLevel
{
    /// <summary>The current level, or null outside of levels.</summary>
    static IStickLevel? Current
    {
        get => field.Exists() ? field : null;
        set;
    }

    /// <summary>Whether the player has started and the level hasn't been won or lost yet.</summary>
    bool IsPlaying { get; }

    /// <summary>Returns the outfit the player's figure wears in this level. Some levels override the player's choice.</summary>
    SkinData GetPlayerSkin();
}

using Mirevale.Stick.Skins;

namespace Mirevale.Stick.Core;

/// <summary>The running level, as far as it concerns the figures in it.</summary>
public interface IStickLevel
{
    /// <summary>Null between two levels, and where there are none.</summary>
    static IStickLevel? Current
    {
        get => field.Exists() ? field : null;
        set;
    }

    /// <summary>The player is off, and nobody has won or lost yet.</summary>
    bool IsPlaying { get; }

    /// <summary>It may dress him otherwise than he did himself.</summary>
    SkinData GetPlayerSkin();
}

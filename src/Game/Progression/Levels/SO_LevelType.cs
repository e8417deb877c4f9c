using Mirevale.Data.Content;
using Mirevale.Data.Look;

namespace Mirevale.Progression.Levels;

/// <summary>The rules of a type of levels, and how it ends.</summary>
public class SO_LevelType : DataAsset
{
    public LevelType Type;
    public AssetRef<Template> LoseScreenRef = new();
    public AssetRef<Template> WinScreenRef = new();
    public bool CanRestart = true;
    public bool AllowsCheats = true;

    /// <summary>Whatever ends it, the player keeps what he has collected.</summary>
    public bool IsAlwaysWon;
}

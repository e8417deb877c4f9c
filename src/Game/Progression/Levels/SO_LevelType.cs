using Mirevale.Data.Content;
using Mirevale.Data.Look;

namespace Mirevale.Progression.Levels;

/// <summary>How a type of levels ends.</summary>
public class SO_LevelType : DataAsset
{
    public LevelType Type;
    public AssetRef<Template> LoseScreenRef = new();
    public AssetRef<Template> WinScreenRef = new();
}

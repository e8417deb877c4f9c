using Mirevale.Data.Content;

namespace Mirevale.Progression.Levels;

public class SO_LevelType : DataAsset
{
    public LevelType Type;
}

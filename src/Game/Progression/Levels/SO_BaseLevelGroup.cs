namespace Mirevale.Progression.Levels;

public class SO_BaseLevelGroup : DataAsset
{
    public List<LevelInfo> levels = [];
}

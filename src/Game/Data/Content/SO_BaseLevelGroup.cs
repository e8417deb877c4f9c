namespace Mirevale.Data.Content;

public class SO_BaseLevelGroup : DataAsset
{
    public List<LevelInfo> levels = [];
}

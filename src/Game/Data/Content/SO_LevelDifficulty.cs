namespace Mirevale.Data.Content;

public class SO_LevelDifficulty : DataAsset
{
    public string Id;
    public Sprite? Icon;
    public int Order;
    public Color Color;
}

namespace Mirevale.Progression.Levels;

public class SO_LevelDifficulty : DataAsset
{
    public string Id;
    public Sprite? Icon;
    public Reward Reward;
    public int Order;
    public Color Color;

    public string LocalizedName => Game.Localization.Get($"Difficulty.{Id}");

    [GeneratedTextKeys("Difficulty.")]
    static IEnumerable<string> Ids => Assets.All<SO_LevelDifficulty>("Levels/_Dfficulties").Select(static difficulty => difficulty.Id);
}

using Mirevale.Economy.Products;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Roulettes;

public class RouletteItemLevel : RouletteItem
{
    public LevelInfo LevelInfo;

    public override Sprite? Icon => LevelInfo.LevelIconRef;

    public override string Name => $"{MFormat.Localize("level")}: {MFormat.Localize(LevelInfo.LocalizationKey)}";
}

using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Campaign;

/// <summary>Shows how dangerous a level is by colouring up to three bandit masks.</summary>
public class DangerRating : Component
{
    const int MaxMasks = 3;

    static readonly Color InactiveColor = Color.Parse("#5B4AA0");

    public List<Image> Masks = [];

    public void Draw(LevelInfo level)
    {
        for (int i = 0; i < Masks.Count; i++)
            Masks[i].Color = i <= level.difficulty?.Order ? Palette.Error : InactiveColor;
    }

    internal static DangerRating Build()
    {
        var danger = new DangerRating();
        var row = new SceneObject("danger") { danger, new Row { Spacing = 6, Align = Anchor.Left } };
        for (int i = 0; i < MaxMasks; i++)
        {
            danger.Masks.Add(UiKit.Icon("foe", 30));
            row.Add(danger.Masks[i].Object);
        }
        return danger;
    }
}

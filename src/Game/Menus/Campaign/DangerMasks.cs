using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Campaign;

/// <summary>How dangerous a level is, in bandits' masks.</summary>
public class DangerMasks : Component
{
    const int Most = 3;

    static readonly Color Harmless = Color.Parse("#5B4AA0");

    public List<Image> Masks = [];

    public void Draw(LevelInfo level)
    {
        for (int i = 0; i < Masks.Count; i++)
            Masks[i].Color = i <= level.difficulty?.Order ? Paint.Error : Harmless;
    }

    internal static DangerMasks Build()
    {
        var danger = new DangerMasks();
        var row = new SceneObject("danger") { danger, new Row { Spacing = 6, Align = Anchor.Left } };
        for (int i = 0; i < Most; i++)
        {
            danger.Masks.Add(Make.Icon("foe", 30));
            row.Add(danger.Masks[i].Object);
        }
        return danger;
    }
}

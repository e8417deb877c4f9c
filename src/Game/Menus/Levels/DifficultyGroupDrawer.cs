using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Levels;

/// <summary>Heads the levels of one difficulty.</summary>
public class DifficultyGroupDrawer : Component
{
    static readonly Vector2 LevelSize = new(291, 222);

    /// <summary>Where the levels go.</summary>
    public SceneObject ContentT;
    public Label Text;
    public Image GradientImage;

    public void Draw(SO_LevelDifficulty? difficulty)
    {
        Text.Text = difficulty?.LocalizedName ?? "";
        GradientImage.Color = difficulty?.Color ?? Paint.Quiet;
    }

    internal static SceneObject Build()
    {
        var drawer = new DifficultyGroupDrawer
        {
            ContentT = new("levels") { new Grid { Cell = LevelSize, Spacing = new(12), Fills = true }, new RowsArrive() },
            Text = Make.Heading(),
            GradientImage = Make.Plate("tag"),
        };
        SceneObject group = Make.Column(Make.GroupHeading(drawer.GradientImage, drawer.Text), drawer.ContentT.Growing());
        group.Add(drawer);
        return group;
    }
}

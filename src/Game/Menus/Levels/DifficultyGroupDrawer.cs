using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Levels;

/// <summary>A group of levels with the same difficulty.</summary>
public class DifficultyGroupDrawer : Component
{
    const float KeyCapHeight = 18;   // leaves room for the key below each level
    static readonly Vector2 LevelSize = new(291, 222);

    public SceneObject ContentT;   // holds the level buttons
    public Label Text;
    public Image GradientImage;

    public void Draw(SO_LevelDifficulty? difficulty)
    {
        Text.Text = difficulty?.LocalizedName ?? "";
        GradientImage.Color = difficulty?.Color ?? Palette.Muted;
    }

    internal static SceneObject Build()
    {
        var drawer = new DifficultyGroupDrawer
        {
            ContentT = new("levels") { new Grid { Cell = LevelSize, Spacing = new(12, KeyCapHeight), StretchesCells = true }, new ListEntranceAnimator() },
            Text = UiKit.Heading(),
            GradientImage = UiKit.PanelImage("tag"),
        };
        SceneObject group = UiKit.Column(UiKit.GroupHeading(drawer.GradientImage, drawer.Text), drawer.ContentT.Growing());
        group.Add(drawer);
        return group;
    }
}

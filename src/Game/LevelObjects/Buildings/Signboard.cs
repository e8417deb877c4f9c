using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A signpost with text in the player's language.</summary>
public class Signboard : TextLocalizer
{
    const float Height = 1.7f;

    static readonly Vector2 Margin = new(0.36f, 0.2f);

    public TextVisual Text;
    public SpriteVisual Board;

    /// <summary>Waits for the level to start before showing the text, because the first level is created before texts and key bindings are loaded.</summary>
    protected override void OnCreated() =>
        this.Listen<GameStartEvent>(_ => Show(MFormat.Localize(Key, InputSystem.GetKeyName(InputAction.Gadget), InputSystem.GetKeyName(InputAction.Aim))));

    public void Show(string text)
    {
        Text.Text = text;
        Board.Size = new Vector2(Text.Width, Text.Height) + 2 * Margin;
    }

    [Template("Prefabs/LevelObjects/Signboard")]
    internal static SceneObject Build()
    {
        SpriteVisual board = LevelParts.CreatePicture("Props/signboard#board", -69);
        board.Mode = SpriteMode.Sliced;
        var sign = new Signboard { Board = board, Text = new() { FontSize = 46, Bold = true, Color = Palette.Ink, Order = -68 } };
        return new("Signboard") { sign, LevelParts.CreatePicture("Props/signboard#post", -70), new SceneObject("board", position: new(0, Height)) { sign.Board, sign.Text } };
    }
}

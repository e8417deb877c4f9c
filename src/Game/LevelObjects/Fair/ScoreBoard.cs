using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fair;

/// <summary>Rings for every hit, and counts those on ducks and those on gunmen.</summary>
public class ScoreBoard : Component
{
    const int Order = -49;

    /// <summary>In game seconds.</summary>
    const float Jump = 0.4f;

    public TextVisual Ducks = Number(), Gunmen = Number();
    public AudioSource Bell;

    public void Count(TextVisual side)
    {
        side.Text = (int.Parse(side.Text) + 1).ToString();
        Bell.Play();
        Tween.Complete(side.Object);
        side.Object.PunchScale(new(0.5f), Jump, vibrato: 4);
    }

    static TextVisual Number() => new() { Text = "0", FontSize = 82, Bold = true, Align = TextAlign.Center, Color = Paint.Cream, Order = Order + 1 };

    [Template("Prefabs/LevelObjects/ScoreBoard")]
    static SceneObject Build()
    {
        const float side = 0.64f;
        var board = new ScoreBoard { Bell = LevelParts.Sound("Audio/Level#hit-bell") };
        return new("ScoreBoard") { board, board.Bell, LevelParts.Picture("Props/duck-stall#score", Order), new SceneObject("ducks", at: new(-side, 0)) { board.Ducks }, new SceneObject("gunmen", at: new(side, 0)) { board.Gunmen } };
    }
}

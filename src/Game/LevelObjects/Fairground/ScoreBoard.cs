using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>Counts how many ducks have been hit and how many gunmen have died, and rings a bell for each.</summary>
public class ScoreBoard : Component
{
    const int Order = -49;
    const float PunchTime = 0.4f;   // seconds

    public TextVisual DuckCounter = CreateCounter(), GunmanCounter = CreateCounter();
    public AudioSource BellSound;

    public void AddPoint(TextVisual counter)
    {
        counter.Text = (int.Parse(counter.Text) + 1).ToString();
        BellSound.Play();
        Tween.Complete(counter.Object);
        counter.Object.PunchScale(new(0.5f), PunchTime, vibrato: 4);
    }

    static TextVisual CreateCounter() => new() { Text = "0", FontSize = 82, Bold = true, Align = TextAlign.Center, Color = Palette.Cream, Order = Order + 1 };

    [Template("Prefabs/LevelObjects/ScoreBoard")]
    static SceneObject Build()
    {
        const float counterOffset = 0.64f;
        var board = new ScoreBoard { BellSound = LevelParts.CreateSound("Audio/Level#hit-bell") };
        return new("ScoreBoard") { board, board.BellSound, LevelParts.CreatePicture("Props/duck-stall#score", Order), new SceneObject("ducks", position: new(-counterOffset, 0)) { board.DuckCounter }, new SceneObject("gunmen", position: new(counterOffset, 0)) { board.GunmanCounter } };
    }
}

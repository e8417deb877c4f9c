using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A board on two ropes, which rocks whoever waits on its stage, and is kicked back when he jumps. Its origin is the branch above the middle of the board.</summary>
public class GardenSwing : Component
{
    const float Length = 4, Reach = 0.46f;

    /// <summary>In degrees; a kick adds to it, and wears off by this share in a second.</summary>
    const float Sway = 5, Kick = 34, Friction = 0.6f;

    /// <summary>In game seconds, there and back.</summary>
    const float Period = 2.8f;

    /// <summary>Its figure stands on the board.</summary>
    public JumpStageController? Stage;
    public SceneObject Board;
    public LineVisual[] Ropes;

    float _kick, _phase, _hip;

    protected override void OnStarted()
    {
        if (Stage == null)
            return;
        _hip = Stage.playerInitializationPoint.LocalPosition.Y;
        this.Follow(Stage.State, OnStageChanged);
    }

    protected override void OnFrame()
    {
        _phase += MathF.Tau * Clock.Delta / Period;
        _kick *= MathF.Exp(-Friction * Clock.Delta);
        Board.LocalPosition = Length * Geometry.Direction(-90 + (Sway + _kick) * MathF.Sin(_phase));
        foreach (LineVisual rope in Ropes)
            rope.Points[1] = Board.LocalPosition + rope.Points[0];
        Stage?.Stick?.animationController.animationObjectTransform.Position = Board.Position + new Vector2(0, _hip);
    }

    void OnStageChanged(StageState previous, StageState next)
    {
        if (previous == StageState.AfterStart && next == StageState.None)
            (_kick, _phase) = (Kick, MathF.PI);
    }

    [Template("Prefabs/LevelObjects/GardenSwing")]
    static SceneObject Build()
    {
        var swing = new GardenSwing
        {
            Board = new("board", at: new(0, -Length)) { LevelParts.Picture("Props/garden#board", -54) },
            Ropes = [.. new[] { -Reach, Reach }.Select(static x => new LineVisual { Points = [new(x, 0), new(x, -Length)], Width = 0.07f, Color = Color.Parse("#8A4D31"), Order = -55 })],
        };
        var whole = new SceneObject("GardenSwing") { swing, swing.Board };
        foreach (LineVisual rope in swing.Ropes)
            whole.Add(rope);
        return whole;
    }
}

using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A swing that sways gently while the player waits on it, and swings back hard when they jump off. The origin is on the branch, above the middle of the board.</summary>
public class GardenSwing : Component
{
    const float RopeLength = 4,   // metres
        RopeOffset = 0.46f;   // metres from the middle of the board to each rope
    const float SwayAngle = 5,   // degrees
        KickAngle = 34,   // degrees added by a jump
        Damping = 0.6f;   // per second; how fast the kick from a jump wears off
    const float Period = 2.8f;   // seconds

    public JumpStageController? Stage;   // the stage the player jumps from; until then, their figure stands on the board
    public SceneObject Board;
    public LineVisual[] Ropes;

    float _kickAngle, _phase, _hipHeight;

    protected override void OnStarted()
    {
        if (Stage == null)
            return;
        _hipHeight = Stage.playerInitializationPoint.LocalPosition.Y;
        this.Observe(Stage.State, OnStageChanged);
    }

    protected override void OnFrame()
    {
        _phase += MathF.Tau * Clock.Delta / Period;
        _kickAngle *= MathF.Exp(-Damping * Clock.Delta);
        Board.LocalPosition = RopeLength * Geometry.Direction(-90 + (SwayAngle + _kickAngle) * MathF.Sin(_phase));
        foreach (LineVisual rope in Ropes)
            rope.Points[1] = Board.LocalPosition + rope.Points[0];
        Stage?.Stick?.animationController.animationObjectTransform.Position = Board.Position + new Vector2(0, _hipHeight);
    }

    void OnStageChanged(StageState previous, StageState next)
    {
        if (previous == StageState.AfterStart && next == StageState.None)
            (_kickAngle, _phase) = (KickAngle, MathF.PI);
    }

    [Template("Prefabs/LevelObjects/GardenSwing")]
    static SceneObject Build()
    {
        var swing = new GardenSwing
        {
            Board = new("board", position: new(0, -RopeLength)) { LevelParts.CreatePicture("Props/garden#board", -54) },
            Ropes = [.. new[] { -RopeOffset, RopeOffset }.Select(static x => new LineVisual { Points = [new(x, 0), new(x, -RopeLength)], Width = 0.07f, Color = Color.Parse("#8A4D31"), Order = -55 })],
        };
        var root = new SceneObject("GardenSwing") { swing, swing.Board };
        foreach (LineVisual rope in swing.Ropes)
            root.Add(rope);
        return root;
    }
}

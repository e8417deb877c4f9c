namespace Mirevale.LevelObjects.Chase;

/// <summary>Has no weapon, and shakes his fist at the player as he follows him. His body strives for how his skeleton holds its arm.</summary>
public class FistShaker : Component
{
    /// <summary>In degrees, and times a second.</summary>
    const float RaisedAngle = 50, SwingAngle = 35, SwingFrequency = 2.5f;

    public SController Figure;

    protected override void OnFrame() =>
        Figure.animationController.animationLimbs[SUtils.GetLimb("rarm2")].t.LocalAngle = RaisedAngle + SwingAngle * MathF.Sin((float)Clock.Now * SwingFrequency * MathF.Tau);
}

namespace Mirevale.LevelObjects.Chase;

/// <summary>Makes an unarmed pursuer shake a fist at the player. Only moves the animated skeleton, which the ragdoll follows.</summary>
public class FistShaker : Component
{
    const float RaisedAngle = 50, SwingAngle = 35,   // degrees
        SwingFrequency = 2.5f;   // swings per second

    public SController Figure;

    protected override void OnFrame() =>
        Figure.animationController.animationLimbs[SUtils.GetLimb("rarm2")].t.LocalAngle = RaisedAngle + SwingAngle * MathF.Sin((float)Clock.Now * SwingFrequency * MathF.Tau);
}

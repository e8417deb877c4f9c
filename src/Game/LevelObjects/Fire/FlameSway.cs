namespace Mirevale.LevelObjects.Fire;

/// <summary>Stretches and bends the layers of a flame, each at its own pace.</summary>
public class FlameSway : Component
{
    const float StretchAmount = 0.15f, BendAngle = 5;

    static readonly double[] Periods = [0.5, 0.37, 0.23];   // seconds, from the back layer to the core

    double _timeOffset;   // random, so flames don't move in sync

    protected override void OnCreated() => _timeOffset = MRandom.Range(0f, 1);

    protected override void OnFrame()
    {
        foreach (SceneObject layer in Object.Children)
        {
            (float sin, float cos) = ((float, float))Math.SinCos((Clock.Now + _timeOffset) * Math.Tau / Periods[layer.SiblingIndex]);
            layer.Scale = new(1 - sin * StretchAmount / 2, 1 + sin * StretchAmount);
            layer.LocalAngle = cos * BendAngle;
        }
    }
}

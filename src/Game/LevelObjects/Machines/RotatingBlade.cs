namespace Mirevale.LevelObjects.Machines;

/// <summary>Rotates its blades while switched on. No obstacle can stop them.</summary>
public class RotatingBlade : Component
{
    public Body[] razorsRb = [];   // each rotates around its own centre
    public float rotationSpeed;   // degrees per second
    public bool isUsed;

    public bool IsUsed => isUsed;

    [SceneCall]
    public void StartUse() => isUsed = true;

    [SceneCall]
    public void StopUse() => isUsed = false;

    protected override void OnFixedStep()
    {
        if (!isUsed)
            return;
        float turn = rotationSpeed * Clock.Delta * (Object.Mirrored ? -1 : 1);
        foreach (Body razor in razorsRb)
            razor.RotateTo(razor.Object.Angle + turn);
    }
}

using Mirevale.LevelObjects.Scripts.Mini;

namespace Mirevale.Spare.Bodies;

/// <summary>How it is drawn between two steps.</summary>
public class MF_SetRigidbodyInterpolation : MiniFunction_Rigidbody
{
    public Interpolation _interpolation;

    protected override void InvokeOnRigidbody(Body body) => body.Smoothing = _interpolation;
}

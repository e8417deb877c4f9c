using Mirevale.LevelObjects.Scripts.MiniScripts;

namespace Mirevale.Unused.Bodies;

/// <summary>Sets how a body is drawn between physics steps.</summary>
public class MF_SetRigidbodyInterpolation : MiniFunction_Rigidbody
{
    public Interpolation _interpolation;

    protected override void InvokeOnRigidbody(Body body) => body.Interpolation = _interpolation;
}

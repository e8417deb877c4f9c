namespace Mirevale.Core.Bodies;

/// <summary>Applies the same settings to all bodies on this object and its children.</summary>
public class RigidbodyController : Component
{
    public bool setKinematic;
    public bool isKinematic;
    public bool setInterpolation;
    public Interpolation interpolation;

    readonly List<Body> _rigidbodies = [];

    [SceneCall]
    public void SetKinematic(bool kinematic) => _rigidbodies.ForEach(body => body.Kinematic = kinematic);

    /// <summary>Changes the interpolation after the next physics step.</summary>
    [SceneCall]
    public void SetInterpolation(Interpolation mode) => ApplyInterpolationAfterStep(mode).Forget();

    [SceneCall]
    public void SetInterpolation_None() => SetInterpolation(Interpolation.None);

    [SceneCall]
    public void SetInterpolation_Interpolate() => SetInterpolation(Interpolation.Interpolate);

    protected override void OnCreated()
    {
        GetAllInChildren(_rigidbodies);
        if (setKinematic)
            SetKinematic(isKinematic);
        if (setInterpolation)
            ApplyInterpolation(interpolation);
    }

    void ApplyInterpolation(Interpolation mode) => _rigidbodies.ForEach(body => body.Interpolation = mode);

    async Task ApplyInterpolationAfterStep(Interpolation mode)
    {
        await After.Step;
        ApplyInterpolation(mode);
    }
}

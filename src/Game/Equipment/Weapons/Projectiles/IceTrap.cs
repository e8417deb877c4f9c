using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A block of ice that keeps a figure or object in place until the ice melts.</summary>
public class IceTrap : Component
{
    const float Thickness = 0.2f;   // metres of ice around the frozen figure or object

    public Collider col;
    public SpriteVisual Ice;
    public AudioInfoSO FreezeSound, ThawSound;

    SController? _figure;
    Body? _body;
    float _timeLeft;   // seconds

    /// <summary>Freezes the figure or object the collider belongs to. If the block already contains something, only makes the ice last longer.</summary>
    public void Trap(Collider collider, float duration)
    {
        _timeLeft += duration;
        if (_body != null)
            return;
        (_figure, _body) = (collider.GetInParents<SController>(), collider.Body);
        FitTo(_figure?.physicsController.GetBounds() ?? collider.Bounds);
        SetFrozen(true);
        AudioManager.Instance.PlayAt(FreezeSound, Object.Position);
    }

    public void Release() => Object.Destroy();

    protected override void OnCreated() => this.Listen<OnInGameRestartEvent>(_ => Release());

    protected override void OnFrame()
    {
        if (_timeLeft <= 0)
            Release();
        _timeLeft -= Clock.Delta;
    }

    /// <summary>Releases whatever is inside, however the ice was removed.</summary>
    protected override void OnDestroyed()
    {
        if (!_body.Exists())
            return;
        SetFrozen(false);
        FX.Particle("Ice", Object.Position, 0);
        AudioManager.Instance.PlayAt(ThawSound, Object.Position);
    }

    void SetFrozen(bool isFrozen)
    {
        if (_figure == null)
        {
            _body!.Kinematic = isFrozen;
            return;
        }
        _figure.isImmobilized = isFrozen;
        _figure.physicsController.LimbsRbAction(limb => limb.Kinematic = isFrozen);
    }

    void FitTo(Box bounds)
    {
        Object.Position = bounds.Center;
        Ice.Size = bounds.Expanded(Thickness).Size;
        col.Shape = Shape.Box(Ice.Size.X, Ice.Size.Y);
    }
}

namespace Mirevale.LevelObjects.Fairground;

/// <summary>A round peg that rings and lights up for a moment when something hits it.</summary>
public class Peg : Component, IContactListener
{
    const float FadeTime = 0.8f;

    /// <summary>In metres a second: who only rolls over it doesn't ring it.</summary>
    const float MinHitSpeed = 1;

    /// <summary>In game seconds, from one kick to the next: limbs arrive one after the other.</summary>
    const float KickInterval = 0.25f;

    /// <summary>In game seconds: of lying on it, though limbs bounce off in between, until it slips into the board, and until it comes out again.</summary>
    const float MaxRestTime = 0.2f, BounceTolerance = 0.3f, RetractedTime = 0.7f;

    /// <summary>Of its size, while it is in the board.</summary>
    const float RetractedScale = 0.5f;

    /// <summary>It throws a figure off, so fast in metres a second, and lets nobody lie on it.</summary>
    public float Kick;
    public Collider PegCollider;
    public SceneObject Knob;
    public SpriteVisual Glow;
    public AudioSource Sound;

    double _nextKickTime, _lastTouchTime, _firstTouchTime;

    public void ContactBegan(Contact contact)
    {
        if (!TryKick(contact) && contact.Velocity.Length() < MinHitSpeed)
            return;
        Tween.Stop(Glow);
        Glow.Color = Color.White;
        Glow.TweenAlpha(0, FadeTime);
        Sound.Play();
    }

    public void ContactStays(Contact contact) => TryKick(contact);

    bool TryKick(Contact contact)
    {
        if (Kick <= 0 || contact.Other.GetInParents<SController>() is not { } figure)
            return false;
        if (Clock.Now > _lastTouchTime + BounceTolerance)
            _firstTouchTime = Clock.Now;
        _lastTouchTime = Clock.Now;
        if (Clock.Now > _firstTouchTime + MaxRestTime)
            Retract();
        if (Clock.Now <= _nextKickTime)
            return false;
        _nextKickTime = Clock.Now + KickInterval;
        figure.physicsController.AddVelocityToAllLimbs(Geometry.Normalize(figure.GetCurrentRootT().Position - Object.Position) * Kick);
        return true;
    }

    void Retract()
    {
        PegCollider.Enabled = false;
        Knob.TweenScale(new(RetractedScale), 0.1f);
        this.Wait(Extend, RetractedTime);
    }

    void Extend()
    {
        PegCollider.Enabled = true;
        Knob.TweenScale(Vector2.One, 0.2f).With(Ease.OutBack);
    }
}

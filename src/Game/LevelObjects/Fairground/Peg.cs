namespace Mirevale.LevelObjects.Fairground;

/// <summary>A round peg that rings and lights up briefly when something hits it.</summary>
public class Peg : Component, IContactListener
{
    const float FadeTime = 0.8f;
    const float MinHitSpeed = 1;   // m/s, so rolling across the peg doesn't ring it
    const float KickInterval = 0.25f;   // seconds, so a figure's limbs don't each cause a kick
    const float MaxRestTime = 0.2f,   // seconds a figure can lie on the peg before the peg retracts
        MaxBounceTime = 0.3f,   // seconds without contact that still count as lying on the peg
        RetractedTime = 0.7f;   // seconds
    const float RetractedScale = 0.5f;

    public float KickSpeed;   // m/s; above 0, the peg throws figures off and retracts if they stay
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
        if (KickSpeed <= 0 || contact.Other.GetInParents<SController>() is not { } figure)
            return false;
        if (Clock.Now > _lastTouchTime + MaxBounceTime)
            _firstTouchTime = Clock.Now;
        _lastTouchTime = Clock.Now;
        if (Clock.Now > _firstTouchTime + MaxRestTime)
            Retract();
        if (Clock.Now <= _nextKickTime)
            return false;
        _nextKickTime = Clock.Now + KickInterval;
        figure.physicsController.AddVelocityToAllLimbs(Geometry.Normalize(figure.GetCurrentRootT().Position - Object.Position) * KickSpeed);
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

namespace Mirevale.LevelObjects.Fair;

/// <summary>A round peg that rings and lights up for a moment when something hits it.</summary>
public class Peg : Component, IContactListener
{
    const float FadeTime = 0.8f;

    /// <summary>In metres a second: who only rolls over it doesn't ring it.</summary>
    const float SoftestHit = 1;

    /// <summary>In game seconds, from one kick to the next: limbs arrive one after the other.</summary>
    const float KickEvery = 0.25f;

    /// <summary>In game seconds: of lying on it, though limbs bounce off in between, until it slips into the board, and until it comes out again.</summary>
    const float Patience = 0.2f, Bounce = 0.3f, Away = 0.7f;

    /// <summary>Of its size, while it is in the board.</summary>
    const float Slipped = 0.5f;

    /// <summary>It throws a figure off, so fast in metres a second, and lets nobody lie on it.</summary>
    public float Kick;
    public Collider Round;
    public SceneObject Knob;
    public SpriteVisual Glow;
    public AudioSource Sound;

    double _nextKick, _touched, _touchedSince;

    public void ContactBegan(Contact contact)
    {
        if (!Throws(contact) && contact.Velocity.Length() < SoftestHit)
            return;
        Tween.Stop(Glow);
        Glow.Color = Color.White;
        Glow.TweenAlpha(0, FadeTime);
        Sound.Play();
    }

    public void ContactStays(Contact contact) => Throws(contact);

    bool Throws(Contact contact)
    {
        if (Kick <= 0 || contact.Other.GetInParents<SController>() is not { } figure)
            return false;
        if (Clock.Now > _touched + Bounce)
            _touchedSince = Clock.Now;
        _touched = Clock.Now;
        if (Clock.Now > _touchedSince + Patience)
            SlipAway();
        if (Clock.Now <= _nextKick)
            return false;
        _nextKick = Clock.Now + KickEvery;
        figure.physicsController.AddVelocityToAllLimbs(Geometry.Normalize(figure.GetCurrentRootT().Position - Object.Position) * Kick);
        return true;
    }

    void SlipAway()
    {
        Round.Enabled = false;
        Knob.TweenScale(new(Slipped), 0.1f);
        this.Wait(ComeBack, Away);
    }

    void ComeBack()
    {
        Round.Enabled = true;
        Knob.TweenScale(Vector2.One, 0.2f).With(Ease.OutBack);
    }
}

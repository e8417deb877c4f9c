using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Items;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>As large as a house. It gulps down whoever jumps into its mouth, swells, and spits him out when he goes on. Its origin is the middle of its tongue.</summary>
public class Frog : Component
{
    /// <summary>From the tongue to the upper lip, in metres.</summary>
    const float Gape = 4.25f;

    /// <summary>From the middle of the tongue, in metres: who is nearer to it is in the trap.</summary>
    const float Lips = 3.4f;

    /// <summary>In game seconds.</summary>
    const float BiteTime = 0.06f, Patience = 5, RisingTime = 0.7f;

    /// <summary>It chews so many times a second, opens its mouth by this share of its gape, and moves its jaws so many metres to each side.</summary>
    const float Bites = 1.5f, Chewed = 0.24f, Grind = 0.5f;

    /// <summary>Its skin is a spring: how it pulls back, and how soon it comes to rest.</summary>
    const float Tautness = 160, Calm = 5;

    /// <summary>Of what it brings up, above the straight way, in metres.</summary>
    const float Rise = 1.8f;

    static readonly Vector2 Throat = new(1.4f, 2.4f), Swelling = new(0.18f, 0.12f);

    /// <summary>Where he stands.</summary>
    public StageController? Tongue;

    /// <summary>Lies out of sight until he has stood there for long.</summary>
    public MapItem? Meal;
    public SceneObject Body, Head, Mouth;
    public SpriteVisual Awake, Content;
    public Particles Spit;
    public AudioInfoSO GulpSound, BurpSound;

    float _gape = 1, _biteSpeed, _fullness, _swellSpeed, _tickled;
    bool _isShut, _isFull, _isTasted;

    protected override void OnFixedStep()
    {
        if (Tongue == null || SController.Played is not { } player)
            return;
        bool wasFull = _isFull, wasTasted = _isTasted, isInside = IsInside(player);
        _isTasted = Tongue.Stick != null || _isTasted && player.State.Value == SCState.animation;   // until he takes off
        _isFull = _isTasted || isInside && Tongue.CanEnter;
        _isShut = !_isTasted && isInside == Tongue.CanEnter;   // it also smacks its lips when he has just left
        if (_isFull && !wasFull)
            AudioManager.Instance.PlayAt(GulpSound, Object.Position);
        if (wasTasted && !_isTasted)
        {
            AudioManager.Instance.PlayAt(BurpSound, Object.Position);
            Spit.Play();
        }
        _gape = Smooth.Damp(ref _biteSpeed, _gape, _isShut ? 0 : 1, BiteTime, Clock.Delta);
        _swellSpeed += (Tautness * ((_isFull ? 1 : 0) - _fullness) - Calm * _swellSpeed) * Clock.Delta;
        _fullness += _swellSpeed * Clock.Delta;
        Pose();
        WaitForMeal(Tongue);
    }

    bool IsInside(SController player)
    {
        Vector2 place = Object.ToLocal(player.GetCurrentRootT().Position);
        return Math.Abs(place.X) < Lips && place.Y is > 0 and < Gape;
    }

    void Pose()
    {
        (Awake.Enabled, Content.Enabled) = (!_isShut, _isShut);
        float bite = _isShut && _isFull ? MathF.Sin((float)Clock.Now * Bites * MathF.Tau) : 0, gape = _gape + Chewed * bite * bite;
        Head.LocalPosition = new(Grind * bite, Gape * gape);
        Mouth.Scale = new(1, gape);
        Body.Scale = Vector2.One + _fullness * Swelling;
    }

    void WaitForMeal(StageController tongue)
    {
        if (tongue.Stick is not { } guest || Meal is not { Object.Active: true } meal)
            _tickled = 0;
        else if (_tickled < Patience && (_tickled += Clock.Delta) >= Patience)
            BringUp(meal, guest.GetCurrentRootT());
    }

    void BringUp(MapItem meal, SceneObject guest)
    {
        AudioManager.Instance.PlayAt(BurpSound, Object.Position);
        Vector2 throat = Object.Position + Throat;
        meal.Object.Position = throat;
        Tween.Value(meal, 0, 1, RisingTime, t => meal.Object.Position = Vector2.Lerp(throat, guest.Position, t) + new Vector2(0, 4 * Rise * t * (1 - t))).With(Ease.Linear).Then(meal.Collect);
    }

    [Template("Prefabs/LevelObjects/Frog")]
    static SceneObject Build()
    {
        const int inFront = ParticleParts.Order + 1;   // of whoever it has in its mouth, and of the dust that he raises there
        var frog = new Frog
        {
            Awake = LevelParts.Picture("Props/frog#head", inFront), Content = LevelParts.Picture("Props/frog#head-content", inFront), Spit = Drops(),
            GulpSound = LevelParts.LevelSound("Gulp"), BurpSound = LevelParts.LevelSound("Burp"),
        };
        frog.Head = new("head") { frog.Awake, frog.Content };
        frog.Mouth = new("mouth") { LevelParts.Picture("Props/frog#throat", -66) };
        frog.Body = new("body") { LevelParts.Picture("Props/frog#jaw", -56), frog.Head, frog.Mouth };
        return new("Frog", layer: "ground")
        {
            frog, frog.Body, new SceneObject("spit", at: new(2, 1.5f), turn: 30) { frog.Spit },
            new SceneObject("tongue", layer: "ground") { new CollisionImpulseMod { Modifier = 0 }, new Collider(Shape.Solid([new(-4.4f, 0.1f), new(4.4f, 0.1f), new(4.8f, -0.3f), new(3, -3.6f), new(-3, -3.6f), new(-4.8f, -0.3f)])) },
            new Collider(Shape.Solid([new(-4.6f, 4.25f), new(4.6f, 4.25f), new(4.2f, 5.8f), new(3, 7.4f), new(2, 7.85f), new(-2, 7.85f), new(-3, 7.4f), new(-4.2f, 5.8f)])),
        };
    }

    static Particles Drops()
    {
        Particles drops = ParticleParts.Bits("drop", 34, ParticleSource.Cone(40), new(0.25f, 0.55f), "#8FD0FF", "#D6F0FF", "#A9F2D3");
        drops.Speed = new(6, 18);
        drops.Emits = false;
        return drops;
    }
}

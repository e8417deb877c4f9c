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
    const float MouthHeight = 4.25f;

    /// <summary>From the middle of the tongue, in metres: who is nearer to it is in the trap.</summary>
    const float MouthHalfWidth = 3.4f;

    /// <summary>In game seconds.</summary>
    const float BiteTime = 0.06f, MealDelay = 5, RisingTime = 0.7f;

    /// <summary>It chews so many times a second, opens its mouth by this share of its gape, and moves its jaws so many metres to each side.</summary>
    const float ChewRate = 1.5f, ChewHeight = 0.24f, ChewSway = 0.5f;

    /// <summary>Its skin is a spring: how it pulls back, and how soon it comes to rest.</summary>
    const float SkinStiffness = 160, SkinDamping = 5;

    /// <summary>Of what it brings up, above the straight way, in metres.</summary>
    const float MealArcHeight = 1.8f;

    static readonly Vector2 ThroatPosition = new(1.4f, 2.4f), SwellScale = new(0.18f, 0.12f);

    /// <summary>Where he stands.</summary>
    public StageController? Tongue;

    /// <summary>Lies out of sight until he has stood there for long.</summary>
    public MapItem? Meal;
    public SceneObject Body, Head, Mouth;
    public SpriteVisual AwakeHead, ContentHead;
    public Particles Spit;
    public AudioInfoSO GulpSound, BurpSound;

    float _mouthOpening = 1, _mouthVelocity, _swell, _swellVelocity, _mealTimer;
    bool _isMouthShut, _isFull, _isHoldingPlayer;

    protected override void OnFixedStep()
    {
        if (Tongue == null || SController.PlayerFigure is not { } player)
            return;
        bool wasFull = _isFull, wasHoldingPlayer = _isHoldingPlayer, isInside = IsInside(player);
        _isHoldingPlayer = Tongue.Stick != null || _isHoldingPlayer && player.State.Value == SCState.animation;   // until he takes off
        _isFull = _isHoldingPlayer || isInside && Tongue.CanEnter;
        _isMouthShut = !_isHoldingPlayer && isInside == Tongue.CanEnter;   // it also smacks its lips when he has just left
        if (_isFull && !wasFull)
            AudioManager.Instance.PlayAt(GulpSound, Object.Position);
        if (wasHoldingPlayer && !_isHoldingPlayer)
        {
            AudioManager.Instance.PlayAt(BurpSound, Object.Position);
            Spit.Play();
        }
        _mouthOpening = Smooth.Damp(ref _mouthVelocity, _mouthOpening, _isMouthShut ? 0 : 1, BiteTime, Clock.Delta);
        _swellVelocity += (SkinStiffness * ((_isFull ? 1 : 0) - _swell) - SkinDamping * _swellVelocity) * Clock.Delta;
        _swell += _swellVelocity * Clock.Delta;
        UpdatePose();
        UpdateMeal(Tongue);
    }

    bool IsInside(SController player)
    {
        Vector2 position = Object.ToLocal(player.GetCurrentRootT().Position);
        return Math.Abs(position.X) < MouthHalfWidth && position.Y is > 0 and < MouthHeight;
    }

    void UpdatePose()
    {
        (AwakeHead.Enabled, ContentHead.Enabled) = (!_isMouthShut, _isMouthShut);
        float bite = _isMouthShut && _isFull ? MathF.Sin((float)Clock.Now * ChewRate * MathF.Tau) : 0, mouthOpening = _mouthOpening + ChewHeight * bite * bite;
        Head.LocalPosition = new(ChewSway * bite, MouthHeight * mouthOpening);
        Mouth.Scale = new(1, mouthOpening);
        Body.Scale = Vector2.One + _swell * SwellScale;
    }

    void UpdateMeal(StageController tongue)
    {
        if (tongue.Stick is not { } guest || Meal is not { Object.Active: true } meal)
            _mealTimer = 0;
        else if (_mealTimer < MealDelay && (_mealTimer += Clock.Delta) >= MealDelay)
            SpitOutMeal(meal, guest.GetCurrentRootT());
    }

    void SpitOutMeal(MapItem meal, SceneObject guest)
    {
        AudioManager.Instance.PlayAt(BurpSound, Object.Position);
        Vector2 throat = Object.Position + ThroatPosition;
        meal.Object.Position = throat;
        Tween.Value(meal, 0, 1, RisingTime, t => meal.Object.Position = Vector2.Lerp(throat, guest.Position, t) + new Vector2(0, 4 * MealArcHeight * t * (1 - t))).With(Ease.Linear).Then(meal.Collect);
    }

    [Template("Prefabs/LevelObjects/Frog")]
    static SceneObject Build()
    {
        const int inFront = ParticleFactory.Order + 1;   // of whoever it has in its mouth, and of the dust that he raises there
        var frog = new Frog
        {
            AwakeHead = LevelParts.Picture("Props/frog#head", inFront), ContentHead = LevelParts.Picture("Props/frog#head-content", inFront), Spit = SpitParticles(),
            GulpSound = LevelParts.LevelSound("Gulp"), BurpSound = LevelParts.LevelSound("Burp"),
        };
        frog.Head = new("head") { frog.AwakeHead, frog.ContentHead };
        frog.Mouth = new("mouth") { LevelParts.Picture("Props/frog#throat", -66) };
        frog.Body = new("body") { LevelParts.Picture("Props/frog#jaw", -56), frog.Head, frog.Mouth };
        return new("Frog", layer: "ground")
        {
            frog, frog.Body, new SceneObject("spit", at: new(2, 1.5f), turn: 30) { frog.Spit },
            new SceneObject("tongue", layer: "ground") { new CollisionImpulseMod { Modifier = 0 }, new Collider(Shape.Solid([new(-4.4f, 0.1f), new(4.4f, 0.1f), new(4.8f, -0.3f), new(3, -3.6f), new(-3, -3.6f), new(-4.8f, -0.3f)])) },
            new Collider(Shape.Solid([new(-4.6f, 4.25f), new(4.6f, 4.25f), new(4.2f, 5.8f), new(3, 7.4f), new(2, 7.85f), new(-2, 7.85f), new(-3, 7.4f), new(-4.2f, 5.8f)])),
        };
    }

    static Particles SpitParticles()
    {
        Particles drops = ParticleFactory.CreateDebris("drop", 34, ParticleSource.Cone(40), new(0.25f, 0.55f), "#8FD0FF", "#D6F0FF", "#A9F2D3");
        drops.Speed = new(6, 18);
        drops.Emits = false;
        return drops;
    }
}

using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects.Items;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>A frog the size of a house. It swallows players who jump into its mouth, and spits them out when they set off again. The origin is the middle of its tongue.</summary>
public class Frog : Component
{
    const float MouthHeight = 4.25f;   // metres from the tongue to the upper lip
    const float MouthHalfWidth = 3.4f;   // metres from the middle of the tongue
    const float BiteTime = 0.06f,   // seconds to close its mouth
        MealDelay = 5,   // seconds the player has to wait in its mouth for an item
        RisingTime = 0.7f;   // seconds the item takes to reach the player
    const float ChewRate = 1.5f,   // bites per second
        ChewHeight = 0.24f,   // fraction by which the mouth opens while chewing
        ChewSway = 0.5f;   // metres to either side
    const float SkinStiffness = 160, SkinDamping = 5;   // make the frog's body swell and shrink like a spring
    const float MealArcHeight = 1.8f;   // metres above a straight line to the player

    static readonly Vector2 ThroatPosition = new(1.4f, 2.4f), SwellScale = new(0.18f, 0.12f);

    public StageController? MouthStage;   // the stage in the frog's mouth

    /// <summary>An item the frog coughs up for players who wait in its mouth. It's out of sight until then.</summary>
    public MapItem? Meal;
    public SceneObject Body, Head, Mouth;
    public SpriteVisual AwakeHead, ContentHead;
    public Particles SpitParticles;
    public AudioInfoSO GulpSound, BurpSound;

    float _mouthOpening = 1, _mouthVelocity, _swell, _swellVelocity, _mealTimer;
    bool _isMouthShut, _isFull, _isHoldingPlayer;

    protected override void OnFixedStep()
    {
        if (MouthStage == null || SController.PlayerFigure is not { } player)
            return;
        bool wasFull = _isFull, wasHoldingPlayer = _isHoldingPlayer, isInside = IsInside(player);
        _isHoldingPlayer = MouthStage.Stick != null || _isHoldingPlayer && player.State.Value == SCState.animation;   // keep holding the figure until it has taken off
        _isFull = _isHoldingPlayer || isInside && MouthStage.CanEnter;
        _isMouthShut = !_isHoldingPlayer && isInside == MouthStage.CanEnter;   // the mouth also shuts briefly after the player has left
        if (_isFull && !wasFull)
            AudioManager.Instance.PlayAt(GulpSound, Object.Position);
        if (wasHoldingPlayer && !_isHoldingPlayer)
        {
            AudioManager.Instance.PlayAt(BurpSound, Object.Position);
            SpitParticles.Play();
        }
        _mouthOpening = DampedSpring.MoveTowards(ref _mouthVelocity, _mouthOpening, _isMouthShut ? 0 : 1, BiteTime, Clock.Delta);
        _swellVelocity += (SkinStiffness * ((_isFull ? 1 : 0) - _swell) - SkinDamping * _swellVelocity) * Clock.Delta;
        _swell += _swellVelocity * Clock.Delta;
        UpdatePose();
        UpdateMeal(MouthStage);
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

    void UpdateMeal(StageController stage)
    {
        if (stage.Stick is not { } player || Meal is not { Object.Active: true } meal)
            _mealTimer = 0;
        else if (_mealTimer < MealDelay && (_mealTimer += Clock.Delta) >= MealDelay)
            SpitOutMeal(meal, player.GetCurrentRootT());
    }

    void SpitOutMeal(MapItem meal, SceneObject player)
    {
        AudioManager.Instance.PlayAt(BurpSound, Object.Position);
        Vector2 throat = Object.Position + ThroatPosition;
        meal.Object.Position = throat;
        Tween.Value(meal, 0, 1, RisingTime, t => meal.Object.Position = Vector2.Lerp(throat, player.Position, t) + new Vector2(0, 4 * MealArcHeight * t * (1 - t))).With(Ease.Linear).Then(meal.Collect);
    }

    [Template("Prefabs/LevelObjects/Frog")]
    static SceneObject Build()
    {
        const int frontOrder = ParticleFactory.Order + 1;   // in front of the swallowed figure and any dust around it
        var frog = new Frog
        {
            AwakeHead = LevelParts.CreatePicture("Props/frog#head", frontOrder), ContentHead = LevelParts.CreatePicture("Props/frog#head-content", frontOrder), SpitParticles = CreateSpitParticles(),
            GulpSound = LevelParts.GetLevelSound("Gulp"), BurpSound = LevelParts.GetLevelSound("Burp"),
        };
        frog.Head = new("head") { frog.AwakeHead, frog.ContentHead };
        frog.Mouth = new("mouth") { LevelParts.CreatePicture("Props/frog#throat", -66) };
        frog.Body = new("body") { LevelParts.CreatePicture("Props/frog#jaw", -56), frog.Head, frog.Mouth };
        return new("Frog", layer: "ground")
        {
            frog, frog.Body, new SceneObject("spit", position: new(2, 1.5f), angle: 30) { frog.SpitParticles },
            new SceneObject("tongue", layer: "ground") { new CollisionImpulseMod { Modifier = 0 }, new Collider(Shape.Solid([new(-4.4f, 0.1f), new(4.4f, 0.1f), new(4.8f, -0.3f), new(3, -3.6f), new(-3, -3.6f), new(-4.8f, -0.3f)])) },
            new Collider(Shape.Solid([new(-4.6f, 4.25f), new(4.6f, 4.25f), new(4.2f, 5.8f), new(3, 7.4f), new(2, 7.85f), new(-2, 7.85f), new(-3, 7.4f), new(-4.2f, 5.8f)])),
        };
    }

    static Particles CreateSpitParticles()
    {
        Particles drops = ParticleFactory.CreateDebris("drop", 34, ParticleSource.Cone(40), new(0.25f, 0.55f), "#8FD0FF", "#D6F0FF", "#A9F2D3");
        drops.Speed = new(6, 18);
        drops.Emits = false;
        return drops;
    }
}

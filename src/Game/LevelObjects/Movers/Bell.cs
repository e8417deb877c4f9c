using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A bell the player rings by flying into its rope, which also slows the figure down. The origin is on the ground below the rope.</summary>
public class Bell : Component, ITriggerListener
{
    const float RopeTop = 6.3f, RopeBottom = 2.1f;   // metres above the ground
    const int RopePointCount = 9;

    static readonly Vector2 SpeedRetention = new(0, 0.3f);   // fractions of the figure's speed left after it hits the rope, horizontally and vertically

    const float Stiffness = 40, Damping = 2.2f;   // make the rope swing back and forth like a spring
    const float SwingAngle = 35,   // degrees
        SwingTime = 2.5f;   // seconds

    public SceneEvent OnRing = new();
    public LineVisual Rope;
    public SceneObject Body;
    public AudioInfoSO Sound;

    double _nextRingTime;
    float _ropeOffset,   // metres the end of the rope has swung to the side
        _ropeVelocity;   // m/s

    /// <summary>Rings the bell when the player hits the rope, but not again for each limb.</summary>
    public void TriggerEntered(Collider own, Collider other)
    {
        if (Clock.Now < _nextRingTime || other.GetInParents<SController>() is not { IsPlayer: true } player)
            return;
        _nextRingTime = Clock.Now + SwingTime / 2;
        Vector2 velocity = player.physicsController.GetMeanVelocity();
        player.physicsController.AddVelocityToAllLimbs(velocity * SpeedRetention - velocity);
        _ropeVelocity = velocity.X;
        Tween.Complete(Body);
        Body.PunchAngle(SwingAngle, SwingTime, vibrato: 5);
        AudioManager.Instance.PlayAt(Sound, Body.Position);
        OnRing.Invoke();
    }

    protected override void OnFrame()
    {
        _ropeVelocity -= (Stiffness * _ropeOffset + Damping * _ropeVelocity) * Clock.Delta;
        _ropeOffset += _ropeVelocity * Clock.Delta;
        DrawRope();
    }

    void DrawRope()
    {
        for (int i = 0; i < RopePointCount; i++)
        {
            float fraction = i / (RopePointCount - 1f);
            Rope.Points[i] = new(_ropeOffset * fraction * fraction, float.Lerp(RopeTop, RopeBottom, fraction));
        }
    }

    [Template("Prefabs/LevelObjects/Bell")]
    static SceneObject Build()
    {
        var bell = new Bell
        {
            Rope = new() { Points = new Vector2[RopePointCount], Texture = Assets.Get<Texture>("Ropes/lines#hemp"), Width = 0.3f, Repeats = 2 * (RopeTop - RopeBottom), Order = -55 },
            Body = new("bell", position: new(0, 7.1f)) { LevelParts.CreatePicture("Props/bell#bell", -54) },
            Sound = LevelParts.GetLevelSound("Bell"),
        };
        bell.DrawRope();
        return new("Bell", layer: "zone")
        {
            bell, bell.Rope, bell.Body, LevelParts.CreatePicture("Props/bell#post", -64),
            new Collider(Shape.Box(0.3f, RopeTop - RopeBottom, new(0, (RopeTop + RopeBottom) / 2 + 0.5f))) { IsTrigger = true },
        };
    }
}

using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Hangs on a post. Who flies into its long rope rings it, and slides down. Its origin is the ground under the rope.</summary>
public class Bell : Component, ITriggerListener
{
    const float Top = 6.3f, Low = 2.1f;
    const int Joints = 9;

    /// <summary>What he keeps of his speed, across the rope and along it.</summary>
    static readonly Vector2 Hold = new(0.12f, 0.3f);

    /// <summary>Of the swinging rope, per second.</summary>
    const float Stiffness = 40, Damper = 2.2f;

    /// <summary>How far the bell swings, in degrees, and for how many seconds.</summary>
    const float Swing = 35, SwingTime = 2.5f;

    public SceneEvent OnRing = new();
    public LineVisual Rope;
    public SceneObject Body;
    public AudioInfoSO Sound;

    double _restsAt;

    /// <summary>Of the rope's end: from its place, and in metres a second.</summary>
    float _way, _speed;

    /// <summary>A figure has many limbs, but rings once.</summary>
    public void TriggerEntered(Collider own, Collider other)
    {
        if (Clock.Now < _restsAt || other.GetInParents<SController>() is not { IsPlayer: true } player)
            return;
        _restsAt = Clock.Now + SwingTime / 2;
        Vector2 speed = player.physicsController.GetMeanVelocity();
        player.physicsController.AddVelocityToAllLimbs(speed * Hold - speed);
        _speed = speed.X;
        Tween.Complete(Body);
        Body.PunchAngle(Swing, SwingTime, vibrato: 5);
        AudioManager.Instance.PlayAt(Sound, Body.Position);
        OnRing.Invoke();
    }

    protected override void OnFrame()
    {
        _speed -= (Stiffness * _way + Damper * _speed) * Clock.Delta;
        _way += _speed * Clock.Delta;
        DrawRope();
    }

    void DrawRope()
    {
        for (int i = 0; i < Joints; i++)
        {
            float down = i / (Joints - 1f);
            Rope.Points[i] = new(_way * down * down, float.Lerp(Top, Low, down));
        }
    }

    [Template("Prefabs/LevelObjects/Bell")]
    static SceneObject Build()
    {
        var bell = new Bell
        {
            Rope = new() { Points = new Vector2[Joints], Texture = Assets.Get<Texture>("Ropes/lines#hemp"), Width = 0.3f, Repeats = 2 * (Top - Low), Order = -55 },
            Body = new("bell", at: new(0, 7.1f)) { LevelParts.Picture("Props/bell#bell", -54) },
            Sound = LevelParts.LevelSound("Bell"),
        };
        bell.DrawRope();
        return new("Bell", layer: "zone")
        {
            bell, bell.Rope, bell.Body, LevelParts.Picture("Props/bell#post", -64),
            new Collider(Shape.Box(0.3f, Top - Low, new(0, (Top + Low) / 2 + 0.5f))) { IsTrigger = true },
        };
    }
}

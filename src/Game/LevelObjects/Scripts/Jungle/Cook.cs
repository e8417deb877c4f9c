using Mirevale.Gameplay;
using Mirevale.LevelObjects.Onlookers;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>A cook who keeps ladling out soup. The origin is on the ground, and the cook faces right.</summary>
public class Cook : Component
{
    const float LadlePeriod = 1.7f,   // seconds per ladle of soup
        ReactionTime = 0.5f;   // seconds
    const float ScoopAngle = -70, ServeAngle = 12, RaisedAngle = 24, HeadTilt = -8;   // degrees

    public HeadTracker HeadTracker;
    public SceneObject Arm;

    bool _isAlone;

    /// <summary>Makes the cook stop and stare at the ladle, wondering where everyone has gone.</summary>
    [SceneCall]
    public void Wonder()
    {
        _isAlone = true;
        this.Wait(() =>
        {
            HeadTracker.Enabled = false;
            HeadTracker.Head.Scale = Vector2.One;
            HeadTracker.Head.LocalAngle = HeadTilt;
            Arm.TweenAngle(Arm.Angle - Arm.LocalAngle + RaisedAngle, ReactionTime).With(Ease.OutBack);
        }, ReactionTime);
    }

    protected override void OnFrame()
    {
        if (!_isAlone)
            Arm.LocalAngle = float.Lerp(ScoopAngle, ServeAngle, 0.5f - 0.5f * MathF.Cos((float)Clock.Now / LadlePeriod * MathF.Tau));
    }

    [Template("Prefabs/LevelObjects/Cook")]
    static SceneObject Build()
    {
        var cook = new Cook
        {
            HeadTracker = new() { Head = new("head", position: new(0, 1.36f)) { LevelParts.CreatePicture("Props/soup#cook-head", -65) } },
            Arm = new("arm", position: new(0.34f, 1.18f)) { LevelParts.CreatePicture("Props/soup#cook-arm", -64) },
        };
        return new("Cook") { cook, cook.HeadTracker, LevelParts.CreatePicture("Props/soup#cook", -66), cook.HeadTracker.Head, cook.Arm };
    }
}

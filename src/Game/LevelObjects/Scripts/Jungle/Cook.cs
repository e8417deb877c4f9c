using Mirevale.Gameplay;
using Mirevale.LevelObjects.Onlookers;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Ladles out soup as long as anybody wants it. Its origin is the ground under him; he faces right.</summary>
public class Cook : Component
{
    /// <summary>In game seconds, for a ladleful, and until he understands.</summary>
    const float Portion = 1.7f, Surprise = 0.5f;

    /// <summary>Of his arm and his head, in degrees: into the pot, at the guests, and to look at the ladle.</summary>
    const float Scoop = -70, Serve = 12, Raise = 24, Nod = -8;

    public Gaze Gaze;
    public SceneObject Arm;

    bool _isAlone;

    /// <summary>He looks at his ladle, as if it could tell him where they have gone.</summary>
    [SceneCall]
    public void Wonder()
    {
        _isAlone = true;
        this.Wait(() =>
        {
            Gaze.Enabled = false;
            Gaze.Head.Scale = Vector2.One;
            Gaze.Head.LocalAngle = Nod;
            Arm.TweenAngle(Arm.Angle - Arm.LocalAngle + Raise, Surprise).With(Ease.OutBack);
        }, Surprise);
    }

    protected override void OnFrame()
    {
        if (!_isAlone)
            Arm.LocalAngle = float.Lerp(Scoop, Serve, 0.5f - 0.5f * MathF.Cos((float)Clock.Now / Portion * MathF.Tau));
    }

    [Template("Prefabs/LevelObjects/Cook")]
    static SceneObject Build()
    {
        var cook = new Cook
        {
            Gaze = new() { Head = new("head", at: new(0, 1.36f)) { LevelParts.Picture("Props/soup#cook-head", -65) } },
            Arm = new("arm", at: new(0.34f, 1.18f)) { LevelParts.Picture("Props/soup#cook-arm", -64) },
        };
        return new("Cook") { cook, cook.Gaze, LevelParts.Picture("Props/soup#cook", -66), cook.Gaze.Head, cook.Arm };
    }
}

using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>Eyes peering out of a cake. They glance from side to side, follow approaching knives, and look up when the player is about to jump.</summary>
public class CakeEyes : Component
{
    const float BlinkInterval = 2.3f, BlinkTime = 0.12f, LookTime = 1.1f, ShockTime = 1.3f;   // seconds
    const float PupilRange = 0.07f;   // metres
    const float WideScale = 1.3f, NarrowScale = 0.55f, ShutScale = 0.1f;   // relative to the normal height

    public SceneObject Pupils;
    public bool IsPlayerCharging;   // set while the player is charging a jump

    SceneObject? _target;
    double _shockEndTime;

    /// <summary>Makes the eyes follow an object for a moment.</summary>
    public void StareAt(SceneObject target) => (_target, _shockEndTime) = (target, Clock.Now + ShockTime);

    protected override void OnFrame() => (Object.Scale, Pupils.LocalPosition) =
        IsPlayerCharging ? (new(1, NarrowScale), new(0, PupilRange / 2))
        : Clock.Now < _shockEndTime && _target.Exists() ? (new(WideScale), PupilRange * Geometry.Normalize(_target.Position - Object.Position))
        : (new Vector2(1, Clock.Now % BlinkInterval < BlinkTime ? ShutScale : 1), new Vector2(Clock.Now % (2 * LookTime) < LookTime ? PupilRange : -PupilRange, 0));

    internal static SceneObject Build(Vector2 position, int order)
    {
        var eyes = new CakeEyes { Pupils = new("pupils") { LevelParts.CreatePicture("Props/birthday#pupils", order + 1) } };
        return new("eyes", position) { eyes, eyes.Pupils, LevelParts.CreatePicture("Props/birthday#eyes", order) };
    }
}

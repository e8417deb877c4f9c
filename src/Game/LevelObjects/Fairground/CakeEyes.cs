using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>They look out of a cake: from side to side, at whatever comes flying, and up before he jumps.</summary>
public class CakeEyes : Component
{
    /// <summary>In game seconds.</summary>
    const float BlinkInterval = 2.3f, BlinkTime = 0.12f, LookTime = 1.1f, ShockTime = 1.3f;

    /// <summary>In metres: so far the pupils move.</summary>
    const float PupilRange = 0.07f;

    /// <summary>Heights of the eyes, as shares of their usual one.</summary>
    const float WideScale = 1.3f, NarrowScale = 0.55f, ShutScale = 0.1f;

    public SceneObject Pupils;

    /// <summary>He has made up his mind.</summary>
    public bool IsReady;

    SceneObject? _danger;
    double _shockedUntil;

    /// <summary>For a moment they see nothing else.</summary>
    public void StareAt(SceneObject danger) => (_danger, _shockedUntil) = (danger, Clock.Now + ShockTime);

    protected override void OnFrame() => (Object.Scale, Pupils.LocalPosition) =
        IsReady ? (new(1, NarrowScale), new(0, PupilRange / 2))
        : Clock.Now < _shockedUntil && _danger.Exists() ? (new(WideScale), PupilRange * Geometry.Normalize(_danger.Position - Object.Position))
        : (new Vector2(1, Clock.Now % BlinkInterval < BlinkTime ? ShutScale : 1), new Vector2(Clock.Now % (2 * LookTime) < LookTime ? PupilRange : -PupilRange, 0));

    internal static SceneObject Build(Vector2 at, int order)
    {
        var eyes = new CakeEyes { Pupils = new("pupils") { LevelParts.Picture("Props/birthday#pupils", order + 1) } };
        return new("eyes", at) { eyes, eyes.Pupils, LevelParts.Picture("Props/birthday#eyes", order) };
    }
}

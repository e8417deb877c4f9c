using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>The shadow of a hanging load. It grows as the load falls, making enemies below look up. The origin is on the ground.</summary>
public class LoadShadow : Component
{
    const float MaxHeight = 8;   // metres above the ground; the shadow is smallest while the load is this high
    const float MinWidth = 0.9f, MaxWidth = 3, Thickness = 0.24f;   // metres
    const float MinOpacity = 0.25f, MaxOpacity = 0.7f;
    const float MinFallSpeed = 1,   // m/s
        LookUpAngle = 14;   // degrees backwards
    const double SettlingTime = 0.5;   // seconds after the fall before figures can walk past the load

    readonly List<SEnemy> _enemies = [];
    bool _hasFallen;
    double _lastFallTime;

    public SceneObject? Load;
    public LineVisual Line;

    protected override void OnFrame()
    {
        if (!Load.Exists())
            return;
        float proximity = 1 - Math.Clamp((Load.Position.Y - Object.Position.Y) / MaxHeight, 0, 1), halfWidth = float.Lerp(MinWidth, MaxWidth, proximity) / 2;
        Object.Position = Object.Position with { X = Load.Position.X };
        Line.Points = [new(-halfWidth, 0), new(halfWidth, 0)];
        Line.Color = Palette.Ink.Faded(float.Lerp(MinOpacity, MaxOpacity, proximity));
        bool isFalling = Load.Get<Body>()!.Velocity.Y < -MinFallSpeed;
        Line.Enabled = isFalling || !_hasFallen;
        if (isFalling)
            _lastFallTime = Clock.Now;
        else if (_hasFallen && Clock.Now > _lastFallTime + SettlingTime)
            (Load.Layer, Enabled) = (Layers.GetNumber("splinter"), false);
        if (!isFalling || _hasFallen)
            return;
        _hasFallen = true;
        LookUp();
    }

    void LookUp()
    {
        Scenes.All(_enemies);
        foreach (SController enemy in _enemies.Select(static enemy => enemy.controller))
            if (enemy.condition == SCondition.alive && Math.Abs(enemy.GetCurrentRootT().Position.X - Object.Position.X) < MaxWidth / 2)
                enemy.physicsController.SetStabilizationLimbsJoints(-LookUpAngle * SUtils.ToInt(enemy.Orientation), spring: 1000, damper: 0.2f, maxForce: null);
    }

    [Template("Prefabs/Scripts/LoadShadow")]
    static SceneObject Build()
    {
        var shadow = new LoadShadow { Line = new() { Width = Thickness, Order = 5 } };
        return new("LoadShadow") { shadow, shadow.Line };
    }
}

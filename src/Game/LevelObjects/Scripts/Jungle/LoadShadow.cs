using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Lies on the ground below a load, and grows until that has fallen. Who stands in it looks up, and whoever comes later passes the load. Its origin is the ground.</summary>
public class LoadShadow : Component
{
    /// <summary>In metres: from so high up it is smallest.</summary>
    const float Highest = 8;

    /// <summary>In metres.</summary>
    const float Smallest = 0.9f, Largest = 3, Thickness = 0.24f;
    const float Palest = 0.25f, Darkest = 0.7f;

    /// <summary>In metres a second: faster down it falls. In degrees backwards: so they see it.</summary>
    const float Falling = 1, LookingUp = 14;

    /// <summary>In seconds of the game: then it has hit all that it can.</summary>
    const double Settling = 0.5;

    readonly List<SEnemy> _foes = [];
    bool _wasSeen;
    double _fellAt;

    public SceneObject? Load;
    public LineVisual Line;

    protected override void OnFrame()
    {
        if (!Load.Exists())
            return;
        float near = 1 - Math.Clamp((Load.Position.Y - Object.Position.Y) / Highest, 0, 1), half = float.Lerp(Smallest, Largest, near) / 2;
        Object.Position = Object.Position with { X = Load.Position.X };
        Line.Points = [new(-half, 0), new(half, 0)];
        Line.Color = Paint.Ink.Faded(float.Lerp(Palest, Darkest, near));
        bool falls = Load.Get<Body>()!.Velocity.Y < -Falling;
        Line.Enabled = falls || !_wasSeen;
        if (falls)
            _fellAt = Clock.Now;
        else if (_wasSeen && Clock.Now > _fellAt + Settling)
            (Load.Layer, Enabled) = (Layers.Number("splinter"), false);
        if (!falls || _wasSeen)
            return;
        _wasSeen = true;
        LookUp();
    }

    void LookUp()
    {
        Scenes.All(_foes);
        foreach (SController foe in _foes.Select(static each => each.controller))
            if (foe.condition == SCondition.alive && Math.Abs(foe.GetCurrentRootT().Position.X - Object.Position.X) < Largest / 2)
                foe.physicsController.SetStabilizationLimbsJoints(-LookingUp * SUtils.ToInt(foe.Orientation), spring: 1000, damper: 0.2f, maxForce: null);
    }

    [Template("Prefabs/Scripts/LoadShadow")]
    static SceneObject Build()
    {
        var shadow = new LoadShadow { Line = new() { Width = Thickness, Order = 5 } };
        return new("LoadShadow") { shadow, shadow.Line };
    }
}

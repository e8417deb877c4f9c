using Mirevale.Equipment.Weapons.Enemies;
using Mirevale.LevelObjects;
using Mirevale.Stick.Core;
using Mirevale.Ui.Screens.Kit;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>A line of light along the barrel. By it the player sees whom others mean, and how sure they are.</summary>
[Order(AfterWeapon)]
public class LaserSight : Component
{
    const int AfterWeapon = 3, Order = 88;
    const float Faint = 0.3f, Glow = 0.28f;

    /// <summary>From its first point to its last.</summary>
    public LineVisual line;

    /// <summary>In metres.</summary>
    public float maxDistance = 50;

    /// <summary>Where it begins; it runs to its right.</summary>
    public SceneObject t;

    /// <summary>Around the line, and where it ends.</summary>
    public LineVisual Halo;
    public SpriteVisual Dot;
    public SWeapon Weapon;

    protected override void OnLateFrame()
    {
        bool isOn = Weapon is { IsHeld: true, currentController: { condition: SCondition.alive } owner } && (Weapon.hasLaserSight || !owner.IsPlayer);
        (line.Enabled, Halo.Enabled, Dot.Enabled) = (isOn, isOn, isOn);
        if (isOn)
            Draw(Weapon.currentController!);
    }

    void Draw(SController owner)
    {
        line.Points[0] = t.Position;
        line.Points[1] = Dot.Object.Position = Physics.Ray(t.Position, t.Right, maxDistance, Weapon.raycastMask, out RayHit hit) ? hit.Point : t.Position + t.Right * maxDistance;
        bool isSure = owner.Get<EnemyWeaponController>() is not { IsOnTarget: false };
        Color color = (owner.IsPlayer || owner.IsAlly ? Paint.Sky : Paint.Crimson).Faded(isSure ? 1 : Faint);
        (line.Color, Dot.Color, Halo.Color) = (color, color, color.Faded(Glow));
    }

    /// <summary>To be added to the muzzle.</summary>
    internal static SceneObject Build(SWeapon weapon)
    {
        Vector2[] points = new Vector2[2];
        var dot = new SceneObject("dot", scale: new(0.16f)) { LevelParts.Picture("FX/effects#disc", Order + 1) };
        var sight = new LaserSight
        {
            Weapon = weapon, t = weapon.shootPoint, Dot = dot.Get<SpriteVisual>()!,
            line = new() { Points = points, InWorld = true, Width = 0.08f, Order = Order, Enabled = false },
            Halo = new() { Points = points, InWorld = true, Width = 0.18f, Order = Order - 1, Enabled = false },
        };
        sight.Dot.Enabled = false;
        return new("sight") { sight, sight.line, sight.Halo, dot };
    }
}

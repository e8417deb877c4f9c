using Mirevale.Stick.Damage;

namespace Mirevale.DevTools.Hazards;

/// <summary>Commands for trying out level objects.</summary>
static class HazardCommands
{
    static SceneObject? lastObject;

    [Command("hazards.put")]
    static void Spawn(string template, float x, float y)
    {
        lastObject = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
        lastObject.Position = new(x, y);
    }

    /// <summary>Shoots the most recently placed object.</summary>
    [Command("hazards.shoot")]
    static void Shoot() => lastObject!.Get<IDamagable>()!.TakeDamage(new BulletDamageArgs { damage = 1, point = lastObject.Position, normal = Vector2.UnitY, direction = -Vector2.UnitY });
}

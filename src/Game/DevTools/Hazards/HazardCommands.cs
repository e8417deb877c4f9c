using Mirevale.Stick.Damage;

namespace Mirevale.DevTools.Hazards;

/// <summary>Commands for trying out level objects.</summary>
static class HazardCommands
{
    static SceneObject? _lastSpawnedObject;

    [Command("hazards.spawn")]
    static void Spawn(string template, float x, float y)
    {
        _lastSpawnedObject = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
        _lastSpawnedObject.Position = new(x, y);
    }

    /// <summary>Shoots the most recently placed object.</summary>
    [Command("hazards.shoot")]
    static void Shoot() => _lastSpawnedObject!.Get<IDamagable>()!.TakeDamage(new BulletDamageArgs { damage = 1, point = _lastSpawnedObject.Position, normal = Vector2.UnitY, direction = -Vector2.UnitY });
}

using Mirevale.Stick.Damage;

namespace Mirevale.DevTools.Hazards;

/// <summary>Puts things of levels into a yard and tries them.</summary>
static class HazardCommands
{
    static SceneObject? last;

    [Command("hazards.put")]
    static void Put(string template, float x, float y)
    {
        last = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create();
        last.Position = new(x, y);
    }

    /// <summary>Shoots at the thing that was put last.</summary>
    [Command("hazards.shoot")]
    static void Shoot() => last!.Get<IDamagable>()!.TakeDamage(new BulletDamageArgs { damage = 1, point = last.Position, normal = Vector2.UnitY, direction = -Vector2.UnitY });
}

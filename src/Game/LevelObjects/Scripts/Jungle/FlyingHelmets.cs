using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Clothes;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Whoever dies here loses his helmet, as pins fly when they are hit.</summary>
public class FlyingHelmets : Component
{
    /// <summary>In metres a second, and in radians.</summary>
    const float Rise = 9, Spread = 3, Spin = 12;

    public Sprite Helmet;

    protected override void OnStarted() => this.Listen<EnemyDeathEvent>(death => Lose(death.enemy));

    void Lose(SEnemy enemy)
    {
        SController figure = enemy.controller;
        figure.equipmentHolder.EquipCustomItems(EquipTargetType.physics_model, figure.physicsController, [.. enemy.currentPreset.SkipLast(1)]);
        var body = new Body { Mass = 0.5f, Velocity = new(MRandom.Range(-Spread, Spread), Rise + MRandom.Range(-Spread, Spread)), Spin = MRandom.Range(-Spin, Spin) };
        Object.Scene!.Add(new SceneObject("helmet", at: figure.GetLimb("head").GetTransform().Position + new Vector2(0, 0.6f), layer: "splinter")
        {
            body, new Collider(Shape.Box(0.8f, 0.7f)) { Surface = new(0.5f, Bounce: 0.4f) }, new SpriteVisual { Sprite = Helmet, Order = 70 },
        });
    }

    [Template("Prefabs/Scripts/FlyingHelmets")]
    static SceneObject Build() => new("FlyingHelmets") { new FlyingHelmets { Helmet = Assets.Get<Sprite>("Props/bowling#helmet")! } };
}

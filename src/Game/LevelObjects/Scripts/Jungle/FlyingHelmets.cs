using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Outfits;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Makes the helmets of dying enemies fly off like bowling pins.</summary>
public class FlyingHelmets : Component
{
    const float LaunchSpeed = 9, SpeedVariation = 3,   // m/s
        MaxSpin = 12;   // radians per second

    public Sprite Helmet;

    protected override void OnStarted() => this.Listen<EnemyDeathEvent>(death => DropHelmet(death.enemy));

    void DropHelmet(SEnemy enemy)
    {
        SController figure = enemy.controller;
        figure.equipmentHolder.EquipCustomItems(EquipTargetType.physics_model, figure.physicsController, [.. enemy.currentPreset.SkipLast(1)]);
        var body = new Body { Mass = 0.5f, Velocity = new(MRandom.Range(-SpeedVariation, SpeedVariation), LaunchSpeed + MRandom.Range(-SpeedVariation, SpeedVariation)), Spin = MRandom.Range(-MaxSpin, MaxSpin) };
        Object.Scene!.Add(new SceneObject("helmet", position: figure.GetLimb("head").GetTransform().Position + new Vector2(0, 0.6f), layer: "splinter")
        {
            body, new Collider(Shape.Box(0.8f, 0.7f)) { Surface = new(0.5f, Bounce: 0.4f) }, new SpriteVisual { Sprite = Helmet, Order = 70 },
        });
    }

    [Template("Prefabs/Scripts/FlyingHelmets")]
    static SceneObject Build() => new("FlyingHelmets") { new FlyingHelmets { Helmet = Assets.Get<Sprite>("Props/bowling#helmet")! } };
}

using Mirevale.Gameplay;
using static Mirevale.LevelObjects.Props.Objects.PropParts;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>A shopping cart that can roll away with a figure in its basket.</summary>
public class ShoppingCart : Component
{
    const float WheelRadius = 0.13f;   // metres
    const int BasketBackOrder = -100, BasketFrontOrder = 76;   // behind and in front of a figure in the basket

    public Body Wheel;
    public SpeedSound RattleSound;

    protected override void OnFixedStep() => RattleSound.Speed = Math.Abs(Wheel.Spin) * WheelRadius;

    [Template("Prefabs/LevelObjects/ShoppingCart")]
    static SceneObject Build()
    {
        Collider floor = new(Shape.Box(0.92f, 0.14f, new(0.02f, 0.46f))), lowerRack = new(Shape.Box(0.98f, 0.14f, new(0.08f, 0.27f))), handle = new(Shape.Box(0.3f, 0.18f, new(-0.72f, 1.16f), angle: -20));
        Collider back = new(Shape.Box(0.14f, 0.7f, new(-0.48f, 0.76f), angle: 14.5f)), front = new(Shape.Box(0.14f, 0.7f, new(0.54f, 0.76f), angle: -18));
        SceneObject basket = BuildPiece("basket", default, "shopping-cart#front", new() { Mass = 7, Center = new(0, 0.2f) }, "HitMetal", floor, lowerRack, back, front, handle);
        basket.Get<SpriteVisual>()!.Order = BasketFrontOrder;
        basket.Add(new SceneObject("back") { LevelParts.CreatePicture("Props/shopping-cart#back", BasketBackOrder) });
        SceneObject wheel = BuildWheel(basket, 0.5f);
        var cart = new ShoppingCart { Wheel = wheel.Get<Body>()!, RattleSound = new() { Source = LevelParts.CreateSound("Audio/Vehicles#wheels-small"), TopSpeed = 9 } };
        SceneObject root = BuildGroup("ShoppingCart", basket, BuildWheel(basket, -0.34f), wheel);
        root.Add(cart);
        basket.Add(cart.RattleSound);
        basket.Add(cart.RattleSound.Source);
        return root;
    }

    static SceneObject BuildWheel(SceneObject basket, float x)
    {
        SceneObject wheel = BuildPiece("wheel", new(x, WheelRadius), "shopping-cart#wheel", new() { Mass = 0.5f, SpinDrag = 0.3f }, "HitMetal", new Collider(Shape.Circle(WheelRadius)));
        wheel.Add(new HingeJoint { OtherBody = basket.Get<Body>()!, Anchor = default });
        return wheel;
    }
}

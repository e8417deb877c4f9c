using Mirevale.Stick.Damage;

namespace Mirevale.Tests.Equipment.Weapons;

/// <summary>A target that records the damage it takes. Its collider is on a child object.</summary>
sealed class TargetBoard : Component, IDamagable
{
    public readonly List<float> DamageTaken = [];

    public void TakeDamage(DamageArgs args) => DamageTaken.Add(args.damage);

    /// <summary>Adds a board whose front edge is at `x`.</summary>
    public static TargetBoard Add(float x, float y, string layer = "Default")
    {
        var board = new TargetBoard();
        Scenes.Active.Add(new SceneObject("board", position: new(x, y)) { board, new SceneObject("plank", layer: layer) { new Collider(Shape.Box(0.1f, 2, new(0.05f, 0))) } });
        return board;
    }
}

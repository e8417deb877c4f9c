using Mirevale.Stick.Damage;

namespace Mirevale.Tests.Equipment.Weapons;

/// <summary>Keeps in mind what shots do to it. Its colliders stand below it.</summary>
sealed class Board : Component, IDamagable
{
    public readonly List<float> Taken = [];

    public void TakeDamage(DamageArgs args) => Taken.Add(args.damage);

    /// <summary>Its face is at x.</summary>
    public static Board Add(float x, float y, string layer = "Default")
    {
        var board = new Board();
        Scenes.Active.Add(new SceneObject("board", at: new(x, y)) { board, new SceneObject("plank", layer: layer) { new Collider(Shape.Box(0.1f, 2, new(0.05f, 0))) } });
        return board;
    }
}

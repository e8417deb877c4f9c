using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A picture on a post, and the key that does what it shows. Its origin is the ground under it.</summary>
public class KeySign : Component
{
    /// <summary>Metres to a unit of the key, and the middle of that above the ground.</summary>
    const float UnitSize = 0.022f, Height = 1.06f;

    const int Order = -81;

    public SpriteVisual Board;
    public KeyCap Key;

    /// <summary>The first level stands before the keys are read.</summary>
    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => Key.Object.Active = true);

    [Template("Prefabs/LevelObjects/KeySign")]
    static SceneObject Build()
    {
        var sign = new KeySign { Board = LevelParts.Picture("Props/jetty#stand-sign", Order), Key = UiKit.KeyCap(InputAction.Up, Anchor.Center) };
        sign.Key.Object.Active = false;
        return new("KeySign") { sign, sign.Board, new SceneObject("canvas", at: new(0, Height), scale: new(UnitSize)) { new Canvas { Kind = CanvasKind.World, Order = Order }, UiRect.At(Anchor.Center, default), sign.Key.Object } };
    }
}

using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A sign that shows a move and the key that triggers it.</summary>
public class KeySign : Component
{
    const float UnitSize = 0.022f,   // metres per UI unit
        Height = 1.06f;   // metres from the ground to the centre of the key
    const int Order = -81;

    public SpriteVisual Board;
    public KeyCap Key;

    /// <summary>Waits for the level to start before showing the key, because the first level is created before the key bindings are loaded.</summary>
    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => Key.Object.Active = true);

    [Template("Prefabs/LevelObjects/KeySign")]
    static SceneObject Build()
    {
        var sign = new KeySign { Board = LevelParts.CreatePicture("Props/jetty#stand-sign", Order), Key = UiKit.KeyCap(InputAction.Up, Anchor.Center) };
        sign.Key.Object.Active = false;
        return new("KeySign") { sign, sign.Board, new SceneObject("canvas", position: new(0, Height), scale: new(UnitSize)) { new Canvas { Kind = CanvasKind.World, Order = Order }, UiRect.At(Anchor.Center, default), sign.Key.Object } };
    }
}

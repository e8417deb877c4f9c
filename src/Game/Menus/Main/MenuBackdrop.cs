using Mirevale.Gameplay.View;
using Mirevale.LevelObjects;

namespace Mirevale.Menus.Main;

/// <summary>The morning valley, seen from as near as the figure in front of it.</summary>
static class MenuBackdrop
{
    /// <summary>Metres of the menu to a metre of a level.</summary>
    const float Nearness = 4.05f / 14;
    const float RowLength = 30;

    [Template("Menus/Backdrop")]
    static SceneObject Backdrop()
    {
        var camera = new Camera();
        return new("backdrop")
        {
            new SceneObject("view", at: new(0.28f, 0)) { camera, new MenuView { Camera = camera, Least = new(7.2f, 4.05f), Floor = -0.8f } },
            new SceneObject("valley", at: new(0.28f, 1.22f), scale: new(Nearness))
            {
                new MeshVisual { Mesh = WorldTemplates.Sky(Assets.Get<SO_WorldInfo>("WorldsInfo/Default")!.Sky), Order = -10_000 },
                Far("sun", 0, 0.6f, -9_000, 2),
                Far("cloud-1", 5.2f, 3.5f, -980), Far("cloud-2", -6.6f, 2.3f, -980), Far("cloud-2", 10.2f, 1.4f, -980),
                Row("ridge", -17, -2.4f, -970),
                Row("mist", -15, -2.2f, -960), Row("hills", -15, -3.1f, -950),
                Row("mist", -19, -3.4f, -940), Row("shore", -15, -0.4f, -930),
            },
            new SceneObject("ground", at: new(-8, 0), scale: new(0.55f)) { Ground("earth", 16, -910), Ground("top", 0.8f, -900) },
            new SceneObject("box", at: new(0.48f, 0.015f)) { new SpriteVisual { Sprite = Assets.Get<Sprite>("Menus/box")!, Order = -800 } },
        };
    }

    /// <summary>Three times side by side: enough for the widest window.</summary>
    static SceneObject Row(string picture, float x, float y, int order) => new("row") { Far(picture, x - RowLength, y, order), Far(picture, x, y, order), Far(picture, x + RowLength, y, order) };

    static SceneObject Ground(string picture, float height, int order) =>
        new(picture) { new SpriteVisual { Sprite = Assets.Get<Sprite>("Worlds/terrain-default#" + picture)!, Mode = SpriteMode.Tiled, Size = new(32, height), Order = order } };

    static SceneObject Far(string picture, float x, float y, int order, float scale = 1) =>
        new(picture, at: new(x, y), scale: new(scale)) { new SpriteVisual { Sprite = Assets.Get<Sprite>("Worlds/backdrop-default#" + picture)!, Order = order } };
}

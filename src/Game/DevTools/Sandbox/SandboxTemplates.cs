using Mirevale.DevTools.Figure;

namespace Mirevale.DevTools.Sandbox;

static class SandboxTemplates
{
    [Template("DevTools/Figure/Sandbox")]
    static SceneObject CreateSandbox()
    {
        FigureDebugOverlay debugOverlay = new() { Enabled = false };
        Camera camera = new() { Size = 4 };
        PoseEditor poseEditor = new() { Enabled = false, mouse = new(), view = new() { camera = camera } };
        var sandbox = new FigureSandbox { Tools = new("tools", active: false) { debugOverlay, poseEditor, poseEditor.mouse, poseEditor.view } };
        sandbox.Tools.Add(new SandboxKeys { sandbox = sandbox, debugOverlay = debugOverlay, poseEditor = poseEditor });
        return new("sandbox") { sandbox, sandbox.Tools, new SceneObject("view") { camera } };
    }

    /// <summary>Builds only what a scene needs to show a figure.</summary>
    [Template("DevTools/Figure/Floor")]
    static SceneObject CreateFloor() => new("sandbox") { new FigureSandbox(), new SceneObject("view", position: new(0, 3)) { new Camera { Size = 5 } } };

    [Template("DevTools/Figure/Crate")]
    static SceneObject CreateCrate() => new("crate")
    {
        new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/crate"), Order = -30 },
        new Collider(Shape.Box(1, 1)),
        new Body { Mass = 5 },
    };

    /// <summary>Builds a very thin beam, for testing whether anything falls through it.</summary>
    [Template("DevTools/Figure/Beam")]
    static SceneObject CreateBeam() => new("beam", layer: "ground")
    {
        new Collider(Shape.Box(4, 0.1f)),
        new LineVisual { Points = [new(-2, 0), new(2, 0)], Width = 0.1f, Color = Palette.Ink, Order = -30 },
    };

    /// <summary>Builds a bar for hands to grab.</summary>
    [Template("DevTools/Figure/Bar")]
    static SceneObject CreateBar() => new("bar", layer: "grabable")
    {
        new Collider(Shape.Circle(0.08f)),
        new LineVisual { Points = [new(-0.08f, 0), new(0.08f, 0)], Width = 0.16f, Color = Palette.Crimson, Order = -30 },
    };
}

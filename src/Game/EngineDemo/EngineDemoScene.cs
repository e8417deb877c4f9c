namespace Mirevale.EngineDemo;

/// <summary>A scene that uses every part of the engine, without the game.</summary>
public static class EngineDemoScene
{
    public const string Name = "EngineDemo";

    [Probe("demo.count")]
    static int Count => Scenes.First<Tally>()!.Count;

    /// <summary>Returns the exact positions and angles of all bodies, so that two runs can be compared.</summary>
    [Probe("demo.state")]
    static string State() => string.Join(' ', Scenes.All<Body>().Select(static body => $"{body.SimulatedTransform.Position} {body.SimulatedTransform.Angle}"));
}

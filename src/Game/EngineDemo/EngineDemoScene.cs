namespace Mirevale.EngineDemo;

/// <summary>Everything that the engine can do, met in one scene, without the game.</summary>
public static class EngineDemoScene
{
    public const string Name = "Meeting";

    [Probe("meeting.count")]
    static int Count => Scenes.First<Tally>()!.Count;

    /// <summary>Where everything that can move is, to the last bit.</summary>
    [Probe("meeting.state")]
    static string State() => string.Join(' ', Scenes.All<Body>().Select(static body => $"{body.SimulatedTransform.Position} {body.SimulatedTransform.Angle}"));
}

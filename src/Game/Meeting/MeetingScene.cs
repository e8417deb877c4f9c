namespace Mirevale.Meeting;

/// <summary>Everything that the engine can do, met in one scene: what the program shows until the game has a menu.</summary>
public static class MeetingScene
{
    /// <summary>Unless another scene was asked for.</summary>
    public static async Task Open()
    {
        if (Scenes.Active.Name == "Empty") Scenes.Active = (await Scenes.Load("Meeting"))!;
    }

    [Probe("meeting.count")]
    static int Count => Scenes.First<Tally>()!.Count;

    /// <summary>Where everything that can move is, to the last bit.</summary>
    [Probe("meeting.state")]
    static string State()
    {
        var bodies = new List<Body>();
        Scenes.All(bodies);
        return string.Join(' ', bodies.Select(static body => $"{body.Simulated.Position} {body.Simulated.Angle}"));
    }
}

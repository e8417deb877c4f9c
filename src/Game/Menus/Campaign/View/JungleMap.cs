using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>Builds the jungle campaign's map, from the crashed plane to the gorge.</summary>
static class JungleMap
{
    const string Folder = "Campaigns/Jungle/";
    const int GroundTileCount = 6, GroundSortingOrder = -500, PathSortingOrder = -400, TruckSortingOrder = 2000;
    const float TileWidth = 11, Height = 14;
    const float SignOffset = 1.3f;   // metres from a node's position down to the foot of its sign

    static readonly (string Node, float X, float Y)[] NodePositions =
    [
        ("Crash", 4.2f, -0.4f),
        ("Treetops", 11.6f, 3.2f), ("River", 11.6f, -2.9f),
        ("Stash", 17.1f, 3.5f), ("Spring", 17.1f, -2.6f),
        ("Hill", 23.6f, 0.9f),
        ("Soup", 30.4f, 3.7f), ("Wall", 30.4f, -2.5f),
        ("Loot", 36.4f, 3.6f), ("Orchard", 36.4f, -2.5f),
        ("Camp", 42.4f, 1.1f), ("Road", 49, -0.9f), ("Picnic", 54, 0.1f), ("Boss", 60, 1.5f),
    ];

    /// <summary>The paths between the nodes, with arc heights in metres. The harder routes cross rope bridges.</summary>
    static readonly (string From, string To, float ArcHeight, bool IsBridge)[] Paths =
    [
        ("Crash", "Treetops", 0.9f, true), ("Crash", "River", -0.6f, false),
        ("Treetops", "Stash", 0.5f, true), ("River", "Spring", -0.5f, false),
        ("Stash", "Hill", 0.4f, true), ("Spring", "Hill", -0.4f, false),
        ("Hill", "Soup", 0.8f, true), ("Hill", "Wall", -0.6f, false),
        ("Soup", "Loot", 0.4f, true), ("Wall", "Orchard", -0.5f, false),
        ("Loot", "Camp", 0.5f, true), ("Orchard", "Camp", -0.5f, false),
        ("Camp", "Road", 0.4f, false), ("Road", "Picnic", 0.3f, false), ("Picnic", "Boss", 0.4f, false),
    ];

    [Template("Campaigns/Jungle/Map")]
    static SceneObject BuildMap()
    {
        var map = new SceneObject("Jungle")
        {
            new CampaignMap { Bounds = new(new(0, -Height / 2), new(GroundTileCount * TileWidth, Height / 2)), PathAudio = AudioInfoSO.Get("Path"), FoldAudio = AudioInfoSO.Get("PathFolds"), SignAudio = AudioInfoSO.Get("SignUp") },
        };
        for (int i = 0; i < GroundTileCount; i++)
            map.Add(new SceneObject("ground", position: new((i + 0.5f) * TileWidth, 0)) { new SpriteVisual { Sprite = GetSprite($"map-{i}"), Order = GroundSortingOrder } });
        Dictionary<string, CampaignNodeView> nodes = NodePositions.ToDictionary(static entry => entry.Node, static entry => SignTemplates.CreateNode(Assets.Get<CampaignNodeInfo>(Folder + entry.Node)!, new(entry.X, entry.Y - SignOffset)));
        foreach ((string from, string to, float arcHeight, bool isBridge) in Paths)
            nodes[from].OutPaths.Add(CreatePath(nodes[from], nodes[to], arcHeight, isBridge));
        foreach (CampaignNodeView node in nodes.Values)
            map.Add(node.Object);
        map.Add(CreateTruck());
        map.Add(CampaignTraveller.Build());
        return map;
    }

    static CampaignMapPath CreatePath(CampaignNodeView from, CampaignNodeView to, float arcHeight, bool isBridge)
    {
        Vector2 end = to.Object.LocalPosition - from.Object.LocalPosition, bend = new(0, arcHeight);
        var line = new DottedLine
        {
            Spline = new() { Spline = new() { Points = [default, end / 3 + bend, end * 2 / 3 + bend, end] } },
            Line = new() { Width = 0.4f, Order = PathSortingOrder, Shader = Assets.Get<Shader>("FX/Dashes") },
            ColorMask = Palette.Tangerine,
            HasDots = !isBridge,
        };
        var path = new CampaignMapPath { BackgroundColor = Palette.Sun, Lines = [line], TargetNode = to };
        from.Object.Add(new SceneObject("path") { path, line, line.Spline, line.Line });
        return path;
    }

    static SceneObject CreateTruck()
    {
        Sprite withFriend = GetSprite("truck"), withoutFriend = GetSprite("truck-alone");
        var truck = new CampaignTruck
        {
            Stops = [new("Hill", new(20.2f, -1.5f), withFriend), new("Camp", new(45, -1.5f), withFriend), new("Boss", new(60.1f, -3.2f), withoutFriend)],
            Visual = new() { Order = TruckSortingOrder },
            Horn = new() { Sound = Assets.Get<Sound>("Audio/Campaign#boss-horn"), Group = "SFX", Volume = 0.5f },
        };
        return new("truck") { truck, truck.Visual, truck.Horn };
    }

    /// <summary>Creates an animated image of the bandits on the road. It fills its parent.</summary>
    [Template(Folder + "Animatic")]
    static SceneObject BuildAnimatic() => new("animatic")
    {
        UiRect.Fill(), new Image { Sprite = GetSprite("map-2"), CatchesPointer = false },
        new SceneObject("truck") { new Sway(3, 0.7f), new Image { Sprite = GetSprite("truck"), KeepsAspect = true, CatchesPointer = false } },
    };

    static Sprite GetSprite(string name) => Assets.Get<Sprite>(Folder + name)!;
}

using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>The jungle between the crashed plane and the gorge: where its steps lie, and how the ways between them bend.</summary>
static class JungleMap
{
    const string Folder = "Campaigns/Jungle/";
    const int GroundTiles = 6, GroundOrder = -500, PathOrder = -400, TruckOrder = 2000;
    const float TileWidth = 11, Height = 14;

    /// <summary>A sign stands so far below its step, whose picture it holds up.</summary>
    const float SignOffset = 1.3f;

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

    /// <summary>The hard ones lead over rope bridges. In metres: how high a way bends.</summary>
    static readonly (string From, string To, float Bow, bool IsBridge)[] Paths =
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
    static SceneObject Map()
    {
        var map = new SceneObject("Jungle")
        {
            new CampaignMap { Bounds = new(new(0, -Height / 2), new(GroundTiles * TileWidth, Height / 2)), PathAudio = AudioInfoSO.Get("Path"), FoldAudio = AudioInfoSO.Get("PathFolds"), SignAudio = AudioInfoSO.Get("SignUp") },
        };
        for (int i = 0; i < GroundTiles; i++)
            map.Add(new SceneObject("ground", at: new((i + 0.5f) * TileWidth, 0)) { new SpriteVisual { Sprite = Picture($"map-{i}"), Order = GroundOrder } });
        Dictionary<string, CampaignNodeView> nodes = NodePositions.ToDictionary(static place => place.Node, static place => SignTemplates.CreateNode(Assets.Get<CampaignNodeInfo>(Folder + place.Node)!, new(place.X, place.Y - SignOffset)));
        foreach ((string from, string to, float bow, bool isBridge) in Paths)
            nodes[from].OutPaths.Add(CreatePath(nodes[from], nodes[to], bow, isBridge));
        foreach (CampaignNodeView node in nodes.Values)
            map.Add(node.Object);
        map.Add(Truck());
        map.Add(CampaignTraveller.Build());
        return map;
    }

    static CampaignMapPath CreatePath(CampaignNodeView from, CampaignNodeView to, float bow, bool isBridge)
    {
        Vector2 end = to.Object.LocalPosition - from.Object.LocalPosition, bend = new(0, bow);
        var line = new DottedLine
        {
            Spline = new() { Spline = new() { Points = [default, end / 3 + bend, end * 2 / 3 + bend, end] } },
            Line = new() { Width = 0.4f, Order = PathOrder, Shader = Assets.Get<Shader>("FX/Dashes") },
            ColorMask = Palette.Tangerine,
            HasDots = !isBridge,
        };
        var path = new CampaignMapPath { BackgroundColor = Palette.Sun, Lines = [line], TargetNode = to };
        from.Object.Add(new SceneObject("way") { path, line, line.Spline, line.Line });
        return path;
    }

    static SceneObject Truck()
    {
        Sprite full = Picture("truck"), alone = Picture("truck-alone");
        var truck = new CampaignTruck
        {
            Stops = [new("Hill", new(20.2f, -1.5f), full), new("Camp", new(45, -1.5f), full), new("Boss", new(60.1f, -3.2f), alone)],
            Picture = new() { Order = TruckOrder },
            Horn = new() { Sound = Assets.Get<Sound>("Audio/Campaign#boss-horn"), Group = "SFX", Volume = 0.5f },
        };
        return new("truck") { truck, truck.Picture, truck.Horn };
    }

    /// <summary>The bandits on their way, as large as the place it stands in.</summary>
    [Template(Folder + "Animatic")]
    static SceneObject Animatic() => new("animatic")
    {
        UiRect.Fill(), new Image { Sprite = Picture("map-2"), CatchesPointer = false },
        new SceneObject("truck") { new Sway(3, 0.7f), new Image { Sprite = Picture("truck"), KeepsAspect = true, CatchesPointer = false } },
    };

    static Sprite Picture(string name) => Assets.Get<Sprite>(Folder + name)!;
}

namespace Mirevale.LevelObjects;

static class FairTemplates
{
    const float BoardWidth = 14, BoardHeight = 13, FenceHeight = 1.8f, PegRadius = 0.35f;

    /// <summary>A high board with three boxes at its foot, to be set with pegs. Its origin is the middle of its foot.</summary>
    [Template("Prefabs/LevelObjects/PegBoard")]
    static SceneObject PegBoard() => new("PegBoard", layer: "ground")
    {
        new SceneObject("wall", at: new(-BoardWidth / 2, 0)) { Tiles("wall", new(BoardWidth, BoardHeight), -80) },
        new SceneObject("awning", at: new(-BoardWidth / 2, BoardHeight)) { Tiles("awning", new(BoardWidth, 1.5f), -79) },
        Post(-BoardWidth / 2, BoardHeight), Post(BoardWidth / 2, BoardHeight),
        Post(-3, FenceHeight), Post(3, FenceHeight),
    };

    [Template("Prefabs/LevelObjects/Peg")]
    static SceneObject Peg() => Round("peg", PegRadius);

    /// <summary>Nobody stands on it for long.</summary>
    [Template("Prefabs/LevelObjects/StarBall")]
    static SceneObject Ball() => Round("ball", 0.7f);

    static SceneObject Round(string picture, float radius)
    {
        var peg = new Peg { Glow = Picture("glow", -49), Sound = new() { Sound = Assets.Get<Sound>("Audio/Level#peg"), Group = "SFX", Spatial = true } };
        peg.Glow.Color = Color.White.Faded(0);
        return new("Peg", layer: "ground")
        {
            peg, peg.Sound, new Collider(Shape.Circle(radius)) { Surface = new(0.3f, Bounce: 0.6f, BounceMix: Mix.Maximum) },
            new SceneObject("picture") { Picture(picture, -50) },
            new SceneObject("glow", scale: new(radius / PegRadius)) { peg.Glow },
        };
    }

    static SceneObject Post(float x, float height) => new("post", at: new(x, 0))
    {
        Tiles("post", new(0.6f, height), -56),
        new Collider(Shape.Box(0.5f, height + 0.8f, new(0, height / 2 + 0.4f))),
        new SceneObject("knob", at: new(0, height)) { Picture("knob", -55) },
    };

    static SpriteVisual Tiles(string name, Vector2 size, int order) => new() { Sprite = Assets.Get<Sprite>("Props/fair#" + name), Mode = SpriteMode.Tiled, Size = size, Order = order };

    static SpriteVisual Picture(string name, int order) => new() { Sprite = Assets.Get<Sprite>("Props/fair#" + name), Order = order };
}

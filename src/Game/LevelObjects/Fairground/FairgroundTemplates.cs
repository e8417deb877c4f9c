using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Fairground;

static class FairgroundTemplates
{
    const float BoardWidth = 14, BoardHeight = 13, FenceX = 3, FenceHeight = 1.8f, PegRadius = 0.35f;

    /// <summary>Creates a tall board for pegs. The origin is the centre of its bottom edge.</summary>
    [Template("Prefabs/LevelObjects/BarePegBoard")]
    static SceneObject BuildBarePegBoard() => new("PegBoard", layer: "ground")
    {
        new SceneObject("wall", position: new(-BoardWidth / 2, 0)) { CreateTiledPicture("Props/fair#wall", -80, new(BoardWidth, BoardHeight)) },
        new SceneObject("awning", position: new(-BoardWidth / 2, BoardHeight)) { CreateTiledPicture("Props/fair#awning", -79, new(BoardWidth, 1.5f)) },
        BuildPost(-BoardWidth / 2, BoardHeight), BuildPost(BoardWidth / 2, BoardHeight),
    };

    /// <summary>Creates a peg board with three boxes at the bottom.</summary>
    [Template("Prefabs/LevelObjects/PegBoard")]
    static SceneObject BuildPegBoard()
    {
        SceneObject board = BuildBarePegBoard();
        board.Add(BuildPost(-FenceX, FenceHeight));
        board.Add(BuildPost(FenceX, FenceHeight));
        return board;
    }

    [Template("Prefabs/LevelObjects/Peg")]
    static SceneObject BuildPeg() => BuildPeg("Props/fair#peg", PegRadius);

    /// <summary>Creates a peg twice the normal size that looks like a ball.</summary>
    [Template("Prefabs/LevelObjects/StarBall")]
    static SceneObject BuildStarBall() => BuildPeg("Props/fair#ball", 2 * PegRadius);

    /// <summary>Creates a heavy beam with lanterns, hanging from a cord.</summary>
    [Template("Prefabs/LevelObjects/HangingLamp")]
    static SceneObject BuildHangingLamp()
    {
        SceneObject lamp = HangingObject.Build("HangingLamp", mass: 80, cordLength: 2.4f, cordOrder: -36, CreatePicture("Props/birthday#lamp", -35), new Collider(Shape.Box(2.5f, 1.1f, new(0, -1.35f))), CreateImpactSound("HitWood"));
        lamp.Get<HangingObject>()!.BreakEffect = "Wood";
        return lamp;
    }

    /// <summary>Creates a prize hanging from a cord, heavy enough to hurt anyone it falls on.</summary>
    [Template("Prefabs/LevelObjects/HungPrize")]
    static SceneObject BuildHangingPrize() =>
        HangingObject.Build("HungPrize", mass: 12, cordLength: 0.5f, cordOrder: -53, CreatePicture("Props/duck-stall#safe", -52), new Collider(Shape.Box(1.1f, 1.05f, new(0, -0.65f))), CreateImpactSound("HitMetal"));

    static SceneObject BuildPeg(string picture, float radius)
    {
        var peg = new Peg
        {
            Glow = CreatePicture("Props/fair#glow", -49), Sound = CreateSound("Audio/Level#peg"),
            PegCollider = new(Shape.Circle(radius)) { Surface = new(0.3f, Bounce: 0.6f, BounceMix: CombineMode.Maximum) },
            Knob = new("knob") { CreatePicture(picture, -50) },
        };
        peg.Glow.Color = Color.White.Faded(0);
        return new("Peg", layer: "ground")
        {
            peg, peg.Sound, peg.PegCollider, peg.Knob,
            new SceneObject("glow", scale: new(radius / PegRadius)) { peg.Glow },
        };
    }

    static SceneObject BuildPost(float x, float height) => new("post", position: new(x, 0))
    {
        CreateTiledPicture("Props/fair#post", -56, new(0.6f, height)),
        new Collider(Shape.Box(0.5f, height + 0.8f, new(0, height / 2 + 0.4f))),
        new SceneObject("knob", position: new(0, height)) { CreatePicture("Props/fair#knob", -55) },
    };
}
